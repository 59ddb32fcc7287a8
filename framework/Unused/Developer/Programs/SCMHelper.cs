using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace JUXFramework;

/// <summary>
/// Asks the source control's own client about the workspace, and waits for it. Lists of commits begin with the newest.
/// </summary>
public static class SCMHelper
{
    private const string DELIMITER = "~\t~",
        LINE_DELIMITER = "~|ENDLINE|~";

    // The braces are the client's placeholders.
    private const string CommitFormat =
        "{changesetid}"
        + DELIMITER
        + "{date}"
        + DELIMITER
        + "{owner}"
        + DELIMITER
        + "{comment}"
        + DELIMITER
        + "{branch}"
        + LINE_DELIMITER;

    private static readonly CultureInfo invariant = CultureInfo.InvariantCulture;

    public static string CM { get; internal set; } = Environment.IsUnix ? "/usr/local/bin/cm" : "cm";

    /// <summary>The changeset of the workspace.</summary>
    public static int GetLastChangesetID()
    {
        string status = Ask($"status --cset");
        return status.Split('@') is [var changeset, _, ..]
            ? Number(changeset.TrimStart("cs:"))
            : throw Unexpected(status);
    }

    public static int GetLastChangesetID(Branch branch)
    {
        string output = Ask($"find \"changeset where branch ={branch.ID}\" --format={{changesetid}} --nototal");
        if (output.Split('\n') is not [.., var beforeLast, var last])
            throw Unexpected(output);
        return int.TryParse(beforeLast, invariant, out int id) ? id : Number(last);
    }

    public static string GetCurrentBranchName() =>
        Ask($"find changeset where changesetid={GetLastChangesetID()} --format=\"{{branch}}|\" --nototal").Split('|')[
            0
        ];

    public static List<Branch> GetBranches() =>
        [
            .. Ask($"find branch --format=\"{{name}}{DELIMITER}{{id}}{DELIMITER}{{changeset}}\" --nototal")
                .Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(line =>
                    line.Split(DELIMITER) is [var name, var id, var head, ..]
                        ? new Branch(name, Number(id), Number(head))
                        : throw Unexpected(line)
                ),
        ];

    /// <summary>The last commits, up to and including that of the workspace.</summary>
    public static List<Commit> GetHistory(int items)
    {
        int last = GetLastChangesetID();
        return GetHistory(Math.Max(last - items, 0), last + 1);
    }

    public static List<Commit> GetHistoryBefore(int from, int items) => GetHistory(Math.Max(from - items, 0), from);

    public static List<Commit> GetBranchHistory(Branch branch, int maxReturn)
    {
        int last = GetLastChangesetID(branch);
        return GetHistory(Math.Max(last - maxReturn, 0), last + 1, branch);
    }

    private static List<Commit> GetHistory(int greaterThan, int lessThan) =>
        ReadCommits(
            Ask(
                $"find \"changeset where changesetid > {greaterThan} AND changesetid < {lessThan}\" --nototal --format=\"{CommitFormat}\""
            )
        );

    private static List<Commit> GetHistory(int greaterThan, int lessThan, Branch branch) =>
        ReadCommits(
            Ask(
                $"find \"changeset where changesetid > {greaterThan} AND changesetid < {lessThan} AND branch = {branch.ID}\" --format=\"{CommitFormat}\""
            )
        );

    private static List<Commit> ReadCommits(string output)
    {
        var commits = new List<Commit>();
        foreach (string record in output.Split(LINE_DELIMITER))
        {
            if (GetChangesetInfo(record) is { } commit)
                commits.Add(commit);
            else if (commits is [.., var last])
                commits[^1] = last with { Log = last.Log + "\n" };
        }
        return [.. commits.OrderByDescending(commit => commit.ID)];
    }

    private static Commit? GetChangesetInfo(string record) =>
        record.Split(DELIMITER) is [var number, var date, var owner, var comment, var branch, ..]
        && long.TryParse(number, invariant, out long id)
        && DateTime.TryParseExact(
            date,
            "d/MM/yyyy h:mm:ss tt",
            invariant,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out DateTime time
        )
            ? new Commit(id, owner, time, comment, branch)
            : null;

    private static string Ask(FormattableString arguments) =>
        Environment.Run(CM, FormattableString.Invariant(arguments));

    private static int Number(string text) => int.Parse(text, invariant);

    private static FormatException Unexpected(string output) => new($"Unexpected answer from source control: {output}");
}
