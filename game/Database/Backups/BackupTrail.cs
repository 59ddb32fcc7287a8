using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The marks of the automatic backups that were made of a game, kept among its saves. Going back to an earlier state
/// also brings back its shorter trail, so a backup whose last mark is missing from the trail belongs to another branch
/// of the game.
/// </summary>
/// <param name="Branch">
/// Sets the names of its automatic backups apart from those of other branches and games. Most have none.
/// </param>
internal sealed record BackupTrail(string Branch, string[] Marks)
{
    private const int MostMarks = 50,
        MarkLength = 8; // a longer trail is of no use: it only has to reach back to the last backup of the day

    private static readonly StorageKey key = new("db.backups");

    /// <summary>The last mark, or null in the saves of earlier builds.</summary>
    public string? LastMark => Marks.LastOrDefault();

    public static BackupTrail Read(IStorage storage) => Parse(storage.Exists(key) ? storage.Read(key) : null);

    public static BackupTrail In(Dictionary<StorageKey, byte[]> saves) => Parse(saves.GetValueOrDefault(key));

    /// <summary>The game itself, which no automatic backup changes.</summary>
    public static Dictionary<StorageKey, byte[]> LeaveOut(Dictionary<StorageKey, byte[]> saves) =>
        new(saves.Where(save => !save.Key.Equals(key)));

    public bool Has(string mark) => Marks.Contains(mark);

    public BackupTrail WithMark() => this with { Marks = [.. Marks.TakeLast(MostMarks - 1), NewMark()] };

    /// <summary>Starts a new branch, so that later backups don't replace the present ones.</summary>
    public BackupTrail BranchOff() => this with { Branch = NewMark() };

    /// <param name="day">The name of an automatic backup, which tells the day.</param>
    public string NameFor(string day) => Branch.Length > 0 ? $"{day}-{Branch}" : day;

    /// <returns>Empty for backups that have no branch of their own.</returns>
    public static string BranchIn(string name) =>
        name.IndexOf('-', StringComparison.Ordinal) is var end and >= 0 ? name[(end + 1)..] : "";

    public void Write(IStorage storage) =>
        storage.Write(key, Encoding.UTF8.GetBytes(string.Join('\n', [Branch, .. Marks])));

    // A damaged trail leads to a new branch at worst, and so to one more backup.
    private static BackupTrail Parse(byte[]? bytes)
    {
        string[] lines = Encoding.UTF8.GetString(bytes ?? []).Split('\n');
        return new BackupTrail(lines[0].All(char.IsAsciiHexDigit) ? lines[0] : "", lines[1..]);
    }

    private static string NewMark() => Guid.NewGuid().ToString("N")[..MarkLength];
}
