using System;
using EngineLayer;

/// <summary>Thins out work that need not be done in every frame.</summary>
public class UpdatesPerSecond(Func<bool> enabled, int updatesPerSecond)
{
    private readonly float updateDelta = 1f / updatesPerSecond;
    private float currentDelta;

    /// <summary>Whether the work is due, to be checked once a frame. After a pause it is due at once.</summary>
    public bool Update()
    {
        currentDelta += Clock.Delta;
        if (!enabled() || currentDelta < updateDelta)
            return false;
        currentDelta = 0f;
        return true;
    }
}
