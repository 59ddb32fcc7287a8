using System;

namespace EngineLayer;

/// <summary>The ready-made waits for routines and tasks.</summary>
public static class Wait
{
    /// <summary>The point after drawing in this frame, when the finished picture can be read.</summary>
    public static readonly WaitObject EndOfFrame = new EndOfFrameWait();

    /// <summary>Waits in game time, which stands still in a pause.</summary>
    public static WaitSeconds Seconds(float seconds) => new(seconds, isRealTime: false);

    /// <summary>Waits in real time, which goes on in a pause.</summary>
    public static WaitSeconds RealSeconds(float seconds) => new(seconds, isRealTime: true);

    public static WaitObject Until(Func<bool> condition) => new ConditionWait(condition);

    private sealed class ConditionWait(Func<bool> condition) : WaitObject
    {
        public override bool keepWaiting => !condition();
    }

    // Routines know this object and park themselves; only tasks come through here.
    private sealed class EndOfFrameWait : WaitObject
    {
        public override bool keepWaiting => true;

        internal override void AddContinuation(Action continuation) => MainThread.ResumeAtEndOfFrame(continuation);
    }
}
