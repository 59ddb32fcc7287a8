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

    private readonly Novelty? novelty; // null unless the trick is easy

    public int CurrentScore { get; set; }

    /// <summary>What a performance is worth now, before anything is added for its length or its daring.</summary>
    public int OpeningPoints
    {
        get => novelty?.Reduce(field) ?? field;
        init;
    }

    /// <summary>
    /// Whether it is enough to hold a key. Such a trick is worth less each time. It also keeps a combo going only once,
    /// until the player shows a trick that isn't easy.
    /// </summary>
    public bool IsEasy => novelty is not null;

    /// <summary>
    /// How many performances, or turns of a donut, halve what the trick is worth. Setting it marks the trick as easy.
    /// </summary>
    public float TimesToHalf
    {
        init => novelty = new Novelty(value);
    }

    protected TrickConfig Config { get; } = JUXFramework.Config.Get<TrickConfig>();

    /// <summary>Degrees that the nose is up; goes on past 90 when the truck tips over backwards.</summary>
    protected float Pitch => Maths.PlaneAngle(Target.GetForward(), Target.GetUp(), -Vector3.UnitY);

    /// <summary>The share of its points that the trick brings now.</summary>
    protected float Worth => novelty?.Worth ?? 1f;

    protected bool IsFrontInAir => AreLifted(FrontLeft, FrontRight);
    protected bool IsRearInAir => AreLifted(RearRight, RearLeft);

    protected override void OnStart()
    {
        PendingScore = OpeningPoints;
        WearOff(1f);
    }

    /// <summary>Makes an easy trick worth less from now on.</summary>
    protected void WearOff(float times) => novelty?.WearOff(times);

    /// <summary>Metres that one wheel is higher than another.</summary>
    protected float Lift(int wheel, int over) => Target.GetPosition(wheel).Y - Target.GetPosition(over).Y;

    // An end that has lost both its wheels drags along the ground.
    private bool AreLifted(int wheel, int other) =>
        !Target.GetOnGround(wheel)
        && !Target.GetOnGround(other)
        && (Target.GetWheelAttached(wheel) || Target.GetWheelAttached(other));
}
