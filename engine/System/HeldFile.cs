using System;
using System.IO;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Replaces and deletes files that another program may have open. Virus scanners, search indexers and cloud folders
/// open each new file for a moment, and Windows neither replaces nor deletes an open file. Other systems hardly ever
/// mind.
/// </summary>
public static class HeldFile
{
    private const int MillisecondsBetweenTries = 10;
    private const int MostMillisecondsOfFrame = 50; // nobody notices if the picture halts for this long

    /// <summary>How long to wait where that doesn't halt the picture. Few programs hold a file any longer.</summary>
    public const int Milliseconds = 6000;

    private static int Patience =>
        MainThread.IsCurrent && !EngineLoop.IsQuitting ? MostMillisecondsOfFrame : Milliseconds;

    /// <summary>
    /// Takes a step that another program may block, and waits for that program: on the main thread only a moment,
    /// elsewhere for some seconds.
    /// </summary>
    /// <exception cref="HeldFileException">Another program still holds the file.</exception>
    /// <exception cref="UnauthorizedAccessException">
    /// Nobody holds it, but the player lacks the rights. Thrown without the long wait.
    /// </exception>
    public static void Do(string path, Action step) => Do(path, () =>
        {
            step();
            return true;
        });

    /// <inheritdoc cref="Do(string, Action)"/>
    public static T Do<T>(string path, Func<T> step)
    {
        for (long start = Environment.TickCount64, patience = Patience; ; )
        {
            try
            {
                return step();
            }
            catch (Exception exception) when (Disk.IsHeld(exception))
            {
                long waited = Environment.TickCount64 - start;
                if (
                    waited >= MostMillisecondsOfFrame
                    && exception is UnauthorizedAccessException
                    && Disk.IsDenied(path)
                )
                    throw;
                if (waited >= patience)
                    throw new HeldFileException(path, exception);
            }
            Thread.Sleep(MillisecondsBetweenTries);
        }
    }

    public static void Delete(string path) => Do(path, () => Remove(path));

    /// <summary>Removes a file on which nothing depends, if that can be done at once.</summary>
    public static void Discard(string path)
    {
        try
        {
            Remove(path);
        }
        catch (Exception exception) when (Disk.IsFailure(exception)) { }
    }

    /// <summary>
    /// Makes way for a new file if this program itself may have the old one open, and goes on reading that. Only for
    /// files that can be made again: if the program ends now, neither of them is there.
    /// </summary>
    public static void MakeWay(string path)
    {
        if (!OperatingSystem.IsWindows() || !File.Exists(path))
            return;
        string old = path + ".old";
        Discard(old);
        Move(path, old);
        Discard(old);
    }

    /// <summary>Moves a file, and replaces whatever lies at the new place.</summary>
    public static void Move(string path, string newPath) => Do(newPath, () =>
        {
            Unmark(newPath);
            File.Move(path, newPath, overwrite: true);
        });

    /// <summary>
    /// Removes a mark that a copied file may have. Unlike other systems, Windows then refuses to write, replace or
    /// delete it.
    /// </summary>
    public static void Unmark(string path)
    {
        if (!OperatingSystem.IsWindows() || !File.Exists(path))
            return;
        var marks = File.GetAttributes(path);
        if (marks.HasFlag(FileAttributes.ReadOnly))
            File.SetAttributes(path, marks & ~FileAttributes.ReadOnly);
    }

    /// <summary>Whether another program keeps a file from being written. Changes nothing.</summary>
    public static bool IsHeld(string path)
    {
        try
        {
            File.OpenHandle(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete).Dispose();
            return false;
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return Disk.IsHeld(exception) && !(exception is UnauthorizedAccessException && Disk.IsDenied(path));
        }
    }

    /// <summary>Whether something has failed because of a held file.</summary>
    public static bool IsBehind(Exception failure)
    {
        for (Exception? cause = failure; cause is not null; cause = cause.InnerException)
            if (cause is HeldFileException || cause is IOException && Disk.IsHeld(cause))
                return true;
        return false;
    }

    private static void Remove(string path)
    {
        Unmark(path);
        File.Delete(path);
    }
}
