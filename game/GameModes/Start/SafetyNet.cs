using System;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Helps when a mode fails to load or to open, which would leave the player with an empty window.</summary>
public static class SafetyNet
{
    static SafetyNet() => ShutDown.Add(() => MendContent = null);

    /// <summary>Rebuilds damaged content, and returns false when there was none. The workshop provides it.</summary>
    public static Func<Task<bool>>? MendContent { get; set; }

    /// <summary>Activates the safety net until the program ends.</summary>
    internal static void Spread()
    {
        GameModeMachine.SwitchFailed -= Catch;
        GameModeMachine.SwitchFailed += Catch;
    }

    private static void Catch(IGameMode mode, Exception failure) =>
        AsyncErrorHandling.WrapErrors(
            failure is StorageInUseException ? TellAndLeave("game_runs_already") : Help(mode, failure)
        );

    private static async Task Help(IGameMode mode, Exception failure)
    {
        if (MendContent is not null && await MendContent())
        {
            // Neither the mode nor the saves were at fault.
            GameModeMachine.Load(mode is GameModeStartGame ? new GameModeStartGame() : new GameModeGaragePicker());
            return;
        }
        if (EngineLoop.IsQuitting)
            return;
        if (mode is GameModeStartGame)
        {
            // Damaged saves have been dealt with by now. Their folder may be read-only, or a link to a disk that is
            // away.
            if (GameDatabase.IsFullDisk(failure))
                await TellAndLeave(GameDatabase.NoRoom);
            else if (Disk.IsFailure(failure))
            {
                var reason = new LanguageKey("folder_unusable", Folders.Saves); // without a disk, only the rights to make its folder seem to be missing
                await TellAndLeave(Directory.Exists(Folders.Saves) ? GameDatabase.ReasonOf(failure, reason) : reason);
            }
            else
                FatalErrorManager.ReportError(failure.Message);
            return;
        }
        if (mode is GameModeGaragePicker or GameModeGarageBase)
        {
            // There is no other place to go, and most likely the saves hold something that the garage can't show.
            await GameDatabase.ReplaceSaves(failure);
            return;
        }
        Bug.Report(failure, Bug.Severity.Error);
        var popup = new ErrorPopup(new LanguageKey("popup_mode_failed"));
        popup.DontDestroyOnLoad();
        _ = popup.Show();
        GameModeMachine.Load(new GameModeGaragePicker());
    }

    private static async Task TellAndLeave(LanguageKey reason)
    {
        var popup = new AwaitablePopup(reason, "menu_exit");
        _ = popup.Show();
        await popup;
        EngineLoop.Quit();
    }
}
