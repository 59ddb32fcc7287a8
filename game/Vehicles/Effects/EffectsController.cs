/*
 * Turns engine speed, torque and throttle into smoke, plumes, flames and movement of the engine's
 * parts. The constructor puts one effect of each kind on each outlet, and Set then drives them
 * once a frame. OnGearChanged only notes the step between gears, which the next Set hands to the
 * animations and clears. With a blocked exhaust, Set skips the pipes but still moves the parts.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows the engine at work: smoke and fire from its pipes, and the parts on top that move with it.</summary>
public class EffectsController
{
    private const float IdleSmokeRate = 10f,
        FullSmokeRate = 100f; // particles a second, from each pipe
    private const float FlameRevs = 0.99f;
    /// <summary>
    /// Flames need gear number 4 or higher.
    /// </summary>
    private const int LastGearWithoutFlames = 3;

    private readonly IEngineAnimated[] animations;
    private readonly float minRPM,
        maxRPM,
        minTorque,
        maxTorque;
    private readonly bool exhaustBlocked;
    private readonly ExhaustParticleEntity[] exhaustSmoke,
        exhaustPlume;
    private readonly ParticleEntity[] exhaustFlames;
    private readonly IAudio audio;
    /// <summary>
    /// The gear is 0 until the first OnGearChanged; gearDelta holds the last change that Set has
    /// not yet passed on.
    /// </summary>
    private int currentGear,
        gearDelta;
    private float lastThrottle;

    /// <param name="engineWearLevel">A worn engine smokes black.</param>
    /// <param name="exhaustBlocked">Whether the pipes end under a panel, and so show nothing.</param>
    public EffectsController(
        float minRPM,
        float maxRPM,
        float minTorque,
        float maxTorque,
        float engineWearLevel,
        IAudio audio,
        bool exhaustBlocked,
        ExhaustEntity exhaustEntity,
        BlockInfo blockInfo,
        int lod,
        IEngineAnimated?[] animations
    )
    {
        (this.minRPM, this.maxRPM) = (minRPM, maxRPM);
        (this.minTorque, this.maxTorque) = (minTorque, maxTorque);
        this.audio = audio;
        this.exhaustBlocked = exhaustBlocked;
        // OfType also drops the nulls, so callers may pass parts that the truck lacks.
        this.animations = [.. animations.OfType<IEngineAnimated>()];

        exhaustSmoke = AtEachOutlet(ExhaustParticleEntity.Create, blockInfo.ExhaustSmokePrefab);
        exhaustFlames = AtEachOutlet(ParticleEntity.Create, blockInfo.ExhaustFlamePrefab);
        exhaustPlume = AtEachOutlet(ExhaustParticleEntity.Create, blockInfo.ExhaustPlumePrefab);
        // The smoke stays at zero until Set raises it, and so for good if the exhaust is blocked.
        foreach (ExhaustParticleEntity smoke in exhaustSmoke)
            smoke.SetEmission(0f);
        foreach (ExhaustParticleEntity plume in exhaustPlume)
            plume.EnableEmission(true);
        // The flames are left out, as wear tints only smoke and plume.
        foreach (ExhaustParticleEntity tinted in exhaustSmoke.Concat(exhaustPlume))
            tinted.SetWear(engineWearLevel);

        // Makes one effect per outlet, from the template for the level of detail, and sits it at
        // the outlet's origin.
        T[] AtEachOutlet<T>(Func<string, T?> create, string template)
            where T : ParticleEntity => Array.ConvertAll(exhaustEntity.ParticlePoints, outlet =>
            {
                T effect = create(Lod.GetPrefabName(lod, template))!;
                effect.ParentAndZero(outlet);
                return effect;
            });
    }

    /// <summary>Must be called once a frame.</summary>
    public void Set(float rpm, float torque, float throttle)
    {
        // With a range of 1000 to 7000, 6950 rpm gives 5950 / 6000, or about 0.992, just enough
        // for flames.
        float revs = Numbers.InverseLerp(minRPM, maxRPM, rpm),
            load = Numbers.InverseLerp(minTorque, maxTorque, torque);
        if (!exhaustBlocked)
        {
            // The plume starts only in the frame in which the throttle leaves zero; holding it
            // does not start the plume again, and releasing it stops it.
            if (throttle > 0f && lastThrottle == 0f)
                PlaySmokePlume();
            else if (throttle == 0f)
                StopPlumeSmoke();
            if (revs > FlameRevs && currentGear > LastGearWithoutFlames)
                PlayFlames();
            // From 10 particles a second at the lowest revs to 100 at the highest; half way gives
            // 55.
            foreach (ExhaustParticleEntity smoke in exhaustSmoke)
                smoke.SetEmission(Numbers.Lerp(IdleSmokeRate, FullSmokeRate, revs));
        }

        // Must follow the comparison above, and is kept even with a blocked exhaust.
        lastThrottle = throttle;
        foreach (IEngineAnimated animation in animations)
            animation.SetEngineInfo(revs, load, gearDelta);
        // The animations thus see a gear change in one frame only.
        gearDelta = 0;
    }

    /// <summary>
    /// The right side is worked out before either field is set, so the step uses the old gear: from
    /// 4 to 3 gives -1.
    /// </summary>
    public void OnGearChanged(int newGear) => (gearDelta, currentGear) = (newGear - currentGear, newGear);

    public void PlaySmokePlume()
    {
        foreach (ExhaustParticleEntity plume in exhaustPlume)
            plume.Play();
    }

    public void StopPlumeSmoke()
    {
        foreach (ExhaustParticleEntity plume in exhaustPlume)
            plume.Stop();
    }

    public void PlayFlames()
    {
        // Tested here as well, because others may call this without going through Set.
        if (exhaustBlocked)
            return;
        foreach (ParticleEntity flame in exhaustFlames)
            flame.Play(withChildren: true);
    }

    /// <summary>Plays the sound of a backfire. The exhaust must have an outlet.</summary>
    public void PlayBackfire() => audio.PlayOneShotAtLocation("backfire", exhaustFlames[0].transform.Position);

    /// <summary>Takes its effects off the pipes, which may outlive it.</summary>
    public void Destroy()
    {
        // The effects hang on the outlets, so they would stay there if only this object were
        // dropped.
        foreach (ParticleEntity effect in exhaustFlames.Concat(exhaustSmoke).Concat(exhaustPlume))
            effect.SafeDestroy();
    }
}
