using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Driving on the rear wheels, on ground that is about level.</summary>
public class TrickWheelie : DistanceTrick
{
    private const float SteepestGround = 20f; // degrees

    private readonly TimeLock timeLock;
    private readonly DistanceLock distanceLock;
    private float currentAngle;

    public TrickWheelie(Tricks.IVehicleTarget target) : base(target, true, "trick_wheelie")
    {
        timeLock = new TimeLock(Config.WheelieMinTime);
        distanceLock = new DistanceLock(OpeningDistance, ignoreY: true);
    }

    protected override float OpeningDistance => Config.WheelieMinDistance;

    public override bool IsActive()
    {
        currentAngle = Vectors.Angle(Vector3.UnitY, Target.GetUp());
        bool isRearDown = MathF.Max(Target.GetAirbourneTime(RearRight), Target.GetAirbourneTime(RearLeft)) < Config.WheelieMaxAirTime;
        bool isPosed = IsFrontInAir && isRearDown && currentAngle > Config.WheelieMinAngle && currentAngle < Config.WheelieMaxAngle
            && Target.GetVelocity().Length() > Config.WheelieMinVelocity
            && (Target.GetGroundSlope(RearRight) + Target.GetGroundSlope(RearLeft)) * 0.5f < SteepestGround;
        return distanceLock.Update(timeLock.Update(isPosed), Target.GetPosition());
    }

    protected override void Cover(float flat, float whole)
    {
        stat += whole;
        float weight = AngleWeight(currentAngle, Config.WheeliePerfectAngle, Config.WheelieMinAngle, Config.WheelieMaxAngle);
        PendingScore += (int)(weight * Config.WheelieAngleModifier * (AverageSpeed * Config.WheelieScoreModifier));
    }
}
