/*
 * Update charges time spent in hard use, FixedUpdate charges jolts and tyre slip, and the damage
 * and collision handlers charge single events. OnWheelRaycast charges nothing itself: it leaves
 * slip and grip for FixedUpdate to use. The sums gather in data, which nothing here resets, so
 * each drive needs a new instance.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Adds up how hard a truck is treated on one drive. The parts are charged for it afterwards, each by its own factors.
/// </summary>
public class WearController(int topGear, float maxRPM)
{
    private const float SecondsPerMinute = 60f;

    private readonly WearConfig config = Config.Get<WearConfig>();
    private readonly float[] wheelSlips = new float[4],
        wheelGrips = new float[4];
    private WearResults data;
    private Vector3 prevVelocity;

    public WearResults GetWearData() => data;

    public void Update(int gear, float steering, bool inWater, float rpm)
    {
        // Rates are per minute: at the default water rate, 0.6 seconds in water add 0.01 × 0.1 =
        // 0.001. The four checks are independent, so their wear can add up.
        float minutes = Clock.Delta / SecondsPerMinute;
        if (gear == topGear)
            data.TopSpeedWear += minutes * config.TopSpeedWearRate;
        if (MathF.Abs(steering) > config.FullLockSteeringFloor)
            data.SteeringWear += minutes * config.SteeringWearRate;
        if (inWater)
            data.WaterWear += minutes * config.WaterWearRate;
        if (rpm > config.MaxRPMFloor * maxRPM)
            data.MaxRPMWear += minutes * config.MaxRPMWearRate;
    }

    public void FixedUpdate(Vector3 velocity)
    {
        // The vectors are compared, not the speeds, so a sharp turn at constant speed can count
        // too.
        if (Vector3.Distance(velocity, prevVelocity) > config.VelocityShiftFloor)
            data.LargeVelocityShiftWear += config.RapidVelocityShiftWear;
        prevVelocity = velocity;
        // Speed times step length gives metres slipped, weighted by grip. A wheel keeps its last
        // values until OnWheelRaycast replaces them.
        for (int i = 0; i < wheelSlips.Length; i++)
            data.WheelSlipWear += wheelSlips[i] * wheelGrips[i] * Clock.StepLength * config.WheelSlipWearRate;
    }

    /// <summary>Must be called when the truck has been set down at rest, which is no jolt.</summary>
    public void OnRespawn() => prevVelocity = Vector3.Zero;

    public void OnWheelRaycast(int wheel, float slipVelocity, float groundGrip) =>
        (wheelSlips[wheel], wheelGrips[wheel]) = (slipVelocity, groundGrip);

    public void OnBodyCollision(Contact collision)
    {
        if (collision.RelativeVelocity.Length() > config.BodyCollisionSpeedFloor)
            data.BodyCollisionWear += config.BodyCollisionWear;
    }

    /// <summary>
    /// The ref picks the field itself, so the sum lands in data.
    /// </summary>
    public void OnWheelsDamaged(bool front, float damage) =>
        (front ? ref data.WheelFrontCollisionWear : ref data.WheelRearCollisionWear) +=
            config.WheelDamageWearRate * damage;

    public void OnAxleDamaged(bool front, float damage) =>
        (front ? ref data.AxleFrontCollisionWear : ref data.AxleRearCollisionWear) +=
            config.AxleDamageWearRate * damage;

    public void OnSuspensionDamaged(bool front, float damage) =>
        (front ? ref data.SuspensionFrontWear : ref data.SuspensionRearWear) +=
            config.SuspensionDamageWearRate * damage;
}
