using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>Particles that things in a level keep, switched off, for the game to copy when they are hit.</summary>
internal static class LevelEffects
{
    private static readonly KeyCurve spread = KeyCurve.Straight((0f, 0.5f), (1f, 3.4f)),
        thinOut = KeyCurve.Straight((0f, 0f), (0.08f, 1f), (0.5f, 0.55f), (1f, 0f));
    private static readonly KeyCurve lateFade = KeyCurve.Straight((0f, 1f), (0.7f, 1f), (1f, 0f));

    private const float BeforeEarth = 9f; // metres that water counts as nearer than it is, so that it is drawn over earth thrown up on the bank

    public const float SmokeLasts = 11f; // seconds

    /// <summary>
    /// Makes smoke, slow and large as it looks from the arena: two dozen clouds are enough for a whole chimney.
    /// </summary>
    /// <param name="carrier">The thing that the smoke rises from, if that moves.</param>
    public static ParticleEmitter Smoke(LevelPlan.Plume plume, Placement? carrier = null)
    {
        var thing = new SceneObject("Smoke");
        if (carrier is not null)
            thing.Placement.SetParent(carrier);
        thing.Placement.LocalPosition = plume.Position;
        var smoke = TemplateStore.Make("Particles/Smoke", thing.Placement).GetComponent<ParticleEmitter>()!;
        smoke.Rate = 2.2f;
        smoke.Maximum = 26;
        smoke.Lifetime = new ParticleRange(SmokeLasts * 0.8f, SmokeLasts);
        smoke.Speed = new ParticleRange(0.1f, 0.4f);
        smoke.Size = new ParticleRange(plume.Width * 1.4f, plume.Width * 2.1f);
        smoke.Color = new ParticleColorRange(plume.Color, (plume.Color * 0.85f).WithAlpha(plume.Color.a * 0.7f));
        (smoke.SizeOverLife, smoke.AlphaOverLife) = (spread, thinOut);
        smoke.Gravity = 0f;
        smoke.Drag = 0.2f;
        smoke.Drift = new Vector3(1.1f, 1f, 0.8f) * (0.6f + plume.Width * 0.28f);
        return smoke;
    }

    /// <summary>Adds the midges that dance over a pond on warm evenings.</summary>
    public static void Midges(SceneObject pond, Vector3 size)
    {
        var midges = TemplateStore.Make("Particles/Mud", pond.Placement).GetComponent<ParticleEmitter>()!;
        midges.Placement.LocalPosition = Vector3.UnitY * 1.4f;
        midges.Rate = 16f;
        midges.Maximum = 60;
        midges.Lifetime = new ParticleRange(2.5f, 4f);
        midges.Shape = ParticleShape.Box;
        midges.ShapeScale = new Vector3(size.X * 0.5f, 1.2f, size.Z * 0.5f);
        midges.Size = new ParticleRange(0.02f, 0.045f);
        midges.Speed = new ParticleRange(0.2f, 0.9f);
        midges.Gravity = 0f;
        midges.Color = new ParticleColorRange(Color.Hex(0x2A2620), Color.Hex(0x4A4434));
    }

    /// <summary>The wave in front of and beside a truck. The truck sets its drift and its size.</summary>
    public static ParticleEmitter Splash(SceneObject owner, Soil soil)
    {
        var wave = Keep(owner, "Particles/Dust");
        wave.Rate = 28f;
        wave.Maximum = 20;
        wave.Color = FoamOf(soil);
        wave.Material = LevelMaterials.Of(LevelMaterials.Splash);
        wave.AlphaOverLife = lateFade;
        wave.Lifetime = new ParticleRange(0.3f, 0.55f);
        wave.Size = new ParticleRange(0.7f, 1.3f);
        wave.Speed = new ParticleRange(0.5f, 2f);
        (wave.Gravity, wave.InheritedVelocity) = (-0.3f, 0.3f); // it stays below the windows
        wave.Lead = BeforeEarth;
        wave.DriftOverLife = KeyCurve.Straight((0f, 1f), (1f, 0.4f));
        return wave;
    }

    /// <summary>The water that one tyre throws up: mist, and drops that rain down behind it.</summary>
    public static ParticleEmitter Spray(SceneObject owner, Soil soil)
    {
        var mist = Keep(owner, "Particles/Spray");
        mist.Rate = 24f;
        mist.Maximum = 24;
        mist.Color = FoamOf(soil);
        mist.Size = new ParticleRange(0.8f, 1.5f);
        mist.Material = LevelMaterials.Of(LevelMaterials.Splash);
        mist.AlphaOverLife = lateFade;
        mist.Lead = BeforeEarth;
        mist.Gravity = 1f;
        mist.Drag = 0.6f;
        mist.Stretch = 0.07f;
        mist.Lifetime = new ParticleRange(0.55f, 0.9f);
        mist.Speed = new ParticleRange(3f, 7.5f);
        var drops = mist.Placement.Children[0].GetComponent<ParticleEmitter>()!;
        drops.Color = FoamOf(soil);
        drops.Rate = 200f;
        drops.Maximum = 200;
        drops.Size = new ParticleRange(0.02f, 0.05f);
        drops.PlaysOnStart = false;
        mist.Placement.LocalRotation = Rotations.Euler(-90f, 0f, 0f);
        mist.Shape = ParticleShape.Box;
        mist.ShapeScale = new Vector3(1.5f, 1.2f, 0.1f);
        mist.InheritedVelocity = 0.6f;
        drops.InheritedVelocity = 0.6f;
        return mist;
    }

    /// <summary>A puff of dust and a shower of splinters.</summary>
    /// <param name="force">The strength of the effect: 1 for something that bursts.</param>
    public static ParticleEmitter Smash(SceneObject owner, float force)
    {
        var dust = Keep(owner, "Particles/Dust");
        Burst(dust, 14, new ParticleRange(1f, 5f * force + 1f));
        dust.Color = new ParticleColorRange(Color.Hex(0xD8C7AA, 0.45f), Color.Hex(0xEDE3CE, 0.25f));

        var splinters = TemplateStore.Make("Particles/Mud", dust.Placement).GetComponent<ParticleEmitter>()!;
        Burst(splinters, 90, new ParticleRange(3f, 11f * force + 3f));
        splinters.Material = LevelMaterials.Of(LevelMaterials.Splinters);
        splinters.Size = new ParticleRange(0.06f, 0.26f);
        splinters.Color = new ParticleColorRange(Color.Hex(0x9A7B55), Color.Hex(0xF0E8D6));
        return dust;

        void Burst(ParticleEmitter emitter, int most, ParticleRange speed)
        {
            emitter.Rate = 0f;
            emitter.IsLooping = false;
            emitter.Bursts = [new ParticleBurst(0f, (int)(most * force))];
            emitter.Speed = speed;
            emitter.ShapeScale = new Vector3(2f * force);
            emitter.InheritedVelocity = 0f;
        }
    }

    private static ParticleColorRange FoamOf(Soil soil) =>
        new(
            Color.Lerp(soil.Foam, soil.DeepWater, 0.2f).WithAlpha(0.85f),
            Color.Lerp(soil.Foam, Color.White, 0.3f).WithAlpha(0.75f)
        );

    private static ParticleEmitter Keep(SceneObject owner, string template)
    {
        var effect = TemplateStore.Make(template, owner.Placement);
        effect.SetActive(false);
        return effect.GetComponent<ParticleEmitter>()!;
    }
}
