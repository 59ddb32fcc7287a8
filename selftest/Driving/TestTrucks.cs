using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>
/// The three trucks by which the driving is judged, always the same, and methods to put one on the ground.
/// </summary>
public static class TestTrucks
{
    /// <summary>The truck that a new player gets, as worn as most starting trucks are.</summary>
    public static Truck Starter() => StartingTruck(wear: 0.85f);

    /// <summary>A truck from half way through a career.</summary>
    public static Truck Middling() =>
        WithAllPanels(StartingTruck(wear: 0.5f))
            .With<ChassisData>(2)
            .With<BlockData>(4)
            .With<CarburetorData>(2)
            .With<GearboxData>(3)
            .With<AxleFrontData>(2)
            .With<AxleRearData>(2)
            .With<SuspensionFrontData>(2)
            .With<SuspensionRearData>(2)
            .With<TyreFrontData>(14)
            .With<TyreRearData>(14);

    public static Truck Pro() => TruckGenerator.CreateZudeziZovadad();

    /// <summary>Fits a new part by the id of its record.</summary>
    public static Truck With<T>(this Truck truck, int id)
        where T : PartData
    {
        truck.IgnoreCompatibilityChecks = true;
        truck.RemoveAll<T>(includeBound: true);
        truck.Add(DataInfo.ById<T>(id), select: true);
        return truck;
    }

    /// <summary>
    /// Gives a truck the tallest engine that fits at the given end, and the most expensive panels around it.
    /// </summary>
    public static void Tune(this Truck truck, ChassisType engine)
    {
        truck.Chassis!.SetChassisOrientation(engine);
        foreach (
            var kind in (Type[])
                [
                    typeof(BlockData),
                    typeof(CarburetorData),
                    typeof(SuperchargerData),
                    typeof(BlowerData),
                    typeof(ExhaustData),
                    typeof(FrontArchData),
                    typeof(GrillData),
                    typeof(FrontBumperData),
                    typeof(RearBumperData),
                    typeof(CanopyData),
                ]
        )
            if (
                DataInfo.ByType<PartData>(kind).Where(part => part.CompatibleWith(truck)).MaxBy(part => part.Price) is
                { } best
            )
                truck.AddIfNotOwned(best, select: true);
    }

    /// <param name="position">On the ground.</param>
    /// <param name="heading">Degrees, clockwise from z.</param>
    /// <param name="audio">The audio to use; the player's own if null.</param>
    public static async Task<VehicleTruck> Create(
        Truck truck,
        Vector3 position,
        float heading = 0f,
        IAudio? audio = null,
        VehicleOptions options = VehicleOptions.Event
    ) =>
        await VehicleTruck.Create(
            truck,
            QualitySettings.CreateTemp(),
            audio ?? await Context.Current.GetAsync<IAudio>(),
            options,
            position,
            Rotations.Euler(0f, heading, 0f).Rotate(Vector3.UnitZ),
            CancellationToken.None,
            Async.Priority.High
        );

    /// <summary>
    /// Makes a truck for callers that run the frames themselves, without opening the saves. No game time passes, so
    /// every drive begins the same way.
    /// </summary>
    public static VehicleTruck Make(
        Truck truck,
        Vector3 position,
        float heading = 0f,
        VehicleOptions options = VehicleOptions.Event
    )
    {
        EngineLoop.Frame(0.0); // waiting work only continues in the engine's frames after the first one
        var creation = Create(truck, position, heading, new SourcesOnlyAudio(), options);
        while (!creation.IsCompleted)
            EngineLoop.Frame(0.0);
        return creation.GetAwaiter().GetResult();
    }

    /// <summary>Sets all controls at once; those not given are released.</summary>
    public static void Hold(
        this VehicleTruck truck,
        float throttle = 0f,
        float steering = 0f,
        float brake = 0f,
        float handbrake = 0f
    )
    {
        var controls = truck.Controls;
        (controls.Accelerator, controls.Brake) = (throttle, brake);
        (controls.Steering, controls.Handbrake) = (steering, handbrake);
    }

    /// <summary>
    /// Sets a truck in motion as if it had been rolling at the given speed, in metres a second, in the right gear.
    /// </summary>
    public static void SetRolling(this VehicleTruck truck, float speed)
    {
        truck.SetVelocity(truck.Placement.Forward * speed, Vector3.Zero);
        Wheel[] wheels = truck.axles.allWheels;
        foreach (var wheel in wheels)
            wheel.angularVelocity = speed / wheel.radius;
        var drivetrain = truck.GetComponent<Drivetrain>()!;
        drivetrain.differentialSpeed = wheels[0].angularVelocity;
        drivetrain.gear = drivetrain.first;
        while (
            EngineSpeed() > drivetrain.shiftUpRPM * Drivetrain.RPM2angularVelo
            && drivetrain.gear < drivetrain.gearRatios.Length - 1
        )
            drivetrain.gear++;
        drivetrain.engineAngularVelo = EngineSpeed();
        truck.Hold();

        float EngineSpeed() =>
            drivetrain.differentialSpeed
            * wheels[0].ratio
            * drivetrain.gearRatios[drivetrain.gear]
            * drivetrain.diffRatio;
    }

    private static Truck StartingTruck(float wear)
    {
        Truck truck = TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: true)[0];
        foreach (var part in GarageConstants.AllEquipableParts.Select(truck.Equipped).OfType<IWearable>())
            part.Wear = wear;
        return truck;
    }

    // Adds the panels that a starting truck lacks.
    private static Truck WithAllPanels(Truck truck)
    {
        foreach (
            PartData panel in TruckGenerator
                .CreateTestTruck()
                .EquippedParts()
                .OfType<BodyData>()
                .Where(panel => truck.Equipped(panel.GetType()) is null)
        )
        {
            PartData copy = panel.Duplicate();
            if (copy.IsPaintable())
                copy.Paint = truck.Cabin!.Paint;
            truck.Add(copy, select: true);
        }
        return truck;
    }
}
