using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The dust of firm ground: a wheel smokes, and raises clouds, where it spins or slides; where it comes down hard, a wall of it stands up and
/// hangs in the light.
/// </summary>
public sealed class WheelDust : Component
{
    private const float DustPerSlip = 4f, ClodsPerSlip = 9f; // particles for each metre of slip
    private const float LeastSlip = 2f, LeastFall = 2f, PuffsPerFall = 2.5f, BillowsPerFall = 1.4f; // metres a second
    private const int MostPuffs = 18, MostBillows = 12;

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
        bool isPlain = Quality.ShaderLevel == TyreShade.PlainPictures; // elsewhere earth flies from a WheelRoost
        bool throws = wheel.onGroundDown && !wheel.broken && WaterFeeler is not { InWater: true } && wheel.CurrentSurface.hitData.viscosity > 0.5f;
        wheel.isSkidSmoke = throws;
        float slip = throws ? MathF.Max(0f, wheel.slipVelo - LeastSlip) : 0f;
        dust.Rate = (isPlain || !throws ? slip : MathF.Max(slip, WheelRoost.TornBy(wheel))) * DustPerSlip;
        clods.Rate = isPlain ? slip * ClodsPerSlip : 0f;
        Vector3 foot = wheel.modelPosition - Vector3.UnitY * wheel.wheelRadius * 0.8f;
        dust.Placement.Position = foot;
        clods.Placement.Position = foot - Vectors.Normalise(wheel.hubForward) * (wheel.wheelRadius * 0.5f);
        // Clods fly where the tread throws them: up and back.
        clods.Placement.Rotation = Rotations.Look(Vector3.UnitY - wheel.hubForward * Numbers.Sign(wheel.angularVelocity));
        if (throws && wheel.CurrentSurface.surface is { } surface && surface.Exists())
        {
            Color ground = surface.GetColorAt(foot);
            dust.Tint = wheel.skidSmoke!.Tint = WheelEffectsController.DustOf(ground);
            clods.Tint = Color.Lerp(ground, Color.White, 0.5f);
        }

        if (!wheel.onGroundDown) fall = -wheel.wheelVelo.Y;
        else if (fall > 0f)
        {
            if (fall > LeastFall && throws) ComeDown(foot, isPlain);
            fall = 0f;
        }
    }

    // The tyre presses the air out from under itself, and the dust with it.
    private void ComeDown(Vector3 foot, bool isPlain)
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
        if (isPlain) clods.Emit(puffs);
        else StandUp(foot, onwards);
    }

    // After the ring a wall of dust, which goes on with the truck for a moment and then hangs in the light.
    private void StandUp(Vector3 foot, Vector3 onwards)
    {
        var random = Numbers.Random;
        for (int i = Math.Min((int)((fall - LeastFall) * BillowsPerFall), MostBillows); i > 0; i--)
        {
            var (z, x) = MathF.SinCos(random.Next(0f, MathF.Tau));
            var outwards = new Vector3(x, 0f, z);
            dust.Emit(new ParticleStart
            {
                Position = foot + outwards * wheel.width,
                Velocity = onwards * random.Next(1f, 2.4f) + outwards * (fall * random.Next(0.3f, 0.9f)) + Vector3.UnitY * random.Next(0.5f, 3f),
                Size = random.Next(0.25f, 0.45f) * MathF.Min(fall, 9f) + 0.8f,
                Lifetime = random.Next(2.5f, 4.5f),
                Color = Color.White.WithAlpha(random.Next(0.16f, 0.3f)), // the truck shows through
            });
        }
    }

    private ParticleEmitter Make(string template, int maximum)
    {
        var emitter = TemplateStore.Make(template, Placement).GetComponent<ParticleEmitter>()!;
        (emitter.Rate, emitter.Maximum) = (0f, maximum);
        return emitter;
    }
}
