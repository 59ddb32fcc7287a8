using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content.Levels;
using JUXFramework;

namespace FOZ.Content;

/// <summary>
/// Makes sure that the game has all its content: at the start, before a venue is entered, and when something can't be
/// read while the game runs. Missing or damaged content is made behind a screen that shows the work.
/// </summary>
public static class ContentCare
{
    private const float SecondsUntilScreen = 3f;
    private const int MillisecondsBetweenChecks = 30_000;

    private static readonly ConcurrentDictionary<string, bool> whole = new(); // for each package file that has been checked, whether it is undamaged
    private static readonly HashSet<string> givenUp = []; // damaged packages that the player does without
    private static CancellationTokenSource ending = new();
    private static volatile WorkshopProgress? progress; // set by the workshop's threads
    private static Task work = Task.CompletedTask;
    private static Task<bool> mending = Task.FromResult(false);
    private static long nextCheck; // by the system's clock

    static ContentCare() =>
        ShutDown.Add(() =>
        {
            EngineLog.MessageLogged -= CheckAfterError;
            ending.Cancel();
            Task.WaitAny(work); // it keeps what is ready
            ending.Dispose();
            ending = new();
            whole.Clear();
            givenUp.Clear();
            HasFailed = false;
            mending = Task.FromResult(false);
            nextCheck = 0;
        });

    /// <summary>
    /// Whether some content could not be made because of a fault in its own code, which the log names. The rest can be
    /// used.
    /// </summary>
    public static bool HasFailed { get; private set; }

    /// <summary>Makes all content that is missing, damaged or out of date.</summary>
    /// <exception cref="ContentException">There is no place for the content.</exception>
    public static void Make(bool checksAll = false)
    {
        try
        {
            new Workshop(Folders.Packages, Workshop.AllTasks) { ChecksAll = checksAll }.Make(
                now =>
                {
                    progress = now;
                    if (now.Done > 0)
                        EngineLog.Log($"Making content: {now.Done} of {now.Total} ({now.Last})");
                },
                ending.Token
            );
        }
        catch (OperationCanceledException) { }
        catch (AggregateException exception)
        {
            HasFailed = true;
            foreach (var error in exception.InnerExceptions)
                EngineLog.Error($"{error.Message}\n{error.InnerException?.StackTrace}".TrimEnd());
        }
        // A failing disk may spoil the new packages too. That must end here, or they would be made for ever.
        if (checksAll && !ending.IsCancellationRequested && FindDamaged() is { Length: > 0 } spoilt)
            throw ContentException.NotWritable(Folders.Packages, spoilt, cause: null);
    }

    /// <summary>
    /// Makes content while the window stays alive. If there is no place for it, the player is told, and may try again.
    /// </summary>
    /// <returns>False if the player has given up.</returns>
    public static async Task<bool> TryMakeOnScreen(bool checksAll = false, string leave = "menu_exit")
    {
        while (true)
        {
            try
            {
                await MakeOnScreen(checksAll);
                return true;
            }
            catch (ContentException exception)
            {
                EngineLog.Warning(exception.Message);
                if (!await AskToRetry(exception, leave))
                    return false;
            }
        }
    }

    public static async Task MakeOnScreen(bool checksAll = false)
    {
        float began = Clock.RealTime;
        progress = null;
        work = Task.Run(() => Make(checksAll));
        // Another copy of the game may be doing the work: there is no progress to show then, but the player waits all
        // the same.
        while (!work.IsCompleted && progress is null && Clock.RealTime - began <= SecondsUntilScreen)
            await MainThread.NextFrame();
        var screen = work.IsCompleted
            ? null
            : ContentScreen.Show(() => progress?.Share ?? 0f, () => progress?.Last ?? "");
        while (!work.IsCompleted)
            await MainThread.NextFrame();
        screen?.Hide();
        await work;
    }

