using EngineLayer;

namespace JUXFramework;

/// <summary>Tells code that runs every frame when an interval has passed.</summary>
/// <param name="interval">Seconds of real time.</param>
public class Interval(float interval)
{
    private float timeUpdated = Clock.RealTime;

    /// <summary>True once after each interval; the next one then begins.</summary>
    public bool Tick
    {
        get
        {
            if (Clock.RealTime - timeUpdated <= interval)
                return false;
            timeUpdated = Clock.RealTime;
            return true;
        }
    }
}
