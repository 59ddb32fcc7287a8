using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Threading;
using EngineLayer;

namespace FOZ.Content;

/// <summary>
/// Makes the content packages: all that is missing, whatever has changed since the last time, and nothing else. Every
/// package remembers which task made which of its files.
/// </summary>
/// <param name="folder">The folder with the packages.</param>
/// <param name="sourceFolder">The folder with the files that tasks read; by default the one beside the program.</param>
public sealed class Workshop(string folder, IReadOnlyList<ContentTask> tasks, string? sourceFolder = null)
{
    internal const string VenuePrefix = "venue_";

    // A debug build has other code for everything. It accepts what an optimised one has made, and makes only what is
    // missing.
    private static readonly bool isForDebugger =
        typeof(Workshop).Assembly.GetCustomAttribute<DebuggableAttribute>() is { IsJITOptimizerDisabled: true };

    private readonly string sourceFolder = sourceFolder ?? IOPath.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// Whether every package is read from end to end, to find what is damaged. Otherwise those of venues are taken to
    /// be whole: reading them all would hold up each start, and they are checked before a venue is entered.
    /// </summary>
    public bool ChecksAll { get; init; }

    /// <summary>The tasks of all makers, in a fixed order.</summary>
    public static IReadOnlyList<ContentTask> AllTasks { get; } =
        typeof(IContentMaker)
            .Assembly.GetTypes()
            .Where(type =>
                type.IsAssignableTo(typeof(IContentMaker))
                && !type.IsAbstract
                && type.GetConstructor(Type.EmptyTypes) is not null
            )
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .SelectMany(type => ((IContentMaker)Activator.CreateInstance(type)!).Tasks)
            .ToArray();

    /// <summary>
    /// Makes what is missing, damaged or has changed. What could be made is kept, even when other tasks fail or it is
    /// cancelled.
    /// </summary>
    /// <param name="progress">Called by any thread, one call at a time.</param>
    /// <returns>How many tasks had to be done.</returns>
    /// <exception cref="AggregateException">Some tasks failed, each with an error that names it.</exception>
    /// <exception cref="ContentException">There is no place for the packages.</exception>
    public int Make(Action<WorkshopProgress>? progress = null, CancellationToken cancellation = default)
    {
        var codes = CodesOfTasks();
        if (FindOutOfDate(codes) is not { Length: > 0 } outOfDate)
            return 0;
        using var turn = WaitForTurn(outOfDate, cancellation);
        var packages = FindOutOfDate(codes); // again: another copy of the program may have done the work meanwhile
        if (Disk.FreeBytes(folder) >> 20 < MegabytesFor(packages))
            throw ContentException.NoRoom(folder, MegabytesFor(packages));

        var run = new WorkshopRun(progress, cancellation);
        int count = run.DoAll(packages);
        if (!run.CrowdedOut.IsEmpty && run.WriteFailure is null)
            run.DoCrowdedOut(FindOutOfDate(codes));
        if (run.WriteFailure is { } failure)
            throw Refusal(packages, failure);
        cancellation.ThrowIfCancellationRequested();
        return run.Errors.IsEmpty ? count : throw new AggregateException(run.Errors);
    }

    private Dictionary<ContentTask, string> CodesOfTasks() =>
        !ReferenceEquals(tasks, AllTasks) ? tasks.ToDictionary(task => task, new CodeHash().Of)
        : isForDebugger ? tasks.ToDictionary(task => task, static _ => PackageWork.AnyCode)
        : KnownCodes.Of(tasks, folder);

    private PackageWork[] FindOutOfDate(Dictionary<ContentTask, string> codes) =>
        codes
            .GroupBy(pair => pair.Key.Package, StringComparer.OrdinalIgnoreCase)
            .Select(group => new PackageWork(
                folder,
                sourceFolder,
                group.Key,
                group.ToDictionary(),
                IsChecked(group.Key)
            ))
            .Where(package => package.IsOutOfDate)
            .ToArray();

    private bool IsChecked(string package) => ChecksAll || !package.StartsWith(VenuePrefix, StringComparison.Ordinal);

    /// <summary>
    /// Waits until no other process is making packages, by holding a file that only one process can hold.
    /// </summary>
    private FileStream WaitForTurn(PackageWork[] outOfDate, CancellationToken cancellation)
    {
        string file = IOPath.Combine(folder, "in-work");
        var patience = new HeldFilePatience(); // with programs that still look at the file of the last turn
        while (true)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new FileStream(
                    file,
                    FileMode.OpenOrCreate,
                    FileAccess.Write,
                    FileShare.None,
                    1,
                    FileOptions.DeleteOnClose
                );
            }
            catch (Exception exception)
                when (exception is IOException held && Disk.IsHeldByOther(held)
                    || Disk.IsHeld(exception) && !patience.IsOver
                )
            {
                cancellation.WaitHandle.WaitOne(200);
            }
            catch (Exception exception) when (Disk.IsFailure(exception))
            {
                throw Refusal(outOfDate, exception);
            }
            cancellation.ThrowIfCancellationRequested();
        }
    }

    private ContentException Refusal(PackageWork[] packages, Exception cause) =>
        cause is IOException full && Disk.IsFull(full)
            ? ContentException.NoRoom(folder, MegabytesFor(packages), cause)
            : ContentException.NotWritable(
                folder,
                packages.Where(package => package.IsOutOfDate).Select(package => package.Name),
                cause
            );

    // An old package stays until the new one is complete.
    private static int MegabytesFor(PackageWork[] packages) =>
        packages.Where(package => package.IsOutOfDate && !package.Exists).Sum(MegabytesOf)
        + packages.Where(package => package.IsOutOfDate && package.Exists).Select(MegabytesOf).DefaultIfEmpty().Max();

    private static int MegabytesOf(PackageWork package) => UsualMegabytes(package.Name);

    /// <summary>A little more than the package takes.</summary>
    internal static int UsualMegabytes(string package) =>
        package switch
        {
            "resources" => 80,
            "all_parts" => 90,
            "decals" => 7,
            _ => package.StartsWith(VenuePrefix, StringComparison.Ordinal) ? 76 : 1, // on average
        };
}
