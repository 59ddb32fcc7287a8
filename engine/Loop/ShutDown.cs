using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// The shut-down list: puts static state back whenever the engine stops, so that the next start finds nothing of the last run.
/// A class that has such state enters the list once, from its static constructor:
/// <code>static Timescale() => ShutDown.Add(sources.Clear);</code>
/// </summary>
public static class ShutDown
{
    private static readonly List<Action> steps = [];

    /// <summary>From any thread. The step stays on the list for good.</summary>
    public static void Add(Action step)
    {
        lock (steps) steps.Add(step);
    }

    /// <summary>After the scenes have gone and while the rest of the engine still stands; the last one entered goes first.</summary>
    internal static void Run()
    {
        Action[] all;
        lock (steps) all = [.. steps];
        for (int i = all.Length - 1; i >= 0; i--)
        {
            try { all[i](); }
            catch (Exception exception) { EngineLog.Exception(exception); }
        }
    }
}
