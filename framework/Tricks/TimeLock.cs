using EngineLayer;

namespace JUXFramework;

/// <summary>Opens when a condition has held for longer than the given time.</summary>
public class TimeLock(float time)
{
    private float startTime;

    public bool Update(bool success)
    {
        if (!success)
            startTime = Clock.Time;
        return success && Clock.Time - startTime > time;
    }
}
