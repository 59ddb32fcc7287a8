/*
 * Binds six of the game's statistics to one truck and hands out their totals as Deeds. It also
 * serves as their input source, reading the accelerator straight from the truck's controls.
 * Dispose ends the count, so Sum has to be read before it.
 */
using System;
using FOZ.Stats;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// Counts the deeds of one run as the game does. Frames must be as long as physics steps, or presses are missed.
/// </summary>
internal sealed class DeedCounter : Stat.IInputController, IDisposable
{
    private readonly VehicleTruck truck;
    private readonly LevelController level = new(new NoAudio());
    private readonly TrackedStatistics statistics;
    private bool isAccelerating,
        wasAccelerating;

    public DeedCounter(VehicleTruck truck)
    {
        this.truck = truck;
        // Sum asks for these by type, so a change to this list has to be made there too.
        Stat[] all =
        [
            new DistanceTravelled(truck, level, this),
            new AirTime(truck, level, this),
            new TimeInMud(truck, level, this),
            new TimeInWater(truck, level, this),
            new Acceleration(truck, level, this),
            new CaravansSmashed(truck, level, this),
        ];
        statistics = new TrackedStatistics(
            truck,
            Array.ConvertAll(all, stat => new TrackedStatistics.StatBind(stat, null))
        )
        {
            Enabled = true,
        };
    }

    public Deeds Sum =>
        new(
            statistics.GetStatTotal<DistanceTravelled>(),
            statistics.GetStatTotal<AirTime>(),
            statistics.GetStatTotal<TimeInMud>(),
            statistics.GetStatTotal<TimeInWater>(),
            statistics.GetStatTotal<Acceleration>(),
            statistics.GetStatTotal<CaravansSmashed>()
        );

    public void Dispose()
    {
        statistics.Destroy();
        level.Destroy();
    }

    // Asked once a frame.
    bool Stat.IInputController.GetDidAccelerate()
    {
        (wasAccelerating, isAccelerating) = (isAccelerating, truck.Controls.Accelerator > 0f);
        // True only on the step from released to pressed: readings of 0, 0.5, 0.5 give false,
        // true, false. Each call moves the stored state on, so a second one in the same frame
        // would miss the press.
        return isAccelerating && !wasAccelerating;
    }

    bool Stat.IInputController.GetDidBrake() => false;

    bool Stat.IInputController.GetDidReset() => false;
}
