/*
 * Turns readings of the ground into the emission, direction and colour of each wheel's particles.
 * Update runs on the frame and works out from the recent path of the truck how large the dust
 * should be; ProcessWheel applies that size when it next handles a wheel. ProcessWheel first
 * stores the reading in the wheel's state and updates mud and wetness from it, then takes one of
 * three ways: nothing is emitted in water or in the air, dust rises from firm ground, and clods
 * and spray fly from soft ground. The state of each wheel lasts between calls, and carries over to
 * a controller that replaces this one.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes the four wheels react to the ground: they throw mud on soft ground and raise dust on hard, gather and shed mud
/// and wetness, and pass a share of both on to the underside of the truck.
/// </summary>
public sealed partial class WheelEffectsController
{
    public const float CHUNK_EMIISION_MIN_ANG_VEL = 2f,
        CHUNK_EMIISION_MAX_ANG_VEL = 10f,
        CHUNK_VELOCITY_INHERIT_MODIFIER = 0.125f;
    public const float MUD_SPRAY_MAX_ANG_VEL = 25f,
        DUST_MAX_ANG_VEL = 20f;

    /// <summary>
    /// Dust piles up round a truck that stays in one place: it is largest within <see cref="DUST_AREA_MIN"/> metres,
    /// and smallest beyond <see cref="DUST_AREA_MAX"/>.
    /// </summary>
    public const float DUST_MIN_SIZE = 10f,
        DUST_MAX_SIZE = 30f,
        DUST_AREA_MIN = 5f,
        DUST_AREA_MAX = 25f;

    /// <summary>
    /// Twenty positions, 0.2 seconds apart, cover about the last four seconds of driving.
    /// </summary>
    private const float positionCheckDelay = 0.2f; // seconds
    private const int historyLength = 20;
    private static readonly int SHADER_PROP_MUD_COLOR = Shader.IdOf("_MudColor");

    /// <summary>
    /// The highest emission rates, which the methods below scale by the spin of a wheel.
    /// </summary>
    private readonly float mudChunkMax,
        mudSprayMax,
        dustMaxRate;
    private readonly WheelState[] wheelStates = new WheelState[4];
    private readonly MudWheelEffects[] wheelEffects;
    private readonly IListener listener;
    private readonly Vector3[] positionHistory = new Vector3[historyLength];
    private float dustSize = DUST_MIN_SIZE,
        dustTargetSize = DUST_MIN_SIZE,
        lastPositionCheckTime;
    private int historyIndex;
    private Color previousMudColor;

    /// <summary>The body of the truck. Its mud and wetness go from 0 to 1.</summary>
    public interface IListener
    {
        void IncrementMud(float delta);
        void IncrementWetness(float delta);
        float MudCoverage { get; }
        float Wetness { get; }
    }

    /// <param name="mudCoverageSource">
    /// The controller that this one replaces; the wheels stay as muddy as they were.
    /// </param>
    public WheelEffectsController(
        MudWheelEffects[] mudDeformers,
        bool isKinematic,
        IListener listener,
        WheelEffectsController? mudCoverageSource
    )
    {
        this.listener = listener;
        // Must be set before the loop below, as SetMudCoverage writes to it. It needs an entry for
        // each of the four wheel states.
        wheelEffects = mudDeformers;
        MudWheelEffects first = mudDeformers[0];
        // The first wheel's rates serve for all four, and are read before the loop below turns the
        // emission off.
        mudChunkMax = first.MudParticleChunk.EmissionRateOverTimeConstantMax;
        mudSprayMax = first.MudSpray.EmissionRateOverTimeConstantMax;
        dustMaxRate = first.Dust.EmissionRateOverTimeConstantMax;
        previousMudColor = first.MudParticleChunk.startColor;
        // With maxima of zero, each rate worked out later is zero as well, so a kinematic truck
        // throws up nothing but still gathers mud and wetness.
        if (isKinematic)
            mudChunkMax = mudSprayMax = dustMaxRate = 0f;
        for (int i = 0; i < wheelStates.Length; i++)
        {
            // Without a former controller there is no match, and the wheels start at zero mud and
            // wetness.
            if (mudCoverageSource?.wheelStates[i] is { } former)
                SetMudCoverage(former.MudCoverage, former.Wetness, i);
            StopEmitting(wheelEffects[i]);
            TintMud(wheelEffects[i], previousMudColor);
            wheelEffects[i].ForceUpdateMaterials();
        }
    }

    public void UpdateVisualWheel(int index, Placement visualWheel) =>
        wheelEffects[index].UpdateVisualWheel(visualWheel);

    public void ClearDust()
    {
        for (int i = 0; i < wheelStates.Length; i++)
            StopDust(i);
    }

    public void RemoveWheel(int wheelIndex)
    {
        StopEmitting(wheelEffects[wheelIndex]);
        wheelEffects[wheelIndex].Disable();
    }

    /// <summary>Must be called once a frame, with the position of the truck.</summary>
    public void Update(Vector3 position)
    {
        // Moves by at most one unit a second, so the dust takes 20 seconds to grow from 10 to 30
        // and never jumps when the target does.
        dustSize = Numbers.MoveTowards(dustSize, dustTargetSize, Clock.Delta);
        if (Clock.Time - lastPositionCheckTime < positionCheckDelay)
            return;
        lastPositionCheckTime = Clock.Time;
        positionHistory[historyIndex] = position;
        // Wraps round, so the newest position overwrites the oldest.
        historyIndex = (historyIndex + 1) % historyLength;

        // The box round the recent positions shows how far the truck has roamed, even if it
        // circled back to where it began.
        var roamed = new Bounds(position, Vector3.Zero);
        foreach (Vector3 earlier in positionHistory)
            roamed.Encapsulate(earlier);
        // The limits are given in reverse, so a small area makes large dust: a diagonal of 5 m
        // gives 30, 15 m gives 20 and 25 m gives 10. Height does not count.
        dustTargetSize = Numbers.Lerp(
            DUST_MIN_SIZE,
            DUST_MAX_SIZE,
            Numbers.InverseLerp(DUST_AREA_MAX, DUST_AREA_MIN, roamed.Size.XZ().Length())
        );
    }

    /// <summary>Must be called for each wheel a few times a second, with what its middle ray has found.</summary>
    public void ProcessWheel(
        int rayID,
        bool isHit,
        in SurfaceHit surfaceHit,
        int wheelIndex,
        float steering,
        float angularVelocity,
        float slipVelocity,
        float slipVelocityThreshold,
        bool wheelInMud,
        bool wheelInWater,
        float wheelWaterDepth
    )
    {
        // A reference, not a copy, so that UpdateCoverage finds the new values in the array.
        ref WheelState state = ref wheelStates[wheelIndex];
        state.InWater = wheelInWater;
        state.InMud = wheelInMud;
        state.WaterDepth = wheelWaterDepth;
        float softness = 1f - surfaceHit.hitData.viscosity;
        // Comes before the early returns below, as a wheel in water or in the air also changes its
        // mud and wetness.
        UpdateCoverage(wheelIndex, softness, slipVelocity, angularVelocity);

        MudWheelEffects effects = wheelEffects[wheelIndex];
        if (wheelInWater || !isHit)
        {
            StopEmitting(effects);
            // Only water forgets the dust rate. After a short hop the dust goes on from the rate
            // it had.
            if (wheelInWater)
                state.PrevDustEmissionRate = 0f;
            return;
        }

        Vector3 point = surfaceHit.rayCastHit.Point;
        Color ground = surfaceHit.surface.Exists() ? surfaceHit.surface.GetColorAt(point) : default;
        if (wheelInMud)
        {
            // Compares without alpha, and sets the shader's colour, which is global, only when the
            // ground changes.
            if ((ground.r, ground.g, ground.b) != (previousMudColor.r, previousMudColor.g, previousMudColor.b))
            {
                previousMudColor = ground;
                Shader.Globals.SetColor(SHADER_PROP_MUD_COLOR, ground);
            }
            StopDust(wheelIndex);
            TintMud(effects, ground);
        }
        Color haze = WheelGround.DustOf(ground);
        effects.Dust.startColor = haze;
        effects.Dust.SetMaterialColor(haze, includeChildEmiters: true);
        effects.Dust.SetSizeOverLifeTime(dustSize, dustSize);

        // Softness is zero only at a viscosity of exactly 1; anything less counts as soft and
        // throws clods instead of dust.
        if (softness == 0f)
        {
            RaiseDust(wheelIndex, steering, MathF.Abs(angularVelocity));
            return;
        }
        // In mud the rotation itself counts, so a wheel that rolls without slipping still throws
        // clods.
        float slip = MathF.Abs(wheelInMud ? angularVelocity : slipVelocity);
        if (slip > slipVelocityThreshold)
            ThrowChunks(wheelIndex, steering, angularVelocity);
        else
            effects.MudParticleChunk.SetEmission(0f);
        // Spray sets in before the clods: with a threshold of 5 it starts above 4, and the clods
        // above 5.
        if (slip > slipVelocityThreshold * 0.8f)
            Spray(effects, point, steering, MathF.Abs(angularVelocity));
        else
            effects.MudSpray.SetEmission(0f);
    }

    public void Destroy()
    {
        foreach (var effects in wheelEffects)
            effects.SafeDestroy();
    }

    private void ThrowChunks(int wheelIndex, float steering, float angularVelocity)
    {
        ParticleEntity chunks = wheelEffects[wheelIndex].MudParticleChunk;
        float spin = MathF.Abs(angularVelocity);
        float ahead = wheelIndex < 2 ? -90f : 90f; // the rear axle is the front one turned round
        // The half turn makes the clods change sides when the wheel turns the other way: without
        // steering, a front wheel gives 90 degrees for positive rotation and -90 otherwise.
        chunks.Placement.LocalRotation = Rotations.Euler(
            340f,
            steering + ahead + (angularVelocity > 0f ? 180f : 0f),
            0f
        );
        // A spin of 6 gives (6 - 2) / (10 - 2), half the highest rate.
        chunks.SetEmission(
            mudChunkMax * Numbers.InverseLerp(CHUNK_EMIISION_MIN_ANG_VEL, CHUNK_EMIISION_MAX_ANG_VEL, spin)
        );
        chunks.startSpeed = spin * CHUNK_VELOCITY_INHERIT_MODIFIER;
        chunks.startSize = 1f;
    }

    private void Spray(MudWheelEffects effects, Vector3 ground, float steering, float spin)
    {
        Placement chunks = effects.MudParticleChunk.Placement,
            spray = effects.MudSpray.Placement;
        // The spray stays in line with the clods, but takes its height from the point where the
        // ray met the ground.
        spray.LocalPosition = chunks.LocalPosition with { Y = chunks.InversePoint(ground).Y };
        spray.LocalRotation = Rotations.Euler(0f, steering, 0f);
        effects.MudSpray.SetEmission(mudSprayMax * MathF.Min(spin / MUD_SPRAY_MAX_ANG_VEL, 1f));
    }

    private void RaiseDust(int wheelIndex, float steering, float spin)
    {
        MudWheelEffects effects = wheelEffects[wheelIndex];
        ref float rate = ref wheelStates[wheelIndex].PrevDustEmissionRate;
        // Each call closes half the gap to the target, so dust swells and fades over several
        // calls.
        rate = Numbers.Lerp(rate, dustMaxRate * MathF.Min(spin / DUST_MAX_ANG_VEL, 1f), 0.5f);
        // Halving alone would never reach zero. The cut also means that dust starts from nothing
        // only when its target is at least 1.
        if (rate < 0.5f)
            rate = 0f;
        effects.Dust.Placement.LocalRotation = Rotations.Euler(0f, steering, 0f);
        effects.Dust.SetEmission(rate);
        effects.MudParticleChunk.SetEmission(0f);
        effects.MudSpray.SetEmission(0f);
    }

    /// <summary>
    /// Stops the dust of a wheel at once. At a pond <see cref="ProcessWheel"/> would be too late, and clouds would hang
    /// over the water.
    /// </summary>
    public void StopDust(int wheelIndex)
    {
        wheelEffects[wheelIndex].Dust.SetEmission(0f);
        // Without this the next RaiseDust would blend from the old rate, and the dust would come
        // back at once.
        wheelStates[wheelIndex].PrevDustEmissionRate = 0f;
    }

    /// <summary>
    /// Leaves the remembered dust rate alone; callers that want a fresh start must clear it
    /// themselves.
    /// </summary>
    private static void StopEmitting(MudWheelEffects effects)
    {
        effects.MudParticleChunk.SetEmission(0f);
        effects.MudSpray.SetEmission(0f);
        effects.Dust.SetEmission(0f);
    }

    private static void TintMud(MudWheelEffects effects, Color color)
    {
        effects.MudParticleChunk.SetMaterialColor(color, includeChildEmiters: true);
        effects.MudSpray.SetMaterialColor(color, includeChildEmiters: true);
    }

    private struct WheelState
    {
        public bool InWater,
            InMud;
        public float WaterDepth,
            PrevDustEmissionRate,
            Wetness,
            MudCoverage;
    }
}
