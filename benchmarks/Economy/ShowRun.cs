using System;
using EngineLayer;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>A plain freestyle run, judged as in an event: the arena's line, a donut at its end, and round again.</summary>
internal sealed class ShowRun(Truck record, TrackSpawn start, DriverTraitInfo traits) : TricksMultiplier.IListener, IDisposable
{
    private const float DonutSeconds = 5f, SecondsToTheStart = 5f, LongestLap = 70f;
    private const float NearTheEnd = 12f, Tolerance = 10f; // metres

    private float endsAt;

    public VehicleTruck Truck { get; } = TestTrucks.Make(record, start.Spawn.Position, start.Spawn.EulerAngles.Y);

    /// <returns>The points.</returns>
    public int Perform(float seconds)
    {
        int points = 0;
        for (endsAt = Clock.Time + seconds; Clock.Time < endsAt;) points += Lap();
        return points;
    }

    public void Dispose() => EngineObject.Destroy(Truck.SceneObject);

    void TricksMultiplier.IListener.Updated(int score, Trick trick) { }
    void TricksMultiplier.IListener.Started(int score, Trick trick, int multiplier) { }
    void TricksMultiplier.IListener.BeginSucceeded(float fadeTime) { }
    void TricksMultiplier.IListener.Succeeded(int total) { }
    void TricksMultiplier.IListener.Failed() { }

    private int Lap()
    {
        var tricks = new TricksMultiplier(Truck, this);
        var tracker = new TrackProgressTracker(Truck.Placement, start.Track, Tolerance, ignoreY: true);
        var driver = new AIVehicleController(Truck, record, start.Track, tracker, traits) { IsEnabled = true };
        Pass(LongestLap, () => tracker.CurrentProgress > start.Track.Path.Length - NearTheEnd);
        driver.Destroy();
        tracker.Destroy();

        Truck.Hold(throttle: 1f, steering: 1f);
        Pass(DonutSeconds);
        tricks.End();
        tricks.Destroy();

        Truck.Hold(handbrake: 1f);
        Truck.RespawnFlat(start.Spawn.Position, start.Spawn.Forward);
        Pass(SecondsToTheStart);
        return tricks.Total;
    }

    private void Pass(float seconds, Func<bool>? until = null)
    {
        for (float end = MathF.Min(Clock.Time + seconds, endsAt); Clock.Time < end && until?.Invoke() != true;) EngineLoop.Frame(Clock.StepLength);
    }
}
