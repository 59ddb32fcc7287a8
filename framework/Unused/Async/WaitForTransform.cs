using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Does something to an object in every frame for a while. The steps are per frame, whatever its length.
/// </summary>
public abstract class WaitForTransform(float time) : WaitObject
{
    private readonly float startTime = Clock.Time;
    private int lastFrameUpdate;

    public override bool keepWaiting
    {
        get
        {
            if (lastFrameUpdate != Clock.FrameCount)
            {
                lastFrameUpdate = Clock.FrameCount;
                Update();
            }
            return Clock.Time < startTime + time;
        }
    }

    protected virtual void Update() { }
}
