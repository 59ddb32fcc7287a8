using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Steps all routines in the order they were started.</summary>
internal static class RoutineRunner
{
    private static readonly List<Routine> running = [];
    private static readonly List<Routine> atEndOfFrame = [];

    public static void Add(Routine routine) => running.Add(routine);

    public static void AwaitEndOfFrame(Routine routine) => atEndOfFrame.Add(routine);

    public static void StepFrame()
    {
        int count = running.Count,
            kept = 0;
        for (int i = 0; i < count; i++)
            running[i].StepFrame();
        for (int i = 0; i < running.Count; i++)
            if (!running[i].HasEnded)
                running[kept++] = running[i];
        running.RemoveRange(kept, running.Count - kept);
    }

    public static void StepEndOfFrame()
    {
        int count = atEndOfFrame.Count; // a routine that yields the same wait again is meant for the next frame
        for (int i = 0; i < count; i++)
            atEndOfFrame[i].StepEndOfFrame();
        atEndOfFrame.RemoveRange(0, count);
    }

    public static void Reset()
    {
        running.Clear();
        atEndOfFrame.Clear();
    }
}
