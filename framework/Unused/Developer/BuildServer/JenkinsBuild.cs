using System;
using System.Collections.Generic;
using System.Globalization;
using JUXFramework.Serialization;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>One run of a job. Sorted, the newest comes first.</summary>
public class JenkinsBuild(string job, int build, int depth)
    : JenkinsRequest($"job/{job}/{build}", depth, UsualSeconds),
        IEquatable<JenkinsBuild>,
        IComparable<JenkinsBuild>,
        JenkinsPost.ICancel
{
    public const string SUCCESS = "SUCCESS",
        FAILURE = "FAILURE",
        BUILDING = "BUILDING";

    public string? _class;
    public JenkinsActions? actions;
    public List<object>? artifacts;
    public bool building;
    public string? description,
        displayName;
    public int duration,
        estimatedDuration;
    public object? executor;
    public string? fullDisplayName,
        id;
    public bool keepLog;
    public int number,
        queueId;
    public string? result;
    public long timestamp;
    public string? builtOn;
    public JenkinsChangeSet? changeSet;
    public List<object>? culprits,
        fingerprint;

    private JenkinsConsole? _console;

    [JsonConstructor]
    private JenkinsBuild()
        : this("", 0, 0) { }

    public string? JobName => fullDisplayName?.Split(' ')[0];

    /// <summary>
    /// A request for the build's console output, for the caller to send once this build has been read.
    /// </summary>
    public JenkinsConsole console
    {
        get
        {
            if (string.IsNullOrEmpty(fullDisplayName))
                throw NotRead(nameof(fullDisplayName));
            if (string.IsNullOrEmpty(displayName))
                throw NotRead(nameof(displayName));
            return _console ??= new JenkinsConsole(
                fullDisplayName.Replace(displayName, "").Trim(),
                int.Parse(id!, CultureInfo.InvariantCulture),
                UsualSeconds
            );
        }
    }

    public JenkinsPost Cancel() => new($"{GetAuthorizedURL()}/stop", [], Json.Minify(this));

    public JenkinsPost ConfigSubmit() => new($"{GetAuthorizedURL()}/configSubmit", [], Json.Minify(this));

    public int CompareTo(JenkinsBuild? other) => other?.timestamp.CompareTo(timestamp) ?? 1;

    public bool Equals(JenkinsBuild? other) => other is not null && other.id == id && other.queueId == queueId;

    public override bool Equals(object? obj) => Equals(obj as JenkinsBuild);

    public override int GetHashCode() => HashCode.Combine(id, queueId);

    private static InvalidOperationException NotRead(string member) =>
        new($"Unable to retrieve job name from {member} property, have you yielded on this build yet?");
}
