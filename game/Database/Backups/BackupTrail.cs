using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The marks of the automatic backups that were made of a game, kept among its saves. Whoever goes back to an earlier state has its shorter trail
/// again, so a backup whose last mark is missing in it holds what another branch of the game had come to.
/// </summary>
/// <param name="Branch">Sets the names of its automatic backups apart from those of other branches and games. Most have none.</param>
internal sealed record BackupTrail(string Branch, string[] Marks)
{
    private const int MostMarks = 50, MarkLength = 8; // a longer trail is of no use: it only has to reach back to the last backup of the day

    private static readonly StorageKey key = new("db.backups");

    /// <summary>None in the saves of earlier builds.</summary>
    public string? LastMark => Marks.LastOrDefault();

    public static BackupTrail Read(IStorage storage) => Parse(storage.Exists(key) ? storage.Read(key) : null);
    public static BackupTrail In(Dictionary<StorageKey, byte[]> saves) => Parse(saves.GetValueOrDefault(key));

    public bool Has(string mark) => Marks.Contains(mark);
    public BackupTrail WithMark() => this with { Marks = [.. Marks.TakeLast(MostMarks - 1), NewMark()] };

    /// <summary>From now on, nothing takes the place of the backups that there are.</summary>
    public BackupTrail BranchOff() => this with { Branch = NewMark() };

    /// <param name="day">The name of an automatic backup, which tells the day.</param>
    public string NameFor(string day) => Branch.Length > 0 ? $"{day}-{Branch}" : day;

    /// <returns>Empty for those that have no branch of their own.</returns>
    public static string BranchIn(string name) => name.IndexOf('-', StringComparison.Ordinal) is var end and >= 0 ? name[(end + 1)..] : "";

    public void Write(IStorage storage) => storage.Write(key, Encoding.UTF8.GetBytes(string.Join('\n', [Branch, .. Marks])));

    // What is damaged leads to a new branch at worst, and to one more backup.
    private static BackupTrail Parse(byte[]? bytes)
    {
        string[] lines = Encoding.UTF8.GetString(bytes ?? []).Split('\n');
        return new BackupTrail(lines[0].All(char.IsAsciiHexDigit) ? lines[0] : "", lines[1..]);
    }

    private static string NewMark() => Guid.NewGuid().ToString("N")[..MarkLength];
}
