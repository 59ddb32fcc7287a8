using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Handles an error after which the game can't go on: writes a report, and tells the player where it is.
/// </summary>
public static class FatalErrorManager
{
    private static IScreen? screen;

    static FatalErrorManager() => ShutDown.Add(() => (screen, Presenter) = (null, null));

    public interface IScreen
    {
        void SetProgress(float progress);
    }

    /// <summary>
    /// Shows the error's code and the folder of the report, if there is one. The game's screens provide it.
    /// </summary>
    public static Func<string, string?, IScreen>? Presenter { get; set; }

    /// <summary>Only the first error is shown: the others usually follow from it.</summary>
    public static void ReportError(string code)
    {
        EngineLog.Error($"Fatal error: {code}");
        string? folder = Bug.Report($"Fatal error {code}", System.Environment.StackTrace, Bug.Severity.Error);
        if (!DebugSession.IsActive)
            screen ??= Presenter?.Invoke(code, folder);
    }

    /// <summary>Shows how far an upload of the report has come, from 0 to 1.</summary>
    public static void SetProgress(float value) => screen?.SetProgress(value);
}
