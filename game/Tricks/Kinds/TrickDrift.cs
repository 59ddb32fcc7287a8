/*
 * Starts once a front wheel has slipped sideways at speed for long enough and over enough
 * distance, then pays for the way slid in each tick.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>Sliding sideways at speed.</summary>
public class TrickDrift : DistanceTrick
{
    private readonly TimeLock timeLock;
    private readonly DistanceLock distanceLock;

    public TrickDrift(Tricks.IVehicleTarget target)
        : base(target, false, "trick_drift")
    {
        timeLock = new TimeLock(Config.DriftDelay);
        distanceLock = new DistanceLock(Config.DriftMinDistance, ignoreY: true);
    }

    protected override float OpeningDistance => 0.9f;

    public override bool IsActive()
    {
        bool isSliding =
            (Slips(FrontLeft) || Slips(FrontRight))
            && Target.GetOnGround()
            && Target.GetVelocity().Length() > Config.DriftMinVelocity;
        // The time lock's answer is the distance lock's condition, and both are updated in each
        // call, even when nothing slides.
        return distanceLock.Update(timeLock.Update(isSliding), Target.GetPosition());
    }

    protected override void Cover(float flat, float whole)
    {
        // Slopes pay but don't show: 3 m along with 4 m of rise pays for 5 m and displays 3.
        PendingScore += (int)(whole * Config.DriftScoreModifier);
        stat += flat;
    }

    private bool Slips(int wheel) =>
        Target.GetWheelAttached(wheel) && MathF.Abs(Target.GetWheelLateralSlip(wheel)) > Config.DriftMinSlip;
}
