using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Phases;
using FOZ.Tests;

namespace FOZ.UnitTests;

/// <summary>A few seconds of driving in the level that is loaded, by pedals and steering alone.</summary>
/// <param name="Speed">The speed at which the truck arrives at the start, in metres a second.</param>
/// <param name="Drive">Works the controls in each physics step; it is told the seconds since the start.</param>
internal sealed record Stunt(Pose Start, float Speed, float Seconds, Action<VehicleTruck, float> Drive)
{
    /// <summary>Drives straight on at the speed of the start.</summary>
    public Stunt(Pose start, float speed, float seconds)
        : this(start, speed, seconds, (truck, _) => Cruise(truck, start.Heading, speed)) { }

    public static void Cruise(VehicleTruck truck, float heading, float speed) =>
        truck.Hold(
            Numbers.Clamp01(speed - truck.Speed + 0.3f),
            truck.GetOnGround()
                ? Numbers.Clamp(
                    Numbers.DeltaAngle(JUXFramework.FollowMaths.YawOf(truck.GetForward()), heading) / 25f,
                    -1f,
                    1f
                )
                : 0f
        );

    public (ComboLog Log, int Score) Perform(Truck record, int framesPerSecond = 60)
    {
        var truck = TestTrucks.Make(
            record,
            Event.FindClosestTerrainLocation(new Vector3(Start.Place.X, 0f, Start.Place.Y)),
            Start.Heading
        );
        var log = new ComboLog();
        var driver = truck.SceneObject.AddComponent<Driver>();
        driver.Stunt = this;
        driver.Combo = new TricksMultiplier(truck, log);
        while (driver.Enabled)
            EngineLoop.Frame(1.0 / framesPerSecond);
        truck.Destroy();
        return (log, driver.Combo.Total);
    }

    [CallOrder(-1)]
    private sealed class Driver : Component
    {
        private const int SettlingSteps = 60; // a truck that has just been put down can't score

        public Stunt Stunt = null!;
        public TricksMultiplier Combo = null!;

        private int steps = -SettlingSteps;

        protected override void OnStep()
        {
            var truck = GetComponent<VehicleTruck>()!;
            float time = steps * Clock.StepLength;
            if (steps++ == 0)
                truck.SetRolling(Stunt.Speed);
            if (time < 0f)
                truck.Hold(handbrake: 1f);
            else if (time < Stunt.Seconds)
                Stunt.Drive(truck, time);
            else
            {
                Combo.End();
                Combo.Destroy();
                Enabled = false;
            }
        }
    }
}
