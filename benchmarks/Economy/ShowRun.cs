/*
 * Puts a truck at a track's spawn, lets a KeyboardPlayer drive it for a given time and returns the
 * trick points it made. The constructor leaves truck and player in the scene, so the caller
 * performs and then disposes. The listener methods are empty because Perform reads the total from
 * the multiplier itself.
 */
using System;
using EngineLayer;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>A freestyle run by keys, judged as in an event.</summary>
internal sealed class ShowRun : TricksMultiplier.IListener, IDisposable
{
    private readonly VehicleKeyboardController controls;
    private readonly KeyboardPlayer player;

    public ShowRun(Truck record, TrackSpawn start, KeyboardPlayer.Manner manner)
    {
        Truck = TestTrucks.Make(record, start.Spawn.Position, start.Spawn.EulerAngles.Y);
        // Two seconds pass before controls and player exist, so no keys drive the truck in that
        // time.
        EngineLoop.Advance(2f);
        controls = new VehicleKeyboardController(true, Truck);
        player = Truck.SceneObject.AddComponent<KeyboardPlayer>();
        (player.Line, player.Style) = (start.Track, manner);
    }

    public VehicleTruck Truck { get; }

    /// <returns>The points.</returns>
    public int Perform(float seconds)
    {
        var tricks = new TricksMultiplier(Truck, this);
        // Each turn advances one physics step, so a run can outlast the wanted time by less than a
        // step.
        for (float end = Clock.Time + seconds; Clock.Time < end;) EngineLoop.Frame(Clock.StepLength);
        tricks.End();
        tricks.Destroy();
        return tricks.Total;
    }

    public void Dispose()
    {
        player.Enabled = false;
        controls.Destroy();
        EngineObject.Destroy(Truck.SceneObject);
    }

    void TricksMultiplier.IListener.Updated(int score, Trick trick) { }
    void TricksMultiplier.IListener.Started(int score, Trick trick, int multiplier) { }
    void TricksMultiplier.IListener.BeginSucceeded(float fadeTime) { }
    void TricksMultiplier.IListener.Succeeded(int total) { }
    void TricksMultiplier.IListener.Failed() { }
}
