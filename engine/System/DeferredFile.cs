using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// A file that the loop writes after it has changed, such as any <see cref="JsonFile{T}"/>. Another thread does the
/// writing, as several frames may pass until a disk has taken something for good.
/// </summary>
public abstract class DeferredFile
{
    private const double SecondsBetweenTries = 1;

    private static readonly List<DeferredFile> changed = []; // the first to change is the first to be written
    private static Task lastWrite = Task.CompletedTask; // each begins after the one before it, so nothing older follows something newer

    private Task? writing;
    private bool hasChanged; // since what is being written
    private bool hasFailed; // when it was last tried
    private double nextTry;

    /// <summary>Writes now what has changed, and waits for it. If that fails, the loop goes on trying.</summary>
    /// <param name="milliseconds">
    /// The longest wait for what is already being written, and as long again for the rest once that is done.
    /// </param>
    /// <param name="isMeant">Limits the result to these files.</param>
    /// <returns>Whether all of it is on the disk.</returns>
    public static bool TryWriteAll(int milliseconds = Timeout.Infinite, Predicate<DeferredFile>? isMeant = null)
    {
        bool isDone = Task.WaitAny([lastWrite], milliseconds) >= 0;
        WriteChanged(atOnce: true);
        if (isDone)
            Task.WaitAny([lastWrite], milliseconds);
        EndWrites();
        return isMeant is null ? changed.Count == 0 : !changed.Exists(isMeant);
    }

    /// <summary>
    /// Tries to write the file now. The game goes on until the disk has taken or refused it, however long that is.
    /// </summary>
    /// <returns>Whether it is on the disk. If not, the loop goes on trying.</returns>
    public async Task<bool> TryWrite()
    {
        WriteChanged(atOnce: true);
        while (changed.Contains(this) && !hasFailed)
            await MainThread.NextFrame();
        return !hasFailed;
    }

    /// <summary>Called at the end of each frame. A file that can't be written is tried again later.</summary>
    internal static void WriteChanged(bool atOnce = false)
    {
        EndWrites();
        for (int i = 0; i < changed.Count; i++)
            if (atOnce || Clock.MachineTime >= changed[i].nextTry)
                changed[i].BeginWrite();
    }

    /// <summary>The last chance to write. The next start begins with what the files hold.</summary>
    internal static void Stop()
    {
        TryWriteAll();
        changed.Clear();
    }

    protected void MarkChanged()
    {
        hasChanged = true;
        if (!changed.Contains(this))
            changed.Add(this);
    }

    /// <returns>The action with which another thread writes the current content; null if that can't work now.</returns>
    protected abstract Action? PrepareWrite();

    protected abstract bool HasSucceeded(Task write);

    private static void EndWrites()
    {
        for (int i = 0; i < changed.Count; i++)
            changed[i].EndWrite();
        changed.RemoveAll(static file => !file.hasChanged && file.writing is null);
    }

    private void BeginWrite()
    {
        if (writing is not null)
            return;
        if (PrepareWrite() is { } write)
        {
            hasChanged = hasFailed = false;
            writing = lastWrite = lastWrite.ContinueWith(_ => write(), TaskScheduler.Default);
        }
        else
            TryLater();
    }

    private void EndWrite()
    {
        if (writing is not { IsCompleted: true } ended)
            return;
        writing = null;
        if (!HasSucceeded(ended))
            TryLater();
    }

    private void TryLater()
    {
        hasChanged = hasFailed = true;
        nextTry = Clock.MachineTime + SecondsBetweenTries;
    }
}
