using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The clods, spray and dust of a wheel, for each quality of the effects. Rates are those of a wheel at full spin.
/// </summary>
internal static class WheelEffectTemplates
{
    private const float StickingShare = 0.1f; // of the clods: a truck is brown all over after a run, not after a bend

    private static readonly float[] shareByLevel = [1f, 0.5f, 0.15f];

    // The dust takes the colour of the ground, which is opaque, so only this curve makes it thin.
    private static readonly KeyCurve thinHaze = KeyCurve.Straight((0f, 0f), (0.06f, 0.36f), (0.4f, 0.22f), (1f, 0f));

    [StartUpStep]
    internal static void Register()
    {
        for (int level = 0; level < shareByLevel.Length; level++)
        {
            float share = shareByLevel[level];
            TemplateStore.Register(MudWheelEffects.TemplateAt(level), root => Build(root, share));
        }
    }

    private static void Build(SceneObject root, float share)
    {
        var clods = Add(root, "Particles/Mud", 190f * share, height: -0.3f);
        clods.Shape = ParticleShape.Box;
        clods.ShapeScale = new Vector3(1f, 0.7f, 1f);
        clods.Size = new ParticleRange(0.2f, 1f);
        clods.SizeFactor = 0.24f;
        clods.Speed = new ParticleRange(0.5f, 3f);
        clods.Color = Color.Hex(0xD0C8C0);
        clods.Drift = new Vector3(0f, 3.5f, 0f); // the tread lifts them before it lets go
        clods.HitShare = StickingShare;
        clods.SceneObject.AddComponent<MudParticle>();

        var spray = Add(root, "Particles/Smoke", 40f * share, height: -0.7f);
        spray.Shape = ParticleShape.Sphere;
        spray.ShapeScale = new Vector3(0.9f, 0.2f, 0.9f);
        spray.Lifetime = new ParticleRange(0.35f, 0.7f);
        spray.Speed = new ParticleRange(1.5f, 4f);
        spray.Color = new ParticleColorRange(Color.White.WithAlpha(0.6f), Color.White.WithAlpha(0.35f));
        (spray.Gravity, spray.InheritedVelocity) = (0.5f, 0.3f);

        var dust = Add(root, "Particles/Dust", 26f * share, height: -0.55f);
        dust.Size = new ParticleRange(0.13f, 0.22f); // the truck multiplies it by 10 to 30
        dust.AlphaOverLife = thinHaze;
        dust.InheritedVelocity = 0.1f; // it stays on the bank when the truck drives into a pond

        var effects = root.AddComponent<MudWheelEffects>();
        effects.mudParticleChunk = clods.SceneObject.AddComponent<ParticleEntity>();
        effects.mudSpray = spray.SceneObject.AddComponent<ParticleEntity>();
        effects.dust = dust.SceneObject.AddComponent<ParticleEntity>();
    }

    private static ParticleEmitter Add(SceneObject root, string template, float rate, float height)
    {
        var emitter = TemplateStore.Make(template, root.Placement).GetComponent<ParticleEmitter>()!;
        emitter.Placement.LocalPosition = new Vector3(0f, height, 0f);
        emitter.Rate = rate;
        emitter.Maximum = (int)(rate * emitter.Lifetime.Max) + 1;
        return emitter;
    }
}
