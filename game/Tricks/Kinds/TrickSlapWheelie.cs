/*
 * Follows a jump through flight, touchdown, a rebound that lifts the rear wheels, and the wheelie
 * itself, which a distance lock then has to confirm. IsActive moves on by at most one state a call
 * and stores the pitch that Cover weighs. The state lives on between calls, so the trick must be
 * polled from the jump onwards, not just once the nose is up.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Landing a jump on the front wheels and letting their rebound throw the truck into a wheelie.</summary>
public class TrickSlapWheelie : DistanceTrick
{
    private readonly DistanceLock distanceLock;
    private float groundHitTime,
        kickbackTime,
        currentAngle;
    private SlapWheelieState state;

    /// <summary>
    /// Reading the overridden OpeningDistance here works because it needs only Config, which the
    /// base class has set before this body runs.
    /// </summary>
    public TrickSlapWheelie(Tricks.IVehicleTarget target)
        : base(target, true, "trick_slap_wheelie") => distanceLock = new DistanceLock(OpeningDistance, ignoreY: true);

    public enum SlapWheelieState
    {
        Undetermined,
        Airbourne,
        Touchdown,
        WheelsOffGround,
        Wheelie,
    }

    protected override float OpeningDistance => Config.SlapWheelieMinDistance;

    private bool IsOnRearWheels => IsFrontInAir && !IsRearInAir;

    public override bool IsActive()
    {
        currentAngle = Pitch;
        state = NextState(Clock.Time);
        return distanceLock.Update(state == SlapWheelieState.Wheelie, Target.GetPosition());
    }

    protected override void Cover(float flat, float whole)
    {
        stat += whole;
        float weight = AngleWeight(
            currentAngle,
            Config.SlapWheeliePerfectAngle,
            Config.SlapWheelieMinAngle,
            Config.SlapWheelieMaxAngle
        );
        PendingScore += (int)(
            weight * Config.SlapWheelieAngleModifier * (AverageSpeed * Config.SlapWheelieScoreModifier)
        );
    }

    private SlapWheelieState NextState(float now)
    {
        bool isFlying = Target.GetAirbourneTime() >= Config.SlapWheelieMinAirTime;
        bool isOnRearWheels = Counts(IsOnRearWheels);
        bool isNoseUp = currentAngle >= Config.SlapWheelieMinAngle && currentAngle <= Config.SlapWheelieMaxAngle;
        switch (state)
        {
            case SlapWheelieState.Undetermined when isFlying:
                return SlapWheelieState.Airbourne;
            // Any touch resets the time in the air, which drops it below the minimum, so this is
            // the landing.
            case SlapWheelieState.Airbourne when !isFlying:
                groundHitTime = now;
                return SlapWheelieState.Touchdown;
            case SlapWheelieState.Touchdown
                when Target.GetOnGround(FrontLeft) && Target.GetOnGround(FrontRight) && IsRearInAir:
                kickbackTime = now;
                return SlapWheelieState.WheelsOffGround;
            // Stands above the timeouts, so the wheelie wins if both match. By default, after a
            // kickback at 10.0 it can begin once 10.1 has passed, and the wait is given up after
            // 11.5.
            case SlapWheelieState.WheelsOffGround
                when isNoseUp && isOnRearWheels && now - kickbackTime > Config.SlapWheelieDelay:
                return SlapWheelieState.Wheelie;
            case SlapWheelieState.Touchdown when now - groundHitTime > Config.SlapWheelieMaxGroundTime:
            case SlapWheelieState.WheelsOffGround when now - kickbackTime > Config.SlapWheelieMaxKickbackDelay:
            // Once begun, the wheelie ends by its wheels alone; the angle isn't checked again.
            case SlapWheelieState.Wheelie when !isOnRearWheels:
                return SlapWheelieState.Undetermined;
            default:
                return state;
        }
    }
}
