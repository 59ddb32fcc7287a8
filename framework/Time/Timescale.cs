/*
 * Keeps a set of open requests and recomputes the engine's time scale when one is added or
 * removed. Set returns a source that stays in force until it is disposed, directly or through
 * Cancel. StartupValue has to run before the first Set, or it would note a scale already changed.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework.ThreadSafe;

namespace JUXFramework;

/// <summary>Lets several parts of the game slow time down or stop it. The slowest wins.</summary>
public static class Timescale
{
    private static readonly HashSet<TimescaleSource> sources = [];
    private static float startupValue = 1f;

    static Timescale() =>
        ShutDown.Add(() =>
        {
            sources.Clear();
            startupValue = 1f;
        });

    /// <summary>Start-up step: notes the time scale to go back to.</summary>
    public static void StartupValue() => startupValue = Clock.TimeScale;

    public static ITimescaleSource Set(float timescale)
    {
        var source = new TimescaleSource(timescale);
        sources.Add(source);
        UpdateTimeScale();
        return source;
    }

    public static void Cancel(ITimescaleSource source) => source.Dispose();

    /// <summary>
    /// With 0.5 and 0 open the scale is 0; once 0 is withdrawn it is 0.5.
    /// </summary>
    private static void UpdateTimeScale() =>
        _ = ZorvThread.Invoke(() =>
            Clock.TimeScale = sources.Count == 0 ? startupValue : sources.Min(source => source.Timescale)
        );

    private sealed class TimescaleSource(float timescale) : ITimescaleSource
    {
        public float Timescale => timescale;

        public void Dispose()
        {
            // Removal succeeds only once, so a second Dispose changes nothing.
            if (sources.Remove(this))
                UpdateTimeScale();
        }
    }
}
