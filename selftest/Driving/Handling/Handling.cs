using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>
/// How a truck drives, in figures. Each is a <see cref="Trial"/> of its own, driven with the controls that a player
/// has. Speeds are in metres a second, angles in degrees; where a truck fails, the figure is NaN.
/// </summary>
public static class Handling
{
    private const float QuarterMile = 402f,
        Hundred = 100f / 3.6f;

    public readonly record struct Sprint(
        float Seconds,
        float SecondsToFifty,
        float SecondsToHundred,
        float EndSpeed,
        int UnusedGears,
        float HighestPitch
    );

    public readonly record struct Donut(
        float YawRate,
        float Slide,
        float Radius,
        float SteepestYawRise,
        float SecondsToCatch
    );

    public readonly record struct Jump(
        float Length,
        float Seconds,
        float LandingPitch,
        float SpeedGained,
        float SecondsToSettle
    );

    /// <summary>Drives a quarter of a mile from a standstill, with the throttle on the floor.</summary>
    public static Sprint QuarterMileOf(Truck truck)
    {
        using var trial = new Trial(truck);
        float toFifty = float.NaN,
            toHundred = float.NaN,
            pitch = 0f;
        int gear = 0;
        bool arrives = trial.Drive(
            60f,
            () =>
            {
                trial.Truck.Hold(throttle: 1f);
                if (float.IsNaN(toFifty) && trial.Speed >= Hundred / 2f)
                    toFifty = trial.Seconds;
                if (float.IsNaN(toHundred) && trial.Speed >= Hundred)
                    toHundred = trial.Seconds;
                pitch = MathF.Max(pitch, trial.Pitch);
                gear = Math.Max(gear, trial.Truck.CurrentGear);
            },
            () => trial.Position.Z >= QuarterMile
        );
        float seconds = trial.Seconds - (trial.Position.Z - QuarterMile) / trial.Speed;
        return new Sprint(
            arrives ? seconds : float.NaN,
            toFifty,
            toHundred,
            trial.Speed,
            truck.Gearbox!.Info.GearRatios.Length - 1 - gear,
            pitch
        );
    }

    public static float ReverseSpeed(Truck truck)
    {
        using var trial = new Trial(truck);
        trial.Drive(5f, () => trial.Truck.Hold(brake: 1f));
        return -trial.Truck.Speed;
    }

    public static float StoppingDistance(Truck truck, float speed)
    {
        using var trial = Rolling(truck, speed);
        float from = trial.Position.Z;
        return trial.Drive(10f, () => trial.Truck.Hold(brake: 1f), () => trial.Speed < 0.5f) && trial.IsUpright
            ? trial.Position.Z - from
            : float.NaN;
    }

    /// <summary>
    /// How far a truck that was steered to the right turns to the left when it is braked and steered that way.
    /// </summary>
    public static float TurnUnderBraking(Truck truck)
    {
        using var trial = Rolling(truck, 18f);
        trial.Drive(0.4f, () => trial.HoldSpeed(18f, steering: 0.5f));
        float turned = 0f;
        trial.Drive(
            4f,
            () =>
            {
                trial.Truck.Hold(steering: -0.9f, brake: 1f);
                turned -= trial.YawRate * Clock.StepLength;
            },
            () => trial.Speed < 3f
        );
        return turned;
    }

    /// <summary>
    /// The tightest circle that it holds at a speed, with the steering short of the lock at which the tail lets go.
    /// </summary>
    public static float TurningRadius(Truck truck, float speed, float steering = 0.9f)
    {
        using var trial = Rolling(truck, speed);
        float way = 0f,
            turned = 0f;
        trial.Drive(2f, () => trial.HoldSpeed(speed, steering * MathF.Min(trial.Seconds * 2f, 1f)));
        bool tips = trial.Drive(
            3f,
            () =>
            {
                trial.HoldSpeed(speed, steering);
                (way, turned) = (way + trial.Speed, turned + trial.YawRate * Numbers.DegreesToRadians);
            },
            () => !trial.IsUpright
        );
        return tips ? float.NaN : way / turned;
    }

