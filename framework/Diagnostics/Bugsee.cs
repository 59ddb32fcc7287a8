using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Lets the player say what went wrong. The words go into a report in the data folder.</summary>
public static class Bugsee
{
    static Bugsee() => ShutDown.Add(() => Presenter = null);

    /// <summary>
    /// Shows the feedback form until it is closed. Its argument writes a text into a report and returns the report's
    /// folder, or null on failure. The game's screens provide it.
    /// </summary>
    public static Func<Func<string, string?>, Task>? Presenter { get; set; }

    public static Task ShowFeedbackUI() =>
        (Presenter ?? throw new InvalidOperationException("The feedback form has no presenter yet.")).Invoke(text =>
            Bug.Report("Feedback", text, Bug.Severity.Info)
        );
}
