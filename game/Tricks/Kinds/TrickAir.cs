using System;
using JUXFramework;

namespace FOZ;

/// <summary>A jump that is high, far and long enough.</summary>
public class TrickAir : DistanceTrick
{
    private readonly DistanceLock distanceCheck;
    private bool wasOnGround = true;
    private float groundedY, currentHighest;

    public TrickAir(Tricks.IVehicleTarget target) : base(target, true, "trick_air")
    {
        Name = "Air";
        Priority = 1;
        TrickCategory = 1;
        distanceCheck = new DistanceLock(Config.AirMinDistance, ignoreY: true);
    }

    public override bool IsActive()
    {
        var position = Target.GetPosition();
        bool wasFlying = !wasOnGround;
        wasOnGround = Target.GetOnGround();
        bool isFar = distanceCheck.Update(!wasOnGround, position);
        if (wasOnGround)
        {
            groundedY = position.Y;
            return false;
        }
        currentHighest = wasFlying ? MathF.Max(currentHighest, position.Y) : position.Y;
        return wasFlying && isFar && currentHighest >= groundedY + Config.AirMinHeight && Target.GetAirbourneTime() > Config.AirMinTime;
    }

    protected override void OnStart() => Open(Config.AirInitialScore, Config.AirMinDistance);

    protected override void Cover(float flat, float whole)
    {
        stat += flat;
        PendingScore += (int)(AverageSpeed * Config.AirScoreModifier);
    }
}
