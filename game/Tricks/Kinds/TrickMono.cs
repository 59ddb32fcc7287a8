using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Driving on the front wheels, or on the one that is left of them.</summary>
public class TrickMono(Tricks.IVehicleTarget target) : DistanceTrick(target, true, "trick_mono")
{
    private float timeUp;

    protected override float OpeningDistance => 0.5f;

    private bool HasFrontContact =>
        (Target.GetWheelAttached(FrontLeft), Target.GetWheelAttached(FrontRight)) switch
        {
            (true, true) => Target.GetOnGround(FrontLeft) && Target.GetOnGround(FrontRight),
            (true, false) => Target.GetOnGround(FrontLeft),
            (false, true) => Target.GetOnGround(FrontRight),
            _ => false,
        };

    public override bool IsActive()
    {
        // On the way down a hill the rear wheels are higher anyway, so only their height above the slope counts. Any slope
        // is taken for a way down: nobody drives up one on their nose.
        float slope = (Target.GetGroundSlope(FrontLeft) + Target.GetGroundSlope(FrontRight)) * 0.5f,
            wheelbase = Vector3.Distance(Target.GetPosition(RearLeft), Target.GetPosition(FrontLeft)),
            leastLift = Config.MonoHeightDifferential + wheelbase * MathF.Sin(slope * Numbers.DegreesToRadians);
        bool isUp =
            HasFrontContact
            && IsRearInAir
            && Lift(RearLeft, FrontLeft) > leastLift
            && Lift(RearRight, FrontRight) > leastLift;
        timeUp = Counts(isUp) ? timeUp + Tick : 0f;
        return timeUp > Config.MonoDelay;
    }

    protected override void Cover(float flat, float whole)
    {
        PendingScore += (int)(flat * Config.MonoScoreModifier);
        stat += flat;
    }
}
