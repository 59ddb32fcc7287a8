/*
 * Registers the builders of a truck's exhaust, impact and welding effects, so that other code can
 * make them by name. Register runs as a start-up step and stores callbacks; an effect is only
 * built when its callback gets a root object. Each builder puts a ready-made emitter on that root
 * and tunes it, with Once or Burst for effects that end by themselves and Tint for those whose
 * colour follows wear.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The effects from a truck's pipes, and what flies when it is hit or repaired.</summary>
internal static class TruckEffectTemplates
{
    public const string ImpactSparks = "Effects/ImpactSparks",
        ImpactDust = "Effects/ImpactDust";

    // The most particles that an effect of one pipe may have in the air, by level of detail. An engine has up to eight
    // pipes.
    private static readonly int[] mostByLevel = [22, 10, 3];

    [StartUpStep]
    internal static void Register()
    {
        // The index is the level of detail, so level 0 gets 22 particles, level 1 gets 10 and
        // level 2 gets 3. The division for plumes drops the remainder and gives 7, 3 and 1; a
        // limit below 3 would give a plume of none.
        foreach (var (level, most) in mostByLevel.Index())
        {
            TemplateStore.Register(Lod.GetPrefabName(level, "Effects/ExhaustSmoke"), root => Smoke(root, most));
            TemplateStore.Register(Lod.GetPrefabName(level, "Effects/ExhaustPlume"), root => Plume(root, most / 3));
            TemplateStore.Register(Lod.GetPrefabName(level, "Effects/ExhaustFlame"), root => Flame(root, most));
        }

        TemplateStore.Register(ImpactSparks, Sparks);
        TemplateStore.Register(ImpactDust, Dust);
        TemplateStore.Register(VehicleTruck.SPARKTICLE_RESOURCE_PATH, Welding);
    }

    /// <summary>The smoke of the exhaust, which from a good engine is hardly more than hot air.</summary>
    private static void Smoke(SceneObject root, int most)
    {
        ParticleEmitter smoke = ParticleEffects.AddSmoke(root);
        smoke.Lifetime = new(0.25f, 0.5f);
        smoke.Speed = new(2.5f, 4.5f);
        smoke.Size = new(0.22f, 0.45f);
        smoke.Drag = 3f;
        smoke.InheritedVelocity = 0.8f;
        smoke.Maximum = most;
        Tint(root, asNew: Color.Hex(0xC9CED4, 0.05f), wornOut: Color.Hex(0x24221F, 0.22f));
    }

    private static void Plume(SceneObject root, int count)
    {
        // Dividing by the duration makes one run emit about count particles: 7 in 0.3 seconds is a
        // rate of 23.3.
        ParticleEmitter plume = Once(ParticleEffects.AddSmoke(root), seconds: 0.3f, rate: count / 0.3f);
        plume.Lifetime = new(0.7f, 1.3f);
        plume.Speed = new(4f, 7f);
        plume.Size = new(0.5f, 1f);
        plume.Drag = 3f;
        plume.InheritedVelocity = 0.7f;
        // Particles outlive the 0.3 seconds of a run by far, so a second puff soon after the first
        // needs room for both.
        plume.Maximum = 2 * count;
        Tint(root, asNew: Color.Hex(0x8B8A88, 0.16f), wornOut: Color.Hex(0x151413, 0.5f));
    }

    /// <summary>A flame that stays on its pipe at any speed.</summary>
    private static void Flame(SceneObject root, int most)
    {
        // A run emits 0.6 times the limit, about 13 of 22, so the limit does not cut a single run
        // short.
        ParticleEmitter flame = Once(ParticleEffects.AddFlame(root), seconds: 0.1f, rate: 6f * most);
        flame.Lifetime = new(0.08f, 0.17f);
        flame.Speed = new(2.5f, 6f);
        flame.Size = new(0.2f, 0.4f);
        flame.IsWorldSpace = false;
        flame.Gravity = 0f;
        flame.ShapeScale = new Vector3(0.04f);
        flame.Maximum = most;
        root.AddComponent<ParticleEntity>();
    }

    private static void Sparks(SceneObject root)
    {
        ParticleEmitter sparks = Burst(ParticleEffects.AddSparks(root), 70);
        sparks.Speed = new(3f, 11f);
        sparks.InheritedVelocity = 0f;

        ParticleEmitter flakes = Burst(
            TemplateStore.Make("Particles/Flakes", root.Placement).GetComponent<ParticleEmitter>()!,
            18
        );
        flakes.Color = new ParticleColorRange(Color.Hex(0x2A2A2C), Color.Hex(0xA9A7A2));
    }

    private static void Dust(SceneObject root)
    {
        ParticleEmitter dust = Burst(ParticleEffects.AddDust(root), 4);
        dust.Lifetime = new(0.5f, 1.1f);
        dust.Size = new(0.7f, 1.4f);
        (dust.Drag, dust.InheritedVelocity) = (7f, 0f);
    }

    private static void Welding(SceneObject root)
    {
        ParticleEmitter sparks = Once(ParticleEffects.AddSparks(root), seconds: 0.9f, rate: 70f);
        sparks.Speed = new(1.5f, 5f);
        sparks.ShapeScale = new Vector3(0.9f);
        sparks.Bursts = [new ParticleBurst(0f, 25)];
        // Must follow Once, which turns this off. Welding thus starts without a call to play it,
        // unlike the other effects here.
        sparks.PlaysOnStart = true;
        // The longest lifetime is added so that sparks emitted at the very end can still burn out
        // before the root goes.
        EngineObject.DestroyAfter(root, sparks.Duration + sparks.Lifetime.Max);
    }

    /// <summary>Makes an emitter wait until it is played, and then run for some seconds.</summary>
    private static ParticleEmitter Once(ParticleEmitter emitter, float seconds, float rate)
    {
        emitter.Stop();
        (emitter.PlaysOnStart, emitter.IsLooping) = (false, false);
        (emitter.Duration, emitter.Rate) = (seconds, rate);
        return emitter;
    }

    private static ParticleEmitter Burst(ParticleEmitter emitter, int count)
    {
        // With a rate of zero, all particles come from this burst at time 0, and the short
        // duration merely ends the run.
        emitter.Bursts = [new ParticleBurst(0f, count)];
        return Once(emitter, seconds: 0.05f, rate: 0f);
    }

    private static void Tint(SceneObject root, Color asNew, Color wornOut)
    {
        var entity = root.AddComponent<ExhaustParticleEntity>();
        (entity.MinWearColor, entity.MaxWearColor) = (asNew, wornOut);
    }
}
