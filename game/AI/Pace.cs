using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Holds an opponent to the time that he is listed with. Who needs long is slower everywhere, as a poor driver is: he sets off gently and
/// brakes early, his foot goes up and down, and now and then the tail steps out. After a mishap he hurries as much as his truck can.
/// </summary>
public sealed class Pace
{
    // Of a usual truck, in metres a second, and squared. On a strip it is flat out to the end, on tyres for mud.
    private const float Pull = 6.2f, TopSpeed = 21f, SpeedInMud = 9f, MudDrag = 0.35f;
    private const float PullOnStrip = 8f, TopSpeedOnStrip = 30f, SpeedInMudOnStrip = 12f;

    private const float Calm = 1f; // seconds: nobody changes his driving for what is lost just before the finish
    private const float Eagerness = 8f; // by which a rival who is late speeds up more than he has to
    private const float CoastingThrottle = 0.05f, Braking = 0.3f;
    private const float Wander = 0.12f, Slip = 0.6f; // of the steering
    private const float Late = 0.9f; // of the speed that he should have: below it he drives as straight as he can
    private const float LeastSlipSpeed = 6f, SlipChance = 0.15f; // each time that he lifts

    private readonly float[] speeds, left; // at each sample: of the usual truck, and the seconds that it needs from there to the finish
    private readonly float seconds;
    private readonly bool isStrip;

    private float margin; // by which he passes his speed before he lifts, as a share of it, and falls below it before he goes on
    private float sway, swaysUntil, slipsUntil;
    private bool lifts;

    /// <param name="seconds">From the start to the finish. No two of his races are quite the same.</param>
    /// <param name="isStrip">On a straight strip of mud nobody lifts for a raised nose: that would cost two seconds.</param>
    public Pace(RacingLine line, float seconds, bool isStrip)
    {
        this.isStrip = isStrip;
        var (pull, topSpeed, speedInMud) = isStrip ? (PullOnStrip, TopSpeedOnStrip, SpeedInMudOnStrip) : (Pull, TopSpeed, SpeedInMud);
        this.seconds = seconds * Numbers.Random.Next(0.985f, 1.025f);
        var bogs = TrackMudUtility.GetMudPatchRanges([.. SceneObject.FindAll<Mud>()], line);
        speeds = new float[line.InterpolatedPoints.Length];
        left = new float[speeds.Length];
        speeds[0] = 2f;
        for (int i = 1; i < speeds.Length; i++)
        {
            float place = line.Path.GetDistanceToInterpolatedNode(i), speed = speeds[i - 1];
            float gain = bogs.Exists(bog => place > bog.min && place < bog.max) ? MudDrag * (speedInMud - speed) : pull * (1f - speed / topSpeed);
            speeds[i] = MathF.Min(MathF.Sqrt(speed * speed + 2f * gain * Way(i)), line.InterpolatedPoints[i].GoodSpeed);
        }
        int finish = line.Path.GetInterpolatedPointIndex(Array.FindIndex(line.Nodes, node => node.isFinishLine));
        for (int i = finish; i > 0; i--) left[i - 1] = left[i] + 2f * Way(i) / (speeds[i] + speeds[i - 1]);

        float Way(int i) => line.Path.GetDistanceToInterpolatedNode(i) - line.Path.GetDistanceToInterpolatedNode(i - 1);
    }

    /// <summary>Changes what he would do if he drove as quickly as he can.</summary>
    /// <param name="sample">Of the line, where he is.</param>
    /// <param name="elapsed">Seconds since his start.</param>
    public void Hold(int sample, float elapsed, float speed, ref float accelerator, ref float brake, ref float steering)
    {
        float haste = (left[sample] + Calm) / (MathF.Max(seconds - elapsed, 0f) + Calm);
        bool isLate = haste > 1f;
        float wanted = speeds[sample] * (isLate ? 1f + Eagerness * (haste - 1f) : haste);
        if (lifts != speed > wanted * (1f + (lifts ? -margin : margin)))
        {
            lifts = !lifts;
            margin = Numbers.Random.Next(0.02f, 0.08f);
            if (lifts && speed > LeastSlipSpeed && Numbers.Random.Chance(SlipChance))
            {
                sway = Numbers.Random.Chance(0.5f) ? Slip : -Slip;
                swaysUntil = slipsUntil = elapsed + Numbers.Random.Next(0.2f, 0.4f);
            }
        }
        if (elapsed > swaysUntil)
        {
            sway = Numbers.Random.Next(-Wander, Wander);
            swaysUntil = elapsed + Numbers.Random.Next(0.5f, 1.5f);
        }
        if (speed > wanted * Late) steering = Numbers.Clamp(steering + sway, -1f, 1f);
        if (lifts && elapsed > slipsUntil) accelerator *= CoastingThrottle;
        else if (!lifts && (isStrip || isLate && brake <= 0f)) accelerator = 1f;
        if (speed > wanted * 1.08f + 0.5f) brake = MathF.Max(brake, Braking);
    }
}
