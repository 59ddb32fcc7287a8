using System.ComponentModel;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using IOPath = System.IO.Path;

namespace FOZ;

/// <summary>Sees to it that nobody leaves the game without knowing that a full disk lacks what he has won.</summary>
internal static class Farewell
{
    // Far more than a disk takes that was asleep. The picture halts meanwhile; only one that is gone makes it that long.
    private const int MillisecondsForKeptFiles = 10_000;

    // A disk that is awake has mostly taken them by then. Any other is waited for only once the window stays open for it.
    private const int MillisecondsOfMoment = 500;

    private static YesNoConfirmDialog? warning;
    private static Task leaving = Task.CompletedTask;

    static Farewell() => ShutDown.Add(() =>
    {
        Window.Closing -= Warn;
        EngineLoop.Quitting -= SaveTheRest;
        (warning, leaving) = (null, Task.CompletedTask);
    });

    private static LanguageKey Question =>
        ForgivingDatabase.Instance.WhyUnsaved is { } reason ? new LanguageKey("menu_quit_reason", reason) : "menu_quit_unsaved";

    // The next start leads to the usual garage. Before the cheque, the tutorial begins again.
    private static bool IsInTutorial => ForgivingDatabase.Instance.Profile is { TutorialInProgress: true, StartedTutorial: true };

    /// <summary>From now to the end of the run, once the saves are there.</summary>
    public static void Prepare()
    {
        Window.Closing -= Warn;
        Window.Closing += Warn;
        EngineLoop.Quitting -= SaveTheRest;
        EngineLoop.Quitting += SaveTheRest;
    }

    /// <summary>The question whether to leave, which says truly whether everything is saved.</summary>
    public static YesNoConfirmDialog Ask(YesNoConfirmDialog.IListener listener) =>
        new(!TryCatchUp() ? Question : IsInTutorial ? "menu_quit_tutorial" : "menu_quit", listener);

    /// <summary>Whether something may still be saved while the game closes, which must not take for ever. Nobody waits for a dead disk twice.</summary>
    public static bool HasTimeToSave() =>
        Disk.Answers(IOPath.Combine(GameDatabase.Folder, ".work", "answer.new"), warning is null ? MillisecondsForKeptFiles : MillisecondsOfMoment);

    // Whoever closes the window again while he is being warned means it.
    private static void Warn(CancelEventArgs closing)
    {
        if (warning is { IsDestroyed: false } || !leaving.IsCompleted || TryCatchUp(MillisecondsOfMoment)) return;
        closing.Cancel = true;
        leaving = LeaveOrWarn();
        AsyncErrorHandling.WrapErrors(leaving);
    }

    private static async Task LeaveOrWarn()
    {
        using (new BusyScreens("online_services_communicating"))
        {
            if (await ForgivingDatabase.Instance.WaitUntilSaved() && TryWriteKeptFiles())
            {
                EngineLoop.Quit();
                return;
            }
        }
        warning = new YesNoConfirmDialog(Question, "menu_no", "menu_yes", () => warning?.Destroy(), () => EngineLoop.Quit());
        warning.DontDestroyOnLoad();
        _ = warning.Show();
    }

    // Achievements and best results may lie on another disk than the saves. Nobody misses preferences: they tell which voice comes next and the like,
    // and who hangs up a photo reads when it won't stay.
    private static bool TryCatchUp(int milliseconds = MillisecondsForKeptFiles) =>
        ForgivingDatabase.Instance.TryCatchUp() & TryWriteKeptFiles(milliseconds);

    private static bool TryWriteKeptFiles(int milliseconds = MillisecondsForKeptFiles) =>
        KeptFile.TryWriteAll(milliseconds, static file => file != Preferences.File);

    // He may have made room on the disk since the question.
    private static void SaveTheRest() => ForgivingDatabase.Instance.TryCatchUp();
}
