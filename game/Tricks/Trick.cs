using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>A trick of freestyle runs.</summary>
public abstract class Trick(Tricks.IVehicleTarget target, bool incrementMultiplier)
    : BaseTrick<Tricks.IVehicleTarget>(target, incrementMultiplier)
{
    protected const int FrontLeft = 0,
        FrontRight = 1,
        RearRight = 2,
        RearLeft = 3;

    public int CurrentScore { get; set; }

    /// <summary>What a performance is worth before anything is added for its length or its daring.</summary>
    public int OpeningPoints { get; init; }

    /// <summary>
    /// Whether it is enough to hold a key. Such a trick keeps a combo going only once, until another kind follows that
    /// takes more.
    /// </summary>
    public bool IsEasy { get; init; }

    protected TrickConfig Config { get; } = JUXFramework.Config.Get<TrickConfig>();

    /// <summary>Degrees that the nose is up; goes on past 90 when the truck tips over backwards.</summary>
    protected float Pitch => Maths.PlaneAngle(Target.GetForward(), Target.GetUp(), -Vector3.UnitY);

    protected bool IsFrontInAir => AreLifted(FrontLeft, FrontRight);
    protected bool IsRearInAir => AreLifted(RearRight, RearLeft);

    protected override void OnStart() => PendingScore = OpeningPoints;

    /// <summary>Metres that one wheel is higher than another.</summary>
    protected float Lift(int wheel, int over) => Target.GetPosition(wheel).Y - Target.GetPosition(over).Y;

    // An end that has lost both its wheels drags along the ground.
    private bool AreLifted(int wheel, int other) =>
        !Target.GetOnGround(wheel)
        && !Target.GetOnGround(other)
        && (Target.GetWheelAttached(wheel) || Target.GetWheelAttached(other));
}
