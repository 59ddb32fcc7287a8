using System;

namespace JUXFramework;

/// <summary>One changeset of the source control.</summary>
public record Commit(long ID, string Author, Timestamp Timestamp, string Log, string branch) : IData
{
    public override string ToString() =>
        $"{ID}\t{DateTime.SpecifyKind(Timestamp, DateTimeKind.Utc).ToLocalTime()}\t{Author}\t{branch}\n{Log}";
}
