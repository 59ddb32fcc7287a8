namespace EngineLayer;

/// <summary>Waits a number of seconds from the moment it is made or yielded.</summary>
public sealed class WaitSeconds : WaitObject
{
    private double end;

    internal WaitSeconds(float seconds, bool isRealTime)
    {
        Duration = seconds;
        IsRealTime = isRealTime;
        Begin();
    }

    public float Duration { get; }
    public bool IsRealTime { get; }

    public override bool keepWaiting => Now < end - 1e-6; // a whole number of frames ends on time, not one frame late

    private double Now => IsRealTime ? Clock.ExactUnscaledTime : Clock.ExactTime;

    internal override void Begin() => end = Now + Duration;
}
