using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The dust of firm ground: a wheel smokes, and raises clouds, where it spins or slides; where it comes down hard, a
/// wall of it stands up and hangs in the light.
/// </summary>
internal sealed class WheelDust
{
    private const float PuffsPerMetre = 4f; // of slip
    private const float LeastSlip = 2f,
        LeastFall = 2f,
        PuffsPerFall = 2.5f,
        BillowsPerFall = 1.4f; // metres a second
    private const float PlainShare = 0.4f; // of the dust from torn ground, in the plainest pictures
    private const int MostPuffs = 18,
        MostBillows = 12;

    // Puffs start out white and opaque, and only this curve thins them.
    private static readonly KeyCurve thinSmoke = KeyCurve.Straight((0f, 0f), (0.1f, 0.2f), (0.4f, 0.13f), (1f, 0f));

    private readonly Wheel wheel;
    private readonly ParticleEmitter dust,
        smoke;
    private readonly SeededRandom random;

    public WheelDust(Wheel wheel, Placement home)
    {
        this.wheel = wheel;
        random = new SeededRandom((int)wheel.wheelPos);
        dust = Make("Particles/Dust", 180);
        dust.Color = new ParticleColorRange(Color.White.WithAlpha(0.4f), Color.White.WithAlpha(0.22f));
        smoke = wheel.skidSmoke = Make("Particles/Smoke", 40);
        smoke.Lifetime = new ParticleRange(0.7f, 1.3f);
        smoke.Size = new ParticleRange(1.4f, 2.8f);
        smoke.Drag = 2.5f; // it stays behind where it was made
        smoke.AlphaOverLife = thinSmoke;

        ParticleEmitter Make(string template, int maximum)
        {
            var emitter = TemplateStore.Make(template, home).GetComponent<ParticleEmitter>()!;
            emitter.Rate = 0f;
            emitter.Maximum = maximum;
            return emitter;
        }
    }

    // The plainest pictures are for computers without a graphics card, where every cloud costs time.
    private static bool IsPlain => Quality.ShaderLevel == TyreShade.PlainPictures;

    private Vector3 Foot => wheel.modelPosition - Vector3.UnitY * wheel.wheelRadius * 0.8f;

    /// <summary>Must be called once a frame.</summary>
    public void Raise(in WheelGround ground)
    {
        wheel.isSkidSmoke = ground.IsFirm;
        float torn = IsPlain ? ground.Torn * PlainShare : ground.Torn;
        dust.Rate = ground.IsFirm ? MathF.Max(wheel.slipVelo - LeastSlip, torn) * PuffsPerMetre : 0f;
        dust.Placement.Position = Foot;
        if (ground is { IsFirm: true, Colour: { } colour })
            dust.Tint = smoke.Tint = WheelGround.DustOf(colour);
    }

    /// <summary>Raises a ring of dust, as a tyre that comes down presses out the air below it.</summary>
    /// <param name="fall">Metres a second.</param>
    public void ComeDown(in WheelGround ground, float fall)
    {
        if (fall <= LeastFall || !ground.IsFirm)
            return;
        int puffs = Math.Min((int)(fall * PuffsPerFall), MostPuffs);
        Vector3 onwards = wheel.wheelVelo with { Y = 0f } * 0.35f;
        for (int i = 0; i < puffs; i++)
        {
            var (z, x) = MathF.SinCos(MathF.Tau * i / puffs);
            var outwards = new Vector3(x, 0f, z);
            dust.Emit(
                new ParticleStart
                {
                    Position = Foot + outwards * (wheel.width * 0.5f),
                    Velocity = onwards + outwards * MathF.Min(fall, 6f) + Vector3.UnitY * random.Next(0.4f, 2f),
                }
            );
        }
        if (!IsPlain)
            StandUp(onwards, fall);
    }

    // After the ring a wall of dust, which goes on with the truck for a moment and then hangs in the light.
    private void StandUp(Vector3 onwards, float fall)
    {
        for (int i = Math.Min((int)((fall - LeastFall) * BillowsPerFall), MostBillows); i > 0; i--)
        {
            var (z, x) = MathF.SinCos(random.Next(0f, MathF.Tau));
            var outwards = new Vector3(x, 0f, z);
            dust.Emit(
                new ParticleStart
                {
                    Position = Foot + outwards * wheel.width,
                    Velocity =
                        onwards * random.Next(1f, 2.4f)
                        + outwards * (fall * random.Next(0.3f, 0.9f))
                        + Vector3.UnitY * random.Next(0.5f, 3f),
                    Size = random.Next(0.25f, 0.45f) * MathF.Min(fall, 9f) + 0.8f,
                    Lifetime = random.Next(2.5f, 4.5f),
                    Color = Color.White.WithAlpha(random.Next(0.16f, 0.3f)), // the truck shows through
                }
            );
        }
    }
}
