using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// The shut-down list: resets static state whenever the engine stops, so that the next start finds nothing of the last run.
/// A class that has such state enters the list once, from its static constructor:
/// <code>static Timescale() => ShutDown.Add(sources.Clear);</code>
/// </summary>
public static class ShutDown
{
    private static readonly List<Action> steps = [];

    /// <summary>Adds a step, which stays on the list for good. Safe on any thread.</summary>
    public static void Add(Action step)
    {
        lock (steps)
            steps.Add(step);
    }

    /// <summary>
    /// Runs the steps once the scenes are gone, while the rest of the engine is still there. The last one added runs
    /// first.
    /// </summary>
    internal static void Run()
    {
        Action[] all;
        lock (steps)
            all = [.. steps];
        for (int i = all.Length - 1; i >= 0; i--)
        {
            try
            {
                all[i]();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }
}