    /// <summary>Holds full lock for eight seconds, then lets go of the steering.</summary>
    public static Donut DonutOf(Truck truck, float throttle)
    {
        using var trial = Rolling(truck, 8f);
        float steepest = 0f,
            earlier = 0f,
            yawRate = 0f,
            slide = 0f,
            speed = 0f;
        const int Samples = 32;
        for (int i = 0; i < Samples; i++)
        {
            if (trial.Drive(0.25f, () => trial.Truck.Hold(throttle, steering: 1f), () => !trial.IsUpright))
                return new Donut(float.NaN, float.NaN, float.NaN, float.NaN, float.NaN);
            if (i >= 3)
                steepest = MathF.Max(steepest, (trial.YawRate - earlier) / 0.25f);
            earlier = trial.YawRate;
            if (i >= Samples / 2)
            {
                yawRate += trial.YawRate;
                slide += trial.Slide;
                speed += trial.Speed;
            }
        }
        bool isCaught = trial.Drive(
            5f,
            () => trial.Truck.Hold(throttle * 0.5f),
            () => trial.Slide < 5f && MathF.Abs(trial.YawRate) < 15f
        );
        return new Donut(
            yawRate / (Samples / 2),
            slide / (Samples / 2),
            speed / (yawRate * Numbers.DegreesToRadians),
            steepest,
            isCaught && trial.IsUpright ? trial.Seconds : float.NaN
        );
    }

    /// <summary>
    /// How far the tail swings out when the handbrake is pulled in a bend, and the speed that is left then.
    /// </summary>
    public static (float Slide, float Speed) HandbrakeTurn(Truck truck)
    {
        using var trial = Rolling(truck, 15f);
        trial.Drive(0.5f, () => trial.HoldSpeed(15f, steering: 0.7f));
        trial.Drive(1f, () => trial.Truck.Hold(steering: 0.7f, handbrake: 1f));
        return (trial.IsUpright ? trial.Slide : float.NaN, trial.Speed);
    }

    /// <summary>The longest that the front wheels stay up, for a driver who eases off as the nose rises.</summary>
    /// <param name="bumpHeight">The height of a hump that it meets after a few lengths; 0 for level ground.</param>
    public static float WheelieSeconds(Truck truck, float bumpHeight)
    {
        using var trial = new Trial(truck);
        if (bumpHeight > 0f)
            trial.AddRamp([new(8f, -0.01f), new(10f, bumpHeight), new(10.6f, bumpHeight), new(11f, -0.01f)]);
        float longest = 0f,
            seconds = 0f;
        trial.Drive(10f, () =>
        {
            float soon = trial.Pitch - trial.Truck.GetRelativeAngularVelocity().X * Numbers.RadiansToDegrees * 0.3f;
            trial.Truck.Hold(Numbers.InverseLerp(55f, 35f, soon));
            seconds =
                trial.Truck.AllFrontWheelAirbourne && trial.Truck.Placement.Up.Y > 0f ? seconds + Clock.StepLength : 0f;
            longest = MathF.Max(longest, seconds);
        });
        return trial.IsUpright ? longest : float.NaN;
    }

    /// <summary>Whether it turns over backwards once off a ramp that curves up to a steep lip, and drives on.</summary>
    public static bool LandsBackflip(Truck truck, float speed)
    {
        Vector2[] ramp =
        [
            new(0f, 0f),
            new(3.5f, 0.45f),
            new(5f, 1f),
            new(6.2f, 1.7f),
            new(7.1f, 2.5f),
            new(7.9f, 3.5f),
            new(8.6f, 5f),
            new(15.7f, 0f),
        ];
        using var trial = Rolling(truck, speed);
        trial.AddRamp(ramp.Select(point => point + Vector2.UnitX * (trial.Position.Z + 3f)));
        float pitched = 0f;
        trial.Drive(4.5f, () =>
        {
            trial.Truck.Hold(pitched < 300f ? 1f : 0f);
            pitched -= trial.Truck.GetRelativeAngularVelocity().X * Numbers.RadiansToDegrees * Clock.StepLength;
        });
        return trial.IsUpright && MathF.Abs(pitched - 360f) < 60f;
    }

