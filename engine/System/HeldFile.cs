using System;
using System.IO;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Virus scanners, search indexers and cloud folders open each new file for a moment, and Windows neither replaces nor deletes a file that anybody
/// has open. So whoever does that to a file does it through here. Other systems hardly ever mind.
/// </summary>
public static class HeldFile
{
    private const int MillisecondsBetweenTries = 10;
    private const int MostMillisecondsOfFrame = 50; // nobody sees the picture halt for so long

    /// <summary>For whoever can wait without halting the picture. Few programs hold a file any longer.</summary>
    public const int Milliseconds = 6000;

    private static int Patience => MainThread.IsCurrent && !EngineLoop.IsQuitting ? MostMillisecondsOfFrame : Milliseconds;

    /// <summary>
    /// Takes a step that another program may be in the way of, and waits for it: on the main thread only a moment, elsewhere for some seconds.
    /// </summary>
    /// <exception cref="HeldFileException">It still holds the file.</exception>
    /// <exception cref="UnauthorizedAccessException">Nobody holds it, but the player lacks the rights. That is told at once.</exception>
    public static void Do(string path, Action step) => Do(path, () =>
    {
        step();
        return true;
    });

    /// <inheritdoc cref="Do(string, Action)"/>
    public static T Do<T>(string path, Func<T> step)
    {
        for (long start = Environment.TickCount64, patience = Patience; ;)
        {
            try
            {
                return step();
            }
            catch (Exception exception) when (Disk.IsHeld(exception))
            {
                long waited = Environment.TickCount64 - start;
                if (waited >= MostMillisecondsOfFrame && exception is UnauthorizedAccessException && Disk.IsDenied(path)) throw;
                if (waited >= patience) throw new HeldFileException(path, exception);
            }
            Thread.Sleep(MillisecondsBetweenTries);
        }
    }

    public static void Delete(string path) => Do(path, () => Remove(path));

    /// <summary>Removes a file on which nothing depends, if that can be done at once.</summary>
    public static void Discard(string path)
    {
        try { Remove(path); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>
    /// Makes way for a new file where this program itself may have the old one open, and reads on in it. For what can be made again: whoever ends
    /// the program now has neither.
    /// </summary>
    public static void MakeWay(string path)
    {
        if (!OperatingSystem.IsWindows() || !File.Exists(path)) return;
        string old = path + ".old";
        Discard(old);
        Move(path, old);
        Discard(old);
    }

    /// <summary>Replaces whatever lies at the new place.</summary>
    public static void Move(string path, string newPath) => Do(newPath, () =>
    {
        Unmark(newPath);
        File.Move(path, newPath, overwrite: true);
    });

    /// <summary>A copy may bring a mark along that keeps Windows from writing, replacing or deleting a file, unlike other systems.</summary>
    public static void Unmark(string path)
    {
        if (!OperatingSystem.IsWindows() || !File.Exists(path)) return;
        var marks = File.GetAttributes(path);
        if (marks.HasFlag(FileAttributes.ReadOnly)) File.SetAttributes(path, marks & ~FileAttributes.ReadOnly);
    }

    /// <summary>Whether somebody keeps a file from being written. Changes nothing.</summary>
    public static bool IsHeld(string path)
    {
        try
        {
            File.OpenHandle(path, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete).Dispose();
            return false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return Disk.IsHeld(exception) && !(exception is UnauthorizedAccessException && Disk.IsDenied(path));
        }
    }

    /// <summary>Whether it is for a held file that something has failed.</summary>
    public static bool IsBehind(Exception failure)
    {
        for (Exception? cause = failure; cause is not null; cause = cause.InnerException)
            if (cause is HeldFileException || cause is IOException && Disk.IsHeld(cause)) return true;
        return false;
    }

    private static void Remove(string path)
    {
        Unmark(path);
        File.Delete(path);
    }
}
