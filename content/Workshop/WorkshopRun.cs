using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content;

/// <summary>
/// Does the tasks that are due in some packages, and writes each package as soon as it is complete. What could be made
/// is kept, even when other tasks fail.
/// </summary>
internal sealed class WorkshopRun(Action<WorkshopProgress>? progress, CancellationToken cancellation)
{
    private const long CrowdedMemory = 1_000_000_000; // bytes

    /// <summary>The errors of failed tasks, each of which names its task.</summary>
    public ConcurrentQueue<Exception> Errors { get; } = new();

    /// <summary>The tasks that had too little memory, because others were done at the same time.</summary>
    public ConcurrentQueue<ContentTask> CrowdedOut { get; } = new();

    /// <summary>Why packages can't be written, if they can't. Nothing more is made then.</summary>
    public Exception? WriteFailure { get; private set; }

    /// <summary>Does all tasks on all cores.</summary>
    /// <returns>How many there were.</returns>
    public int DoAll(PackageWork[] packages)
    {
        var due = packages.SelectMany(package => package.Due.Select(task => (Package: package, Task: task))).ToArray();
        int done = 0;
        object progressLock = new();
        if (due.Length > 0)
            progress?.Invoke(new WorkshopProgress(0, due.Length, ""));

        // Tasks are handed out one by one: with the usual shares of a list, one thread may be left with all the long
        // ones. And no more run at once than there are cores: while some wait for their own parts, others would begin,
        // until dozens fill the memory.
        var oneEachCore = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(due, EnumerablePartitionerOptions.NoBuffering), oneEachCore, item =>
        {
            if (cancellation.IsCancellationRequested || WriteFailure is not null)
                return;
            try
            {
                item.Package.Do(item.Task);
            }
            catch (Exception exception) when (IsOutOfMemory(exception))
            {
                CrowdedOut.Enqueue(item.Task);
            }
            catch (Exception exception)
            {
                Errors.Enqueue(Explain(item.Task, exception));
            }
            lock (progressLock)
                progress?.Invoke(new WorkshopProgress(++done, due.Length, item.Task.Name));
            if (item.Package.EndTask())
                Write(item.Package); // at once: all of them are too much to keep in memory
            if (GC.GetTotalMemory(false) > CrowdedMemory)
                GC.Collect(); // by itself it would wait until the machine has no memory left
        });
        if (WriteFailure is null)
            Parallel.ForEach(packages, Write);
        return due.Length;
    }

    /// <summary>Does the tasks again that were crowded out, one after the other.</summary>
    /// <param name="packages">All packages that are still out of date.</param>
    public void DoCrowdedOut(PackageWork[] packages)
    {
        foreach (var package in packages)
        {
            ContentTask[] tasks = [.. package.Due.Intersect(CrowdedOut)];
            if (tasks.Length == 0)
                continue;
            foreach (var task in tasks)
            {
                if (cancellation.IsCancellationRequested)
                    break;
                GC.Collect();
                try
                {
                    package.Do(task);
                }
                catch (Exception exception)
                {
                    Errors.Enqueue(Explain(task, exception));
                }
            }
            Write(package);
        }
    }

    private void Write(PackageWork package)
    {
        if (!package.IsChanged)
            return;
        try
        {
            package.Write();
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            WriteFailure = exception;
        }
    }

    private static InvalidOperationException Explain(ContentTask task, Exception failure) =>
        new($"\"{task.Name}\" could not be made: {failure.Message}", failure);

    private static bool IsOutOfMemory(Exception failure) =>
        failure is OutOfMemoryException
        || failure is AggregateException several && several.Flatten().InnerExceptions.Any(IsOutOfMemory);
}
