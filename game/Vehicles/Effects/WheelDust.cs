using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What a wheel does to firm ground: it smokes, and tears out clouds and clods, where it spins or slides; a ring flies where it comes down.</summary>
public sealed class WheelDust : Component
{
    private const float DustPerSlip = 4f, ClodsPerSlip = 9f; // particles for each metre of slip
    private const float LeastSlip = 2f, LeastFall = 2f, PuffsPerFall = 2.5f; // metres a second
    private const int MostPuffs = 18;

    // Every puff begins white, and solid but for this.
    private static readonly KeyCurve thinSmoke = KeyCurve.Straight((0f, 0f), (0.1f, 0.2f), (0.4f, 0.13f), (1f, 0f));

    private Wheel wheel = null!;
    private ParticleEmitter dust = null!, clods = null!;
    private float fall; // speed at which it comes down, while it is in the air

    /// <summary>Nothing is thrown up from the bottom of a pond.</summary>
    public PushCollider? WaterFeeler { get; set; }

    /// <summary>Dust for a wheel; it takes the colour of the ground.</summary>
    public static WheelDust AddTo(Wheel wheel) => wheel.SceneObject.AddComponent<WheelDust>();

    protected override void OnCreated()
    {
        wheel = GetComponent<Wheel>()!;
        dust = Make("Particles/Dust", 180);
        dust.Color = new ParticleColorRange(Color.White.WithAlpha(0.4f), Color.White.WithAlpha(0.22f));
        clods = Make("Particles/Mud", 120);
        clods.Size = new ParticleRange(0.03f, 0.11f);
        wheel.skidSmoke = Make("Particles/Smoke", 40);
        (wheel.skidSmoke.Lifetime, wheel.skidSmoke.Size) = (new ParticleRange(0.7f, 1.3f), new ParticleRange(1.4f, 2.8f));
        wheel.skidSmoke.Drag = 2.5f; // it stays behind where it was made
        wheel.skidSmoke.AlphaOverLife = thinSmoke;
    }

    protected override void OnLateFrame()
    {
        bool throws = wheel.onGroundDown && !wheel.broken && WaterFeeler is not { InWater: true } && wheel.CurrentSurface.hitData.viscosity > 0.5f;
        wheel.isSkidSmoke = throws;
        float slip = throws ? MathF.Max(0f, wheel.slipVelo - LeastSlip) : 0f;
        dust.Rate = slip * DustPerSlip;
        clods.Rate = slip * ClodsPerSlip;
        Vector3 foot = wheel.modelPosition - Vector3.UnitY * wheel.wheelRadius * 0.8f;
        dust.Placement.Position = foot;
        clods.Placement.Position = foot - Vectors.Normalise(wheel.hubForward) * (wheel.wheelRadius * 0.5f);
        // Clods fly where the tread throws them: up and back.
        clods.Placement.Rotation = Rotations.Look(Vector3.UnitY - wheel.hubForward * Numbers.Sign(wheel.angularVelocity));
        if (throws && wheel.CurrentSurface.surface is { } surface && surface.Exists())
        {
            Color ground = surface.GetColorAt(foot);
            dust.Tint = WheelEffectsController.DustOf(ground);
            clods.Tint = Color.Lerp(ground, Color.White, 0.5f);
        }

        if (!wheel.onGroundDown) fall = -wheel.wheelVelo.Y;
        else if (fall > 0f)
        {
            if (fall > LeastFall && throws) ComeDown(foot);
            fall = 0f;
        }
    }

    // The tyre presses the air out from under itself, and the dust with it.
    private void ComeDown(Vector3 foot)
    {
        int puffs = Math.Min((int)(fall * PuffsPerFall), MostPuffs);
        Vector3 onwards = wheel.wheelVelo with { Y = 0f } * 0.35f;
        for (int i = 0; i < puffs; i++)
        {
            var (z, x) = MathF.SinCos(MathF.Tau * i / puffs);
            var outwards = new Vector3(x, 0f, z);
            dust.Emit(new ParticleStart
            {
                Position = foot + outwards * (wheel.width * 0.5f),
                Velocity = onwards + outwards * MathF.Min(fall, 6f) + Vector3.UnitY * Numbers.Random.Next(0.4f, 2f),
            });
        }
        clods.Emit(puffs);
    }

    private ParticleEmitter Make(string template, int maximum)
    {
        var emitter = TemplateStore.Make(template, Placement).GetComponent<ParticleEmitter>()!;
        (emitter.Rate, emitter.Maximum) = (0f, maximum);
        return emitter;
    }
}
