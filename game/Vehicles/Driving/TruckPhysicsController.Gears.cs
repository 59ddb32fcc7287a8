using System;
using EngineLayer;

namespace FOZ;

// An automatic gearbox. While it shifts it stands in neutral, even if it returns to the same gear.
public sealed partial class TruckPhysicsController
{
    private const float SecondsToReverse = 0.6f,
        SlowEnoughToReverse = 3f; // metres a second

    private bool shifting;
    private int nextGear,
        previousGear;
    private float timeToHoldGear,
        lastShiftTime,
        timeAtLowVelocity;

    /// <summary>Setting it takes the time of a shift.</summary>
    public int Gear
    {
        get => drivetrain.gear;
        set => BeginShift(value);
    }

    public int TopGear => drivetrain.gearRatios.Length - 1;
    public int TargetGear => nextGear;

    private void ChooseGear()
    {
        int gear = drivetrain.gear;
        float speed = transform.InverseDirection(rigidbody.Velocity).Z;
        if (MathF.Abs(speed) < SlowEnoughToReverse && Brake > 0f)
        {
            timeAtLowVelocity += Clock.StepLength;
            if (timeAtLowVelocity > SecondsToReverse && gear != drivetrain.firstReverse)
            {
                drivetrain.gear = drivetrain.firstReverse;
                return;
            }
        }
        else
            timeAtLowVelocity = 0f;

        if (timeToHoldGear > drivetrain.minGearHoldTime)
        {
            if (Throttle > 0f && drivetrain.throttle > 0f && gear < drivetrain.first)
            {
                drivetrain.gear = drivetrain.first;
                return;
            }
            if (Throttle > 0f && drivetrain.rpm >= drivetrain.shiftUpRPM)
            {
                BeginShift(gear + 1);
                return;
            }
            if (drivetrain.rpm <= drivetrain.shiftDownRPM && gear > drivetrain.first)
            {
                BeginShift(gear - 1);
                return;
            }
        }
        timeToHoldGear += Clock.StepLength;
    }

    private void BeginShift(int gear)
    {
        drivetrain.gear = previousGear = drivetrain.neutral;
        timeToHoldGear = 0f;
        nextGear = Math.Clamp(gear, 0, TopGear);
        lastShiftTime = Clock.Time;
        shifting = nextGear != previousGear;
    }

    // A shift is over after a tenth of its nominal time. Once the new gear is in, each step until then reports it.
    private void ContinueShift()
    {
        float progress = (Clock.Time - lastShiftTime) / drivetrain.shiftTime;
        if (progress >= 0.033f)
            Clutch = 1f;
        if (progress >= 0.066f)
        {
            if (nextGear != previousGear)
                listener.GearChanged(previousGear, nextGear);
            drivetrain.gear = nextGear;
        }
        if (progress >= 0.1f)
            shifting = false;
    }
}
