using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What a wheel stands on, read once a frame for all that it throws up. The default is a wheel in the air or in a pond:
/// it throws nothing.
/// </summary>
internal readonly struct WheelGround
{
    private const float LeastSlip = 0.5f; // metres a second
    private const float WeakPush = 2000f,
        FullPush = 15_000f; // newtons between tyre and ground
    private const float Soft = 0.5f; // the viscosity from which on a wheel sinks in instead of raising dust

    private WheelGround(Wheel wheel)
    {
        SurfaceHit ground = wheel.CurrentSurface;
        IsTouched = true;
        IsFirm = ground.hitData.viscosity > Soft;
        Softness = Numbers.Clamp01((1f - ground.hitData.viscosity) * 3f);
        if (!ground.surface.Exists())
            return;
        Colour = ground.surface.GetColorAt(wheel.modelPosition);
        // On what is no ground, such as a crushed car, the wheel still knows the surface that it stood on before.
        if (!ReferenceEquals(ground.collider, ground.rayCastHit.Collider) || ground.surface.crumbles <= 0f)
            return;
        Crumbles = ground.surface.crumbles;
        float tread = TreadSpeed(wheel),
            push = Numbers.InverseLerp(WeakPush, FullPush, MathF.Abs(wheel.Fx));
        Torn = MathF.Max(0f, wheel.slipVelo - LeastSlip) + push * MathF.Min(tread, 2f + tread * 0.35f);
    }

    public bool IsTouched { get; }

    /// <summary>Whether the ground gives dust, which mud doesn't.</summary>
    public bool IsFirm { get; }

    /// <summary>From 0 for a track to 1 for a bog.</summary>
    public float Softness { get; }

    /// <summary>From 0 for what is no earth, such as a deck of steel, to 1 for a field.</summary>
    public float Crumbles { get; }

    /// <summary>
    /// The metres of tread that tear up the ground in a second: those that slip, and a share of those that push the
    /// truck on.
    /// </summary>
    public float Torn { get; }

    /// <summary>The colour of the ground, or null where it is unknown.</summary>
    public Color? Colour { get; }

    public static WheelGround Under(Wheel wheel, PushCollider waterFeeler) =>
        wheel.onGroundDown && !wheel.broken && !waterFeeler.InWater ? new WheelGround(wheel) : default;

    public static float TreadSpeed(Wheel wheel) => MathF.Abs(wheel.angularVelocity) * wheel.wheelRadius;

    /// <summary>The colour of the soil, which is brown below grass.</summary>
    public static Color SoilOf(Color ground)
    {
        float grass = Numbers.InverseLerp(0.96f, 1.15f, ground.g / MathF.Max(ground.r, 0.01f));
        return ground with
        {
            g = Numbers.Lerp(ground.g, ground.r * 0.8f, grass),
            b = Numbers.Lerp(ground.b, ground.r * 0.6f, grass),
        };
    }

    /// <summary>The colour of the dust: dry soil is far lighter and paler in the air than on the ground.</summary>
    public static Color DustOf(Color ground)
    {
        ground = SoilOf(ground);
        float brightest = MathF.Max(MathF.Max(ground.r, ground.b), 0.01f);
        var hue = new Color(ground.r / brightest, ground.g / brightest, ground.b / brightest);
        return Color.Lerp(ground, Color.Lerp(Color.White, hue, 0.55f), 0.68f).WithAlpha(1f);
    }
}
