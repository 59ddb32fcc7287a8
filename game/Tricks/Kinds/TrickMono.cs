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
        bool isUp =
            HasFrontContact
            && IsRearInAir
            && Lift(RearLeft, FrontLeft) > Config.MonoHeightDifferential
            && Lift(RearRight, FrontRight) > Config.MonoHeightDifferential;
        timeUp = isUp ? timeUp + Tick : 0f;
        return timeUp > Config.MonoDelay;
    }

    protected override void Cover(float flat, float whole)
    {
        PendingScore += (int)(flat * Config.MonoScoreModifier);
        stat += flat;
    }
}
