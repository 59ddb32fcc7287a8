/*
 * Waits by comparing the engine's frame counter with a stored start.
 */
using EngineLayer;

namespace JUXFramework;

public class WaitForFrames : WaitObject
{
    private int startFrames;
    private int frames;

    public WaitForFrames(int frames) => Reinitialize(frames);

    /// <summary>
    /// Begun in frame 100 with 3, it holds through 102.
    /// </summary>
    public override bool keepWaiting => Clock.FrameCount < startFrames + frames;

    /// <summary>Starts counting again from this frame.</summary>
    public void Reinitialize(int frames) => (startFrames, this.frames) = (Clock.FrameCount, frames);
}
