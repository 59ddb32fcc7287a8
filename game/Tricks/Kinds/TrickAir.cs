/*
 * Detects a jump from the wheels leaving the ground and the last height measured on it, then pays
 * in each scored tick by the average speed so far.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>A jump that is high, far and long enough.</summary>
public class TrickAir : DistanceTrick
{
    private readonly DistanceLock distanceCheck;
    private bool wasOnGround = true;
    private float groundedY,
        currentHighest;

    public TrickAir(Tricks.IVehicleTarget target)
        : base(target, true, "trick_air") => distanceCheck = new DistanceLock(OpeningDistance, ignoreY: true);

    protected override float OpeningDistance => Config.AirMinDistance;

    public override bool IsActive()
    {
        var position = Target.GetPosition();
        bool wasFlying = !wasOnGround;
        wasOnGround = Target.GetOnGround();
        bool counts = Counts(!wasOnGround); // a truck that lies on its axles has no wheel on the ground either
        // Like Counts, this runs before the early return, so that it also sees the ticks on the
        // ground.
        bool isFar = distanceCheck.Update(!wasOnGround, position);
        if (wasOnGround)
        {
            groundedY = position.Y;
            return false;
        }
        // The first tick in the air starts a new peak, so an earlier jump can't lend its height.
        currentHighest = wasFlying ? MathF.Max(currentHighest, position.Y) : position.Y;
        return wasFlying
            && isFar
            && counts
            && currentHighest >= groundedY + Config.AirMinHeight
            && Target.GetAirbourneTime() > Config.AirMinTime;
    }

    protected override void Cover(float flat, float whole)
    {
        // AverageSpeed reads stat, so the way is added first.
        stat += flat;
        PendingScore += (int)(AverageSpeed * Config.AirScoreModifier);
    }
}