    /// <summary>
    /// Checks a venue's package, which no start has looked at. It must be awaited before the venue is read.
    /// </summary>
    /// <exception cref="InvalidDataException">The package is damaged, and could not be made anew.</exception>
    internal static Task CheckVenue(string package)
    {
        string file = FileOf(package);
        if (whole.GetValueOrDefault(file))
            return Task.CompletedTask;
        return EngineLoop.HasWindow ? Check()
            : IsWhole(file) ? Task.CompletedTask
            : Replace(); // without a window nobody waits

        async Task Check()
        {
            if (!await Task.Run(() => IsWhole(file)))
                await Replace();
        }

        async Task Replace()
        {
            givenUp.Clear(); // the disk may take them by now
            await MendOnce();
            if (!IsWhole(file))
                throw new InvalidDataException($"The package \"{package}\" is damaged.");
        }
    }

    [StartUpStep]
    private static void Watch()
    {
        SafetyNet.MendContent = MendOnce;
        EngineLog.MessageLogged += CheckAfterError;
    }

    private static async Task<bool> AskToRetry(ContentException exception, string leave)
    {
        // The game's own way to bring keys and pointer to the screens needs content.
        var events = UiEvents.Current == null ? new SceneObject("Events") : null;
        events?.AddComponent<UiEvents>();
        bool answer = await AlertDialogUtility.Show(
            "FOZ",
            exception.MessageForPlayer,
            FirstTexts.Get("menu_retry"),
            FirstTexts.Get(leave)
        );
        if (events is not null)
            EngineObject.DestroyNow(events);
        return answer;
    }

    private static string[] FindDamaged() =>
        [
            .. Workshop
                .AllTasks.Select(task => task.Package)
                .Distinct()
                .AsParallel()
                .Where(package => !IsWhole(FileOf(package))),
        ];

    private static bool IsInUse(string package) =>
        !package.StartsWith(Workshop.VenuePrefix, StringComparison.Ordinal)
        || AllVenues.Courses.Any(course =>
            course.Venue.Package == package
            && SceneList.Loaded.Any(scene => scene.Name == course.Venue.SceneOf(course.Kind))
        );

    private static string FileOf(string package) => IOPath.Combine(Folders.Packages, package + ".zip");

    private static bool IsWhole(string file)
    {
        try
        {
            using var package = File.OpenRead(file);
            return whole[file] = PackageSeal.IsWhole(package);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return whole[file] = false;
        }
    }

    // An error may come from something that could not be read. The mode that met it then begins again, from the garage.
    private static void CheckAfterError(LogKind kind, string message, string stackTrace)
    {
        if (kind != LogKind.Exception || System.Environment.TickCount64 < nextCheck)
            return;
        nextCheck = System.Environment.TickCount64 + MillisecondsBetweenChecks;
        MainThread.Post(static () => AsyncErrorHandling.WrapErrors(MendBehindMode()));
    }

    private static async Task MendBehindMode()
    {
        if (!GameModeMachine.IsOpen || !await MendOnce(onlyInUse: true))
            return; // the safety net deals with modes that can't open
        if (GameModeMachine.IsOpen)
            GameModeMachine.Load(new GameModeGaragePicker());
    }

    private static Task<bool> MendOnce() => MendOnce(onlyInUse: false);

    /// <summary>Looks at all packages, and makes anew what is damaged.</summary>
    /// <param name="onlyInUse">
    /// Whether packages of other venues than the current one are left until the player enters them.
    /// </param>
    /// <returns>Whether something was damaged, and is whole again.</returns>
    private static Task<bool> MendOnce(bool onlyInUse) => mending.IsCompleted ? mending = Mend(onlyInUse) : mending;

    private static async Task<bool> Mend(bool onlyInUse)
    {
        string[] damaged = [.. (EngineLoop.HasWindow ? await Task.Run(FindDamaged) : FindDamaged()).Except(givenUp)];
        if (onlyInUse)
            damaged = Array.FindAll(damaged, IsInUse);
        if (damaged.Length == 0)
            return false;
        EngineLog.Warning($"Content is damaged and will be generated again: {string.Join(", ", damaged)}.");
        bool areVenues = damaged.All(package => package.StartsWith(Workshop.VenuePrefix, StringComparison.Ordinal));
        bool isMended = await TryMakeOnScreen(checksAll: true, leave: areVenues ? "menu_cancel" : "menu_exit");
        foreach (string package in damaged)
            AssetStore.Reopen(package);
        if (isMended)
            return true;
        givenUp.UnionWith(damaged);
        if (!areVenues)
            EngineLoop.Quit(1); // nothing works without the others
        return false;
    }
}
