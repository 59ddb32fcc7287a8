using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Spinning on the spot: the faster the spin and the smaller the circle, the more points.</summary>
public class TrickDonut(Tricks.IVehicleTarget target) : Trick(target, true)
{
    private const int DegreesShown = 5;

    private readonly TrickStatus status = new("trick_donut", "0");
    private readonly LanguageKey statName = new("degree_mark");
    private float timeInTrick,
        rotationsCompleted;

    public override LanguageKey GetDisplayStatus() =>
        status.Show((int)(stat * 360f) / DegreesShown * DegreesShown, statName);

    public override bool IsActive()
    {
        float spin = MathF.Abs(Target.GetAngularVelocity().Y);
        if (spin > Config.DonutMinAngularVelocity)
        {
            timeInTrick = Numbers.Clamp(timeInTrick + Tick, 0f, Config.DonutDelay + Config.DonutCancelDelay);
            rotationsCompleted = MathF.Min(rotationsCompleted + spin / MathF.Tau * Tick, Config.DonutMaxRotations);
        }
        else
        {
            timeInTrick -= Tick;
            rotationsCompleted = 0f;
        }
        return timeInTrick > Config.DonutDelay
            && rotationsCompleted > Config.DonutMinRotations
            && rotationsCompleted < Config.DonutMaxRotations;
    }

    public override void Scoring()
    {
        float fast = Numbers.Clamp01(MathF.Abs(Target.GetRelativeAngularVelocity().Y) / Config.DonutMaxAngularVelocity);
        float tight =
            1f
            - Numbers.InverseLerp(
                Config.DonutMinVelocity,
                Config.DonutMaxVelocity,
                Target.GetRelativeVelocity().RemoveY().Length()
            );
        PendingScore += (int)(Tick * (fast * (tight * Config.DonutScoreModifier * Worth)));
        WearOff(MathF.Abs(Target.GetAngularVelocity().Y) / MathF.Tau * Tick);
        stat = rotationsCompleted;
    }

    // Each turn wears it off, rather than each donut.
    protected override void OnStart()
    {
        PendingScore = OpeningPoints;
        stat = rotationsCompleted;
    }

    // The opening points are for the turns that led to the donut. They count only now, so that this donut pays in full.
    protected override void OnEnd()
    {
        base.OnEnd();
        WearOff(Config.DonutMinRotations);
    }
}
