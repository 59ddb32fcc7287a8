/*
 * Recognises a backflip from the pitch turned in recent ticks and pays by spin while it lasts.
 * Each IsActive call samples the turn into a ring buffer, then moves a state machine by at most
 * one step. Lifting the front leads to PreBackflip, and enough turn leads to Backflip or Failed,
 * depending on the heading. Landing a good flip also leads to Failed, which waits for the ground
 * before a new attempt.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Most of a turn backwards, quickly and without twisting. It lasts until the truck has been down for a while.
/// </summary>
public class TrickBackflip : Trick
{
    private const float SampleLength = 0.016f; // seconds

    private static readonly LanguageKey status = new("trick_backflip");

    private readonly float[] intervals; // degrees turned backwards in each of the last ticks
    private readonly TimeLock landingCheck;
    private int interval;
    private float lastAngle;
    private Vector3 preForward;
    private BackflipState state;

    public TrickBackflip(Tricks.IVehicleTarget target)
        : base(target, true)
    {
        // The fraction is cut: a tracking time of 1 s gives 62 slots, not 62.5. One is the least,
        // as Sample takes the index modulo the length.
        intervals = new float[Math.Max(1, (int)(Config.BackFlipTrackingTime / SampleLength))];
        landingCheck = new TimeLock(Config.BackFlipGroundedTime);
    }

    public enum BackflipState
    {
        Undetermined,
        PreBackflip,
        Backflip,
        Failed,
    }

    /// <summary>
    /// Net turn over the buffer: turning forwards again takes away from it.
    /// </summary>
    private float TotalAngle
    {
        get
        {
            float sum = 0f;
            foreach (float turn in intervals)
                sum += turn;
            return sum;
        }
    }

    public override LanguageKey GetDisplayStatus() => status;

    public override bool IsActive()
    {
        Sample();
        bool isFrontUp =
            Target.GetAirbourneTime(FrontLeft) > Config.BackflipPreAxleTime
            && Target.GetAirbourneTime(FrontRight) > Config.BackflipPostAxleTime;
        bool isFrontDown =
            MathF.Min(Target.GetGroundedTime(FrontLeft), Target.GetGroundedTime(FrontRight))
            > Config.BackflipPostAxleTime;
        bool isDown = Target.GetAirbourneTime() == 0f;
        switch (state)
        {
            case BackflipState.Undetermined when isFrontUp && TotalAngle > Config.BackFlipPreActivationAngle:
                // The nose points almost straight up by now, so only the axles still tell the heading.
                preForward = Vectors.Normalise(Vector3.Cross(Target.GetRight(), Vector3.UnitY));
                state = BackflipState.PreBackflip;
                break;
            case BackflipState.PreBackflip:
                // Enough turn wins over front wheels that are down in the same tick.
                if (TotalAngle >= Config.BackFlipActivationAngle)
                    JudgeHeading();
                else if (isFrontDown)
                    state = BackflipState.Failed;
                break;
            case BackflipState.Backflip when landingCheck.Update(isDown || Target.GetChassisColliding()):
                state = BackflipState.Failed;
                break;
            case BackflipState.Failed:
                // Wiped in each tick of this state, so the next attempt starts from zero turn.
                Array.Clear(intervals);
                if (isDown)
                    state = BackflipState.Undetermined;
                break;
        }
        return state == BackflipState.Backflip;
    }

    public override void Scoring() =>
        PendingScore += (int)(Target.GetAngularVelocity().Length() * Config.BackFlipScoreModifier);

    // The angle folds back at the vertical, so it only gives the amount; the spin gives the direction.
    private void Sample()
    {
        float angle = Target.GetRotation().X;
        // With a negative X spin, going from 40 to 36 degrees stores +4; with a positive one it
        // stores -4.
        intervals[interval] =
            -Numbers.Sign(Target.GetRelativeAngularVelocity().X) * MathF.Abs(Numbers.DeltaAngle(lastAngle, angle));
        interval = (interval + 1) % intervals.Length;
        lastAngle = angle;
    }

    private void JudgeHeading()
    {
        // Pitching leaves the right axis alone, so only twist moves it: level and swung by 30
        // degrees, it gives sin 30 = 0.5.
        bool isStraight = MathF.Abs(Vector3.Dot(preForward, Target.GetRight().RemoveY())) < Config.BackFlipMaxDeviation;
        state = isStraight ? BackflipState.Backflip : BackflipState.Failed;
        if (isStraight)
            landingCheck.Update(false);
        else
            EngineLog.Note("<color=red>Failed to activate trick, to high of an angle difference</color>");
    }
}
