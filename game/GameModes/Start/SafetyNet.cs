using System;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Catches the player when a mode fails to load or to open, which would leave him before an empty window.</summary>
internal static class SafetyNet
{
    /// <summary>From now to the end of the run.</summary>
    public static void Spread()
    {
        GameModeMachine.SwitchFailed -= Catch;
        GameModeMachine.SwitchFailed += Catch;
    }

    private static void Catch(IGameMode mode, Exception failure)
    {
        if (failure is StorageInUseException)
        {
            AsyncErrorHandling.WrapErrors(LeaveToOtherCopy());
            return;
        }
        if (mode is GameModeStartGame)
        {
            FatalErrorManager.ReportError(failure.Message);
            return;
        }
        if (mode is GameModeGaragePicker or GameModeGarageBase)
        {
            // There is no other place to go, and most likely the saves hold something that the garage can't show.
            AsyncErrorHandling.WrapErrors(GameDatabase.ReplaceSaves(failure));
            return;
        }
        Bug.Report(failure, Bug.Severity.Error);
        var popup = new ErrorPopup(new LanguageKey("popup_mode_failed"));
        popup.DontDestroyOnLoad();
        popup.Show();
        GameModeMachine.Load(new GameModeGaragePicker());
    }

    private static async Task LeaveToOtherCopy()
    {
        var popup = new AwaitablePopup("game_runs_already", "menu_exit");
        _ = popup.Show();
        await popup;
        EngineLoop.Quit();
    }
}
