using System.Diagnostics;

namespace JUXFramework.Analytics;

/// <summary>Times the load of a mode, from its making.</summary>
public sealed class AnalyticLoadContext(Analytics analytics, IGameMode mode)
{
    private readonly long start = Stopwatch.GetTimestamp();

    public void FinishLoading() =>
        analytics.Raise(new Loaded { ["gameMode"] = mode.GetType().Name, ["seconds"] = Stopwatch.GetElapsedTime(start).TotalSeconds });

    private sealed class Loaded() : Analytic("game_mode_loaded");
}
