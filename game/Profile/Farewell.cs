using System.ComponentModel;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes sure that no player leaves the game without knowing that their progress couldn't be saved, as on a full disk.
/// </summary>
internal static class Farewell
{
    // Far more than a sleeping disk takes. The picture halts in the meantime, but only a disk that is gone makes it
    // that long.
    private const int MillisecondsForDeferredFiles = 10_000;

    // A disk that is awake has usually written the files by then. For any other, the window is kept open while the game
    // waits.
    private const int MillisecondsOfMoment = 500;

    private static YesNoConfirmDialog? warning;
    private static Task leaving = Task.CompletedTask;

    static Farewell() =>
        ShutDown.Add(() =>
        {
            Window.Closing -= Warn;
            EngineLoop.Quitting -= SaveTheRest;
            warning = null;
            leaving = Task.CompletedTask;
        });

    private static LanguageKey Question =>
        ForgivingDatabase.Instance.WhyUnsaved is { } reason
            ? new LanguageKey("menu_quit_reason", reason)
            : "menu_quit_unsaved";

    // Leaving now ends the tutorial, because the next start leads to the usual garage. Before the cheque, it would
    // begin again.
    private static bool IsInTutorial =>
        ForgivingDatabase.Instance.Profile is { TutorialInProgress: true, StartedTutorial: true };

    /// <summary>Starts to watch for the end of the game. Must be called once the saves are loaded.</summary>
    public static void Prepare()
    {
        Window.Closing -= Warn;
        Window.Closing += Warn;
        EngineLoop.Quitting -= SaveTheRest;
        EngineLoop.Quitting += SaveTheRest;
    }

    /// <summary>Makes the question whether to leave, which also says if something couldn't be saved.</summary>
    public static YesNoConfirmDialog Ask(YesNoConfirmDialog.IListener listener) =>
        new(
            !TryCatchUp() ? Question
                : IsInTutorial ? "menu_quit_tutorial"
                : "menu_quit",
            listener
        );

    /// <summary>
    /// Whether something may still be saved while the game closes, which must not take for ever. A dead disk is not
    /// waited for twice.
    /// </summary>
    public static bool HasTimeToSave() =>
        Disk.Answers(
            IOPath.Combine(Folders.Saves, ".work", "answer.new"),
            warning is null ? MillisecondsForDeferredFiles : MillisecondsOfMoment
        );

    // A player who closes the window again during the warning means it.
    private static void Warn(CancelEventArgs closing)
    {
        if (warning is { IsDestroyed: false } || !leaving.IsCompleted || TryCatchUp(MillisecondsOfMoment))
            return;
        closing.Cancel = true;
        leaving = LeaveOrWarn();
        AsyncErrorHandling.WrapErrors(leaving);
    }

    private static async Task LeaveOrWarn()
    {
        using (new BusyScreens("online_services_communicating"))
        {
            if (await ForgivingDatabase.Instance.WaitUntilSaved() && TryWriteDeferredFiles())
            {
                EngineLoop.Quit();
                return;
            }
        }
        warning = new YesNoConfirmDialog(
            Question,
            "menu_no",
            "menu_yes",
            () => warning?.Destroy(),
            () => EngineLoop.Quit()
        );
        warning.DontDestroyOnLoad();
        _ = warning.Show();
    }

    // Achievements and best results may be on another disk than the saves. Preferences don't count, since nobody misses
    // them: they hold things like which voice comes next, and a player who hangs up a photo is told if it won't stay.
    private static bool TryCatchUp(int milliseconds = MillisecondsForDeferredFiles) =>
        ForgivingDatabase.Instance.TryCatchUp() & TryWriteDeferredFiles(milliseconds);

    private static bool TryWriteDeferredFiles(int milliseconds = MillisecondsForDeferredFiles) =>
        DeferredFile.TryWriteAll(milliseconds, static file => file != Preferences.File);

    // The player may have made room on the disk since the question.
    private static void SaveTheRest() => ForgivingDatabase.Instance.TryCatchUp();
}