    /// <summary>Jumps off a ramp two metres high onto level ground, with the throttle held.</summary>
    public static Jump JumpOf(Truck truck, float speed, float lipDegrees = 25f)
    {
        using var trial = Rolling(truck, speed);
        Vector2[] ramp =
        [
            .. Kicker(trial.Position.Z + 6f, 2f / (1f - MathF.Cos(lipDegrees * Numbers.DegreesToRadians)), lipDegrees),
        ];
        trial.AddRamp(ramp);
        float lip = ramp[^2].X;
        trial.Drive(5f, () => trial.HoldSpeed(speed), () => trial.Position.Z > lip && !trial.Truck.AnyWheelGrounded);
        trial.Drive(5f, () => trial.Truck.Hold(throttle: 1f), () => trial.Truck.AnyWheelGrounded);
        var (length, seconds, pitch, before) = (trial.Position.Z - lip, trial.Seconds, trial.Pitch, trial.Speed);
        float fastest = 0f,
            restless = 0f;
        trial.Drive(4f, () =>
        {
            trial.Truck.Hold();
            fastest = MathF.Max(fastest, trial.Speed);
            if (MathF.Abs(trial.Truck.rigidbody.Velocity.Y) > 0.4f)
                restless = trial.Seconds;
        });
        return new Jump(trial.IsUpright ? length : float.NaN, seconds, pitch, fastest - before, restless);
    }

    /// <summary>The time from walking pace until all four wheels are over the car.</summary>
    public static float SecondsOverScrapCar(Truck truck, float height, float sideDegrees)
    {
        using var trial = Rolling(truck, 1.5f);
        float car = trial.Position.Z + 3f;
        trial.AddScrapCar(car, height, sideDegrees);
        return trial.Drive(
            12f,
            () => trial.Truck.Hold(Numbers.Clamp01(4f - trial.Speed)),
            () => trial.Position.Z > car + 6f
        )
            ? trial.Seconds
            : float.NaN;
    }

    /// <summary>
    /// The highest speed in a pond 1.3 m deep, and how much of a full coat of mud has washed off by then.
    /// </summary>
    public static (float Speed, float Washed) InPond(Truck truck)
    {
        using var trial = new Trial(truck);
        trial.AddPond(4f, 150f, 1.3f);
        trial.Truck.UnderCarriageMud = 1f;
        trial.Drive(8f, () => trial.Truck.Hold(throttle: 1f));
        return (trial.Speed, 1f - trial.Truck.UnderCarriageMud);
    }

    /// <summary>The mean speed over 60 m of deep mud, and how much of it sticks to the underside.</summary>
    public static (float Speed, float Stuck) InMud(Truck truck)
    {
        using var trial = new Trial(truck);
        trial.AddMud(4f, 80);
        trial.Drive(10f, () => trial.Truck.Hold(throttle: 1f), () => trial.Position.Z > 15f);
        bool isThrough = trial.Drive(
            30f,
            () =>
                trial.Truck.Hold(
                    1f,
                    Numbers.Clamp(-trial.Position.X * 0.1f - trial.Truck.Placement.Forward.X * 2f, -0.9f, 0.9f)
                ),
            () => trial.Position.Z > 75f
        );
        return (isThrough ? 60f / trial.Seconds : float.NaN, trial.Truck.UnderCarriageMud);
    }

    private static Trial Rolling(Truck truck, float speed)
    {
        var trial = new Trial(truck);
        trial.Truck.SetRolling(speed);
        trial.Drive(0.5f, () => trial.HoldSpeed(speed));
        return trial;
    }

    // An arc from the ground up to the lip, and a sheer back.
    private static IEnumerable<Vector2> Kicker(float z, float radius, float lipDegrees)
    {
        const int Pieces = 16;
        Vector2[] arc =
        [
            .. Enumerable
                .Range(0, Pieces + 1)
                .Select(i => MathF.SinCos(lipDegrees * Numbers.DegreesToRadians * i / Pieces))
                .Select(turn => new Vector2(z + radius * turn.Sin, radius * (1f - turn.Cos))),
        ];
        return [.. arc, new Vector2(arc[^1].X + 0.5f, 0f)];
    }
}
