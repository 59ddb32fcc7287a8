using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Hashing;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

// The saves of others, which must stay as they are: of a second copy of the game, or copied here while this one runs.
internal partial class StorageFiles
{
    private static readonly EnumerationOptions whereRowsLie = new()
    {
        RecurseSubdirectories = true,
        MaxRecursionDepth = 1,
        AttributesToSkip = 0,
    };

    // The rows that were here at the start, by which those that others bring later are recognised. Null if others can't
    // bring any, because they were locked out of existing saves, and once this run has stored a row of its own.
    private Dictionary<string, (string Look, UInt128? Sum)>? rowsAtStart;

    /// <summary>
    /// Call this before changing anything. Another copy of the game may have been started, or have ended again, and old
    /// saves may have been copied here or unlocked. They must stay as they are.
    /// </summary>
    /// <exception cref="StorageInUseException">Another copy is running.</exception>
    /// <exception cref="StorageChangedException">There are somebody else's saves.</exception>
    public void MindOthers()
    {
        if (rowsAtStart is null || record is not null)
            return; // during a change it is too late: it must be completed or undone
        CheckRows();
        CheckPlace();
        if (!File.Exists(mark))
            MakeMark();
        StorageLock.TryTake(folder, workFolder, waits: false);
        CheckRows();
    }

    private void RememberRows() =>
        rowsAtStart = FindRowsAndClosedFolders()
            .Distinct()
            .AsParallel()
            .Select(row => (row, (LookOf(row), TrySumUp(row))))
            .ToDictionary();

    private void CheckRows()
    {
        if (!FindRowsAndClosedFolders().All(IsAsAtStart))
            throw new StorageChangedException(folder);
    }

    // Compares the contents, since a program that copies or synchronises saves may change their times. A row that can't
    // be read must at least have the same size and time.
    private bool IsAsAtStart(string row)
    {
        if (!rowsAtStart!.TryGetValue(row, out var former))
            return false;
        try
        {
            if (former.Sum is { } sum)
                return HeldFile.Do(row, () => SumUp(row)) == sum;
        }
        catch (Exception exception) when (Disk.IsFailure(exception) && LookOf(row) == former.Look) { }
        return LookOf(row) == former.Look;
    }

    // A folder that can't be listed may be full of rows: another user may have copied it here.
    private IEnumerable<string> FindRowsAndClosedFolders() => FindRows().Concat(FindClosedFolders());

    private IEnumerable<string> FindRows() =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*", whereRowsLie).Where(IsRow) : [];

    private static bool IsRow(string path)
    {
        string[] key = [IOPath.GetFileName(IOPath.GetDirectoryName(path)!), IOPath.GetFileName(path)];
        return StorageKey.IsPlainPath(key) && RowKey.IsRow(new StorageKey(key));
    }

    private static string LookOf(string row)
    {
        var file = new FileInfo(row);
        return file.Exists ? $"{file.Length} {file.LastWriteTimeUtc.Ticks}" : "";
    }

    private static UInt128 SumUp(string row) => XxHash128.HashToUInt128(Read(row));

    private static UInt128? TrySumUp(string row)
    {
        try
        {
            return SumUp(row);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            // The row may become readable later.
            return null;
        }
    }
}
