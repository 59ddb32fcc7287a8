using System;
using System.Collections.Concurrent;
using System.IO;
using System.Threading;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Keeps a second copy of the game from writing into the same saves, by holding files that only one program can hold.
/// They are held until the program ends, even if it is killed.
/// </summary>
internal static class StorageLock
{
    private const int TriesWhileClosing = 20,
        MillisecondsBetweenTries = 50;

    private static readonly ConcurrentDictionary<string, FileStream> held = new();

    /// <summary>Locks a storage, unless this copy of the game already has.</summary>
    /// <param name="folder">The folder of the storage.</param>
    /// <param name="workFolder">A folder inside it that contains no entries.</param>
    /// <param name="waits">Whether to wait a second for the last run of the game, which may still be closing.</param>
    /// <returns>
    /// Whether it is locked: one of its two locks is enough. Where nobody can write, neither can be had.
    /// </returns>
    /// <exception cref="StorageInUseException">Another copy is running.</exception>
    public static bool TryTake(string folder, string workFolder, bool waits)
    {
        // One lock is next to the storage, where it stays if somebody clears the storage. The other is inside it, since
        // links from two data folders may lead there.
        return TryLock(folder + ".work") | TryLock(workFolder);

        bool TryLock(string place)
        {
            try
            {
                Lock(place, triesLeft: waits ? TriesWhileClosing : 0);
                return true;
            }
            catch (Exception exception) when (Disk.IsFailure(exception) && exception is not StorageInUseException)
            {
                // Where nobody can write, nobody has to be kept out.
                EngineLog.Warning(
                    $"\"{folder}\" can't be locked against other copies of the game: {exception.Message}"
                );
                return false;
            }
        }
    }

    private static void Lock(string place, int triesLeft)
    {
        Directory.CreateDirectory(place);
        string path = IOPath.Combine(place, "lock");
        for (; !held.ContainsKey(path); triesLeft--)
        {
            try
            {
                held.TryAdd(path, Open(path));
            }
            catch (IOException exception) when (Disk.IsHeldByOther(exception))
            {
                if (triesLeft == 0)
                    throw new StorageInUseException(exception);
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    private static FileStream Open(string path)
    {
        // On Windows, a program that copies the whole folder must be able to read the lock file. A second writer is
        // still kept out.
        FileShare others = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;
        HeldFile.Unmark(path);
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, others);
        }
        catch (UnauthorizedAccessException) when (File.Exists(path))
        {
            try
            {
                // Another user's file can be held as well.
                return new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
            }
            catch (UnauthorizedAccessException)
            {
                // The file's owner doesn't share it. At least this player's own copies of the game keep each other out.
                return new FileStream(path + ".own", FileMode.OpenOrCreate, FileAccess.ReadWrite, others);
            }
        }
    }
}
