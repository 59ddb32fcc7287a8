using System.Collections.Generic;

namespace FOZ;

/// <summary>Follows a truck along a mud course as the spectators do, and notices when it drives round a gate.</summary>
internal sealed class GateWatch(IEnumerable<MudBoggingGate> gates)
{
    private readonly List<MudBoggingGate> expected = [.. gates];
    private bool hasHope = true; // a driver who misses several gates in a row disappoints only once

    /// <param name="progress">The furthest that the truck has come, in metres along the course.</param>
    /// <returns>Whether it has just left a gate so far behind that this can't count any more.</returns>
    public bool IsDisappointed(float progress)
    {
        bool isMissed = false;
        for (int i = expected.Count - 1; i >= 0; i--)
        {
            MudBoggingGate gate = expected[i];
            if (gate.IsOpen && progress < gate.DistanceAlongPath + GatePassTrick.MAX_OFFTRACK_DIST)
                continue;
            isMissed |= gate.IsOpen;
            hasHope |= !gate.IsOpen;
            expected.RemoveAt(i);
        }
        if (!isMissed || !hasHope)
            return false;
        hasHope = false;
        return true;
    }
}
