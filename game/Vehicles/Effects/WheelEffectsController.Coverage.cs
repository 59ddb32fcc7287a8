/*
 * Turns how hard a wheel works, and what it stands in, into changes of mud and wetness for that
 * wheel and for the body. UpdateCoverage relies on the wheel's stored water and mud flags, so
 * these must be set before it runs, and picks one of Wash, Soil or Dry. Those three only work out
 * a Change. UpdateCoverage then hands the body's part to the listener, and stores the wheel's part
 * through SetMudCoverage, which also shows it on the wheel.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// How muddy and how wet the tyres and the underside get.
public sealed partial class WheelEffectsController
{
    /// <summary>Water begins to clean at the first depth and does it fully at the second; in metres.</summary>
    public const float WHEEL_MIN_DEPTH_CLEAN = 0.05f,
        WHEEL_MAX_DEPTH_CLEAN = 0.3f,
        PANEL_MIN_DEPTH_CLEAN = 0.8f,
        PANEL_MAX_DEPTH_CLEAN = 1.1f;

    /// <summary>
    /// The wetting rate runs on time alone, so a wheel that stands still in water gets wet too; the
    /// other two are scaled by work and stop with the wheel.
    /// </summary>
    public const float IN_WATER_WET_RATE = 1f,
        IN_WATER_CLEAN_RATE = 0.5f,
        OUT_WATER_DRY_RATE = 0.5f;
    public const float IN_MUD_PANEL_RATE = 2f,
        IN_MUD_WHEEL_RATE = 7.5f,
        SOFT_MUD_WETNESS_FACTOR = 0.2f,
        NO_MUD_SOFTNESS_OVERRIDE = 0.05f;
    public const float WHEEL_SPIN_MUD_LOSS = 0.075f,
        DIRT_WETNESS_MUD_RATE = 0.05f;

    /// <summary>
    /// Mud makes nothing wetter than the first value. Neither spinning nor water cleans below the others.
    /// </summary>
    public const float MAX_MUD_WETNESS = 0.6f,
        MIN_SPIN_MUD_RETAINMENT = 0.53f,
        PANEL_CLEANING_MIN = 0.2f,
        WHEEL_CLEANING_MIN = 0.45f;

    public const float MAX_SLIPRATE = 15f,
        MAX_ANGULAR_VEL = 30f;

    /// <summary>
    /// Replaces the values instead of adding to them, and does not clamp them: UpdateCoverage does
    /// that before it calls.
    /// </summary>
    public void SetMudCoverage(float mudCoverage, float wetness, int wheelIndex)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(wheelIndex);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(wheelIndex, wheelStates.Length);
        (wheelStates[wheelIndex].MudCoverage, wheelStates[wheelIndex].Wetness) = (mudCoverage, wetness);
        wheelEffects[wheelIndex].UpdateMudCoverage(mudCoverage, wetness);
    }

    private void UpdateCoverage(int wheelIndex, float softness, float slipVelocity, float angularVelocity)
    {
        WheelState state = wheelStates[wheelIndex];
        // Slip and rotation count half each, up to their limits: a slip of 7.5 with a rotation of
        // 30 gives (0.5 + 1) / 2 = 0.75.
        float spin =
            (
                MathF.Min(MathF.Abs(slipVelocity) / MAX_SLIPRATE, 1f)
                + MathF.Min(MathF.Abs(angularVelocity) / MAX_ANGULAR_VEL, 1f)
            ) / 2f;
        float work = spin * Clock.StepLength;
        // Water goes before mud, so a wheel that is in both is washed and gathers nothing.
        Change change =
            state.InWater ? Wash(state, work)
            : state.InMud ? Soil(state, work, softness)
            : Dry(state, work);
        // Each wheel brings a quarter, so four wheels that do the same add up to one full change
        // of the body.
        listener.IncrementMud(change.BodyMud / wheelStates.Length);
        listener.IncrementWetness(change.BodyWetness / wheelStates.Length);
        SetMudCoverage(
            Numbers.Clamp01(state.MudCoverage + change.WheelMud),
            Numbers.Clamp01(state.Wetness + change.WheelWetness),
            wheelIndex
        );
    }

    private Change Wash(in WheelState state, float work)
    {
        float clean = work * IN_WATER_CLEAN_RATE,
            wetness = Clock.StepLength * IN_WATER_WET_RATE + work;
        // Halfway between the two depths, at 0.175 m, a wheel is cleaned at half strength.
        float wheel =
            state.MudCoverage > WHEEL_CLEANING_MIN
                ? Numbers.InverseLerp(WHEEL_MIN_DEPTH_CLEAN, WHEEL_MAX_DEPTH_CLEAN, state.WaterDepth)
                : 0f;
        float body =
            listener.MudCoverage > PANEL_CLEANING_MIN
                ? Numbers.InverseLerp(PANEL_MIN_DEPTH_CLEAN, PANEL_MAX_DEPTH_CLEAN, state.WaterDepth)
                : 0f;
        return new Change(-clean * wheel, wetness, -clean * body, wetness);
    }

    private static Change Soil(in WheelState state, float work, float softness)
    {
        // The least softness lets firm ground soil a little: at full spin the wheel gains 7.5 *
        // 0.05 = 0.375 a second.
        float mud = work * MathF.Max(softness, NO_MUD_SOFTNESS_OVERRIDE);
        float wetness = (work * SOFT_MUD_WETNESS_FACTOR * softness).GetClampedDelta(
            state.Wetness,
            MAX_MUD_WETNESS,
            approachFromUnder: true
        );
        return new Change(IN_MUD_WHEEL_RATE * mud, wetness, IN_MUD_PANEL_RATE * mud, 0f);
    }

    // A wet tyre picks up dirt, a dry one flings it off.
    private Change Dry(in WheelState state, float work)
    {
        float wetness = -work * OUT_WATER_DRY_RATE,
            pickedUp = work * state.Wetness * DIRT_WETNESS_MUD_RATE;
        // Gain and loss cancel out at a wetness of 0.6, where 0.6 * 0.05 = 0.4 * 0.075; wetter
        // wheels gather dirt, drier ones lose it.
        float flungOff = work * (1f - state.Wetness) * WHEEL_SPIN_MUD_LOSS;
        // Spinning leaves the tyres no cleaner than the body.
        float floor = MathF.Max(MIN_SPIN_MUD_RETAINMENT, listener.MudCoverage);
        return new Change(
            (pickedUp - flungOff).GetClampedDelta(state.MudCoverage, floor, approachFromUnder: false),
            wetness,
            pickedUp,
            wetness
        );
    }

    private readonly record struct Change(float WheelMud, float WheelWetness, float BodyMud, float BodyWetness);
}
