using System.Collections.Generic;

namespace EngineLayer;

/// <summary>The objects that wait for their removal.</summary>
internal static class Removals
{
    private static readonly List<EngineObject> marked = [];
    private static readonly List<(EngineObject Target, double Time)> later = [];

    public static void Mark(EngineObject target)
    {
        marked.Add(target);
        target.Mark();
    }

    public static void MarkAfter(EngineObject target, float seconds) => later.Add((target, Clock.ExactTime + seconds));

    public static void RemoveNow(EngineObject target)
    {
        if (!target.IsMarked)
            target.Mark();
        target.Remove();
    }

    /// <summary>Marks the objects whose time has come; runs when a frame begins.</summary>
    public static void MarkDue()
    {
        int kept = 0;
        for (int i = 0; i < later.Count; i++)
        {
            var entry = later[i];
            if (entry.Time > Clock.ExactTime)
                later[kept++] = entry;
            else
                EngineObject.Destroy(entry.Target);
        }
        later.RemoveRange(kept, later.Count - kept);
    }

    /// <summary>
    /// Removes everything that has been marked, and whatever that marks in turn. Returns false if there was nothing.
    /// </summary>
    public static bool RemoveMarked()
    {
        if (marked.Count == 0)
            return false;
        for (int i = 0; i < marked.Count; i++)
            if (!marked[i].IsRemoved)
                marked[i].Remove();
        marked.Clear();
        return true;
    }

    public static void Reset()
    {
        RemoveMarked();
        later.Clear();
    }
}
