/*
 * Compares the wheels of each axle across the truck, times how long one side stays up, and feeds
 * the outcome and the position to a distance lock, whose answer decides whether the trick is
 * active.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Driving on the two wheels of one side.</summary>
public class TrickSide : DistanceTrick
{
    private readonly DistanceLock distanceCheck;
    private float timeUp;

    public TrickSide(Tricks.IVehicleTarget target)
        : base(target, false, "trick_side") => distanceCheck = new DistanceLock(Config.SideMinDistance, ignoreY: true);

    protected override float OpeningDistance => 0.5f;

    public override bool IsActive()
    {
        bool isOnLeft = IsRaised(FrontRight, FrontLeft) && IsRaised(RearRight, RearLeft);
        bool isOnRight = IsRaised(FrontLeft, FrontRight) && IsRaised(RearLeft, RearRight);
        timeUp = Counts(isOnLeft || isOnRight) ? timeUp + Tick : 0f;
        return distanceCheck.Update(timeUp > Config.SideDelay, Target.GetPosition());
    }

    protected override void Cover(float flat, float whole)
    {
        PendingScore += (int)(flat * Config.SideScoreModifier);
        stat += whole;
    }

    /// <summary>
    /// Losing contact isn't enough: with the default differential of 0.5, a wheel 0.6 above its
    /// grounded partner counts and one 0.4 above doesn't.
    /// </summary>
    private bool IsRaised(int wheel, int over) =>
        !Target.GetOnGround(wheel) && Target.GetOnGround(over) && Lift(wheel, over) > Config.SideHeightDifferential;
}
