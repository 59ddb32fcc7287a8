using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The challenge of being bogged: a truck that is slow in heavy mud wins its grip back only while the driver holds a
/// needle near a target with the pedal, and time runs out while it stays stuck.
/// </summary>
public sealed class TruckBoggingController
{
    public const float START_TRACKING_SPEED = 2f,
        STOP_TRACKING_SPEED = 8f,
        FULLING_BOGGED_MAX_SPEED = 1.25f; // metres a second
    public const float BOGGED_MIN_ANGULAR_VELOCITY = 5f,
        BOG_MODIFIER = 0.5f,
        MIN_BOG_MODIFIER = 0.05f;
    public const float BOGGED_TIMEOUT = 3f,
        DISABLE_TIMEOUT = 0.5f; // seconds
    public const float MIN_GRIP = 0.5f,
        GRIP_SPEED_DELTA = 0.333f,
        DISABLED_GRIP_MOD = 0.6f,
        DISABLED_DRAG_MOD = 0.5f;
    public const float WATER_DEPTH_DRAG_MODIFIER = 10f,
        THROTTLE_INCREASE_SPEED = 0.6f,
        THROTTLE_DECREASE_SPEED = 0.9f;
    public const float MIN_GRIP_FLOOR = 0f,
        MAX_GRIP_FLOOR = 0.6f,
        MIN_GRIP_CEILING = 2f,
        MAX_GRIP_CEILING = 2f;

    private const float NeedleAtRest = 0.5f;

    private readonly PhysicsBody rigidbody;
    private readonly bool[] wheelsInMud = new bool[4];
    private bool boggingDisabled,
        wasBogged;
    private float bogModifier,
        gripModifier,
        fullyBoggedTimer = BOGGED_TIMEOUT,
        range,
        dragModifier,
        minGripMod,
        maxGripMod;
    private HitData frontSurface,
        rearSurface;
    private Routine? ending;

    public float TargetThrottle { get; set; }

    /// <summary>The needle, 0 to 1.</summary>
    public float CurrentThrottle { get; private set; }

    /// <summary>How far the needle is from its target.</summary>
    public float CurrentPerformance { get; private set; }

    public bool IsBogged { get; private set; }
    public bool IsFullyBogged => fullyBoggedTimer <= 0f;
    public bool InMud => wheelsInMud.AsSpan().Contains(true);
    public float MinRange => TargetThrottle - range;
    public float MaxRange => TargetThrottle + range;

    public TruckBoggingController(PhysicsBody rigidbody)
    {
        this.rigidbody = rigidbody;
        SetDifficulty(0f, 0.25f);
    }

    /// <param name="difficulty">Up to 1; at 0 no truck is ever bogged.</param>
    /// <param name="range">How far the needle may be from its target.</param>
    public void SetDifficulty(float difficulty, float range)
    {
        IsBogged = wasBogged = false;
        boggingDisabled = difficulty == 0f;
        CurrentThrottle = NeedleAtRest;
        if (boggingDisabled)
            SetBogged(false);
        this.range = range;
        float ease = 1f - Numbers.Clamp01(difficulty);
        minGripMod = Numbers.Lerp(MIN_GRIP_FLOOR, MAX_GRIP_FLOOR, ease);
        maxGripMod = Numbers.Lerp(MIN_GRIP_CEILING, MAX_GRIP_CEILING, ease);
        dragModifier = Numbers.Lerp(0.5f, 1f, ease);
    }

    /// <summary>Must be called for each wheel in each physics step, before the wheel uses what it has found.</summary>
    public void CalculateSurfaceProperties(ref SurfaceHit surface, float waterDepth, int wheelIndex)
    {
        ref HitData ground = ref surface.hitData;
        if (wheelIndex < 2)
            frontSurface = ground;
        else
            rearSurface = ground;
        if (waterDepth > 0f)
            ground.grip = MathF.Min(ground.grip, MIN_GRIP) + waterDepth * WATER_DEPTH_DRAG_MODIFIER;
        wheelsInMud[wheelIndex] = ground.drag != 1f;

        float speed = rigidbody.Velocity.Length();
        bool isInHeavyMud = frontSurface.drag > 1f || rearSurface.drag > 1f;
        bool bogged =
            !boggingDisabled && isInHeavyMud && speed < (IsBogged ? STOP_TRACKING_SPEED : START_TRACKING_SPEED);
        if (bogged != wasBogged)
        {
            fullyBoggedTimer = BOGGED_TIMEOUT;
            SetBogged(bogged);
        }
        if (bogged && speed < FULLING_BOGGED_MAX_SPEED)
            fullyBoggedTimer -= bogModifier * Clock.Delta;
        wasBogged = bogged;

        ground.grip = Numbers.Lerp(ground.grip, 1f, boggingDisabled ? DISABLED_GRIP_MOD : gripModifier);
        ground.drag *= boggingDisabled ? DISABLED_DRAG_MOD : dragModifier;
    }

    /// <summary>Must be called once a frame, with the pedals.</summary>
    public void Update(float throttle, float brake)
    {
        if (!IsBogged)
        {
            (CurrentThrottle, gripModifier) = (NeedleAtRest, 0f);
            return;
        }
        float push = 2f * (brake > 0f ? brake : throttle) - 1f;
        CurrentThrottle = Numbers.Clamp01(
            CurrentThrottle + push * (push > 0f ? THROTTLE_INCREASE_SPEED : THROTTLE_DECREASE_SPEED) * Clock.Delta
        );
        CurrentPerformance = MathF.Abs(CurrentThrottle - TargetThrottle);
        if (CurrentPerformance < range)
        {
            gripModifier = Numbers.Clamp(gripModifier + Clock.Delta * GRIP_SPEED_DELTA, minGripMod, maxGripMod);
            bogModifier = MIN_BOG_MODIFIER;
        }
        else
        {
            gripModifier = Numbers.MoveTowards(gripModifier, minGripMod, Clock.Delta);
            bogModifier = (CurrentPerformance - range) * BOG_MODIFIER;
        }
    }

    /// <summary>The wheels of a bogged truck keep turning with the needle.</summary>
    public float AngularVelocityOverride(float wheelAngularVelocity) =>
        MathF.Max(IsBogged ? CurrentThrottle * BOGGED_MIN_ANGULAR_VELOCITY : 0f, wheelAngularVelocity);

    /// <summary>Does nothing, because its routine ends with the truck.</summary>
    public void Destroy() { }

    private void SetBogged(bool value)
    {
        rigidbody.StopRoutine(ending);
        IsBogged = value;
        ending = value ? null : rigidbody.StartRoutine(EndBogging());
    }

    private IEnumerator EndBogging()
    {
        yield return Wait.Seconds(DISABLE_TIMEOUT);
        IsBogged = false;
    }
}
