using System;
using EngineLayer;

/// <summary>Thins out work that need not be done in every frame.</summary>
public class UpdatesPerSecond(Func<bool> enabled, int updatesPerSecond)
{
    private readonly float updateDelta = 1f / updatesPerSecond;
    private float currentDelta;

    /// <summary>To be asked once a frame: whether the work is due. After a pause it is due at once.</summary>
    public bool Update()
    {
        currentDelta += Clock.Delta;
        if (!enabled() || currentDelta < updateDelta) return false;
        currentDelta = 0f;
        return true;
    }
}
