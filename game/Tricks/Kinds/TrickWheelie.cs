using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Driving on the rear wheels, on ground that is about level. The driver has to stamp on the throttle for it: a strong
/// truck also lifts its nose for somebody who does nothing but hold the throttle down.
/// </summary>
public class TrickWheelie : DistanceTrick
{
    private const float SteepestGround = 20f; // degrees
    private const float LatestStamp = 1.5f; // seconds before the nose comes up

    private readonly TimeLock timeLock;
    private readonly DistanceLock distanceLock;
    private float currentAngle;
    private bool isMeant;

    public TrickWheelie(Tricks.IVehicleTarget target)
        : base(target, true, "trick_wheelie")
    {
        timeLock = new TimeLock(Config.WheelieMinTime);
        distanceLock = new DistanceLock(OpeningDistance, ignoreY: true);
    }

    protected override float OpeningDistance => Config.WheelieMinDistance;

    public override bool IsActive()
    {
        currentAngle = Vectors.Angle(Vector3.UnitY, Target.GetUp());
        bool isRearDown =
            MathF.Max(Target.GetAirbourneTime(RearRight), Target.GetAirbourneTime(RearLeft)) < Config.WheelieMaxAirTime;
        isMeant = Target.GetStampTime() < LatestStamp || (isMeant && IsFrontInAir);
        bool isPosed =
            isMeant
            && IsFrontInAir
            && isRearDown
            && currentAngle > Config.WheelieMinAngle
            && currentAngle < Config.WheelieMaxAngle
            && Target.GetVelocity().Length() > Config.WheelieMinVelocity
            && (Target.GetGroundSlope(RearRight) + Target.GetGroundSlope(RearLeft)) * 0.5f < SteepestGround;
        return distanceLock.Update(timeLock.Update(isPosed), Target.GetPosition());
    }

    protected override void Cover(float flat, float whole)
    {
        stat += whole;
        float weight = AngleWeight(
            currentAngle,
            Config.WheeliePerfectAngle,
            Config.WheelieMinAngle,
            Config.WheelieMaxAngle
        );
        PendingScore += (int)(weight * Config.WheelieAngleModifier * (AverageSpeed * Config.WheelieScoreModifier));
    }
}
