using System.Diagnostics;

namespace JUXFramework.Analytics;

/// <summary>Times how long a mode takes to load, starting when this object is made.</summary>
public sealed class AnalyticLoadContext(Analytics analytics, IGameMode mode)
{
    private readonly long start = Stopwatch.GetTimestamp();

    public void FinishLoading() =>
        analytics.Raise(
            new Loaded
            {
                ["gameMode"] = mode.GetType().Name,
                ["seconds"] = Stopwatch.GetElapsedTime(start).TotalSeconds,
            }
        );

    private sealed class Loaded() : Analytic("game_mode_loaded");
}
