using System;
using System.Globalization;
using EngineLayer;

namespace JUXFramework;

/// <summary>A build that waits for its turn.</summary>
public class JenkinsQueueItem : IEquatable<JenkinsQueueItem>, JenkinsPost.ICancel
{
    public JenkinsActions? actions;
    public string? _class;
    public bool blocked,
        buildable;
    public int id;
    public long inQueueSince;
    public string? @params;
    public bool stuck;
    public JenkinsTask? task;
    public string? url,
        why;
    public long timestamp;

    public JenkinsPost Cancel()
    {
        EngineLog.Log($"{url}/cancelItem");
        var item = new JenkinsParameter("id", id.ToString(CultureInfo.InvariantCulture));
        return new JenkinsPost($"{JenkinsRequest.GetAccessURL()}/queue/cancelItem", [item], "");
    }

    public bool Equals(JenkinsQueueItem? other) =>
        other is not null && other.id == id && other.task?.name == task?.name;

    public override bool Equals(object? obj) => Equals(obj as JenkinsQueueItem);

    public override int GetHashCode() => id;
}
