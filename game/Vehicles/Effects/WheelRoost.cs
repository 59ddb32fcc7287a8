using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The earth that a tyre tears out, carries up its back and throws along its spin: high out of mud, low off firm
/// ground. A hard landing throws up a crown of it.
/// </summary>
internal sealed class WheelRoost(Wheel wheel, ThrownEarth earth)
{
    private const float LumpsPerMetre = 36f; // of tread that tears
    private const float MostLumps = 110f,
        MostInMud = 130f; // a second
    private const float ThrownPerFall = 14f,
        MostThrown = 80f; // by a landing, for each metre a second that it is harder than the softest
    private const float LongestFlight = 1.3f; // seconds
    private const float LeastFall = 2f,
        SlowestThrow = 8f,
        FastestThrow = 12f; // metres a second
    private const float Carried = 0.92f; // the share of the truck's own speed that the air leaves the lumps
    private const float FenderHeight = 1.35f,
        Overhang = 2f; // over the hub and behind it, in radii of the tyre

    private readonly SeededRandom random = new(100 + (int)wheel.wheelPos);
    private float due;

    private bool IsFront => wheel.wheelPos <= WheelPos.FRONT_RIGHT;

    /// <summary>Must be called once a frame.</summary>
    public void TearOut(in WheelGround ground)
    {
        if (ground.Crumbles <= 0f)
            return;
        float tread = WheelGround.TreadSpeed(wheel);
        float lumps = MathF.Min(
            (ground.Torn + tread * ground.Softness * 0.6f) * LumpsPerMetre,
            Numbers.Lerp(MostLumps, MostInMud, ground.Softness)
        );
        due += lumps * ground.Crumbles * earth.Share * Clock.Delta;
        for (; due >= 1f; due--)
            Throw(ground, Numbers.Clamp(MathF.Max(tread, wheel.slipVelo), SlowestThrow, FastestThrow));
    }

    /// <summary>
    /// Throws up the earth that a tyre presses out from under itself as it comes down, away from the truck.
    /// </summary>
    /// <param name="fall">Metres a second.</param>
    public void ComeDown(in WheelGround ground, float fall)
    {
        if (fall <= LeastFall || ground.Crumbles <= 0f)
            return;
        Vector3 aside = AwayFromTruck(),
            onwards = wheel.wheelVelo with { Y = 0f };
        for (
            int i = (int)(MathF.Min((fall - LeastFall) * ThrownPerFall, MostThrown) * ground.Crumbles * earth.Share);
            i > 0;
            i--
        )
        {
            var (ahead, beside) = MathF.SinCos(random.Next(-0.55f, 0.55f) * MathF.PI);
            Vector3 outwards = aside * beside + wheel.hubForward * ahead;
            Vector3 place =
                wheel.modelPosition - Vector3.UnitY * (wheel.wheelRadius * 0.9f) + outwards * (wheel.width * 0.6f);
            float up = random.Next(0.25f, 0.42f + 0.5f * ahead * ahead); // beside the truck it stays below the doors
            Vector3 thrown = (outwards * random.Next(0.35f, 0.8f) + Vector3.UnitY * up) * MathF.Min(fall, 9f);
            earth.Throw(ground, place, onwards * 0.6f + thrown, random.Next(0.8f, LongestFlight));
        }
    }

    private void Throw(in WheelGround ground, float speed)
    {
        Vector3 back = -wheel.signedHubForward,
            aside = AwayFromTruck();
        // How far round the tyre it sticks: wet earth goes up with the tread, and dry earth lets go sooner.
        float round = random.Next(0.7f, Numbers.Lerp(1.25f, 1.35f, ground.Softness)),
            across = random.Next(-0.45f, 0.5f);
        var (up, down) = MathF.SinCos(round);
        Vector3 place =
            wheel.modelPosition
            + (back * up - Vector3.UnitY * down) * wheel.wheelRadius
            + aside * (wheel.width * across);
        Vector3 thrown =
            (back * down + Vector3.UnitY * up + aside * random.Next(0f, 0.45f)) * (speed * random.Next(0.45f, 1.05f));
        float seconds = random.Next(0.8f, LongestFlight);
        // The outer half of a tyre stands clear of the body, but nothing may fly in front of the doors either.
        if (across < 0f || IsFront)
            seconds = MathF.Min(
                seconds,
                UntilFender(place.Y - wheel.modelPosition.Y, up * wheel.wheelRadius, thrown.Y, speed * down)
            );
        earth.Throw(
            ground,
            place - wheel.wheelVelo * (random.NextFloat() * Clock.Delta),
            wheel.wheelVelo * Carried + thrown,
            seconds
        );
    }

    private Vector3 AwayFromTruck()
    {
        Vector3 right = wheel.hubRight;
        return Vector3.Dot(right, wheel.modelPosition - wheel.body.Placement.Position) < 0f ? -right : right;
    }

    /// <summary>Seconds until something thrown up behind the wheel meets the fender or the floor above it.</summary>
    private float UntilFender(float height, float behind, float rise, float backwards)
    {
        const float Fall = 9.81f;
        float way = wheel.wheelRadius * FenderHeight - height,
            rest = rise * rise - 2f * Fall * way;
        if (rise <= 0f || rest < 0f)
            return float.PositiveInfinity; // it never gets so high
        float seconds = (rise - MathF.Sqrt(rest)) / Fall;
        return IsFront || behind + backwards * seconds < wheel.wheelRadius * Overhang
            ? seconds
            : float.PositiveInfinity;
    }
}
