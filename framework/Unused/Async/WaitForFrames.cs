using EngineLayer;

namespace JUXFramework;

public class WaitForFrames : WaitObject
{
    private int startFrames;
    private int frames;

    public WaitForFrames(int frames) => Reinitialize(frames);

    public override bool keepWaiting => Clock.FrameCount < startFrames + frames;

    /// <summary>Counts anew from this frame on.</summary>
    public void Reinitialize(int frames) => (startFrames, this.frames) = (Clock.FrameCount, frames);
}
