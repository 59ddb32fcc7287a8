using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Holds an opponent to the time that they are listed with. One who needs long is slower everywhere, as a poor driver
/// is: they set off gently and brake early, keep the throttle half open, and now and then the tail steps out. After a
/// mishap they hurry as much as their truck can.
/// </summary>
public sealed class Pace
{
    // The values of a usual truck, in metres and seconds. On a strip it goes flat out to the end, on tyres for mud.
    private const float Pull = 6.2f,
        TopSpeed = 21f,
        SpeedInMud = 9f,
        MudDrag = 0.35f;
    private const float PullOnStrip = 8f,
        TopSpeedOnStrip = 30f,
        SpeedInMudOnStrip = 12f;

    private const float Calm = 1f; // seconds: no driver reacts to what is lost just before the finish
    private const float Eagerness = 8f; // how much more than necessary a late driver speeds up
    private const float Braking = 0.3f;
    private const float Wander = 0.12f,
        Slip = 0.6f; // of the steering
    private const float Late = 0.9f; // of the wanted speed: below it the driver steers as straight as possible
    private const float LeastSlipSpeed = 6f, // metres a second
        SlipChance = 0.06f; // for each look at the speed

    private const float Sight = 1f; // seconds ahead for which the driver chooses a speed
    private const float SecondsToPress = 0.2f,
        LeastCorrection = 0.12f; // of the accelerator
    private const float Trust = 0.4f; // the weight of the latest drag that the driver has felt
    private const float Spared = 0.1f,
        Reserve = 0.05f; // at the start of a strip: mud and jumps only ever cost time, so some is saved before them
    private const float Impatience = 3f; // how much harder than usual a late driver accelerates in a bend

    // At each sample: the usual truck's speed, the seconds that it needs from there to the finish, and the metres from
    // the start.
    private readonly float[] speeds,
        left,
        ways;
    private readonly float seconds,
        pull;
    private readonly Timer clock;
    private readonly bool isStrip;

    private float drag; // what holds the truck back, as the driver feels it, in metres a second squared
    private float foot, // where the driver wants the accelerator
        pedal; // where it is
    private float lookedAt,
        looksAgainAt,
        speedThen;
    private float sway,
        swaysUntil;
    private bool brakes;

    /// <param name="clock">
    /// The clock of the race. It runs from the green light on, so that time lost at the start has to be made up for.
    /// </param>
    /// <param name="seconds">The time on that clock at the finish. It differs a little from race to race.</param>
    /// <param name="isStrip">
    /// Whether it is a straight strip of mud, where no driver lifts for a raised nose: that would cost two seconds.
    /// </param>
    public Pace(RacingLine line, Timer clock, float seconds, bool isStrip)
    {
        this.clock = clock;
        this.isStrip = isStrip;
        if (isStrip)
            foot = pedal = 1f;
        (pull, float topSpeed, float speedInMud) = isStrip
            ? (PullOnStrip, TopSpeedOnStrip, SpeedInMudOnStrip)
            : (Pull, TopSpeed, SpeedInMud);
        this.seconds = seconds * Numbers.Random.Next(0.985f, 1.025f);
        var bogs = TrackMudUtility.GetMudPatchRanges([.. SceneObject.FindAll<Mud>()], line);
        speeds = new float[line.InterpolatedPoints.Length];
        left = new float[speeds.Length];
        ways = [.. Enumerable.Range(0, speeds.Length).Select(line.Path.GetDistanceToInterpolatedNode)];
        speeds[0] = 2f;
        for (int i = 1; i < speeds.Length; i++)
        {
            float place = ways[i],
                speed = speeds[i - 1];
            float gain = bogs.Exists(bog => place > bog.min && place < bog.max)
                ? MudDrag * (speedInMud - speed)
                : pull * (1f - speed / topSpeed);
            speeds[i] = MathF.Min(MathF.Sqrt(speed * speed + 2f * gain * Way(i)), line.InterpolatedPoints[i].GoodSpeed);
        }
        int finish = line.Path.GetInterpolatedPointIndex(Array.FindIndex(line.Nodes, node => node.isFinishLine));
        for (int i = finish; i > 0; i--)
            left[i - 1] = left[i] + 2f * Way(i) / (speeds[i] + speeds[i - 1]);
        if (isStrip && left[0] > this.seconds)
            Quicken(left[0] / this.seconds);

        float Way(int i) => ways[i] - ways[i - 1];

        // The truck is stronger than the usual one. By that one's speeds the driver would seem late up to the end, and
        // finish well before the listed time.
        void Quicken(float factor)
        {
            for (int i = 0; i < speeds.Length; i++)
                (speeds[i], left[i]) = (speeds[i] * factor, left[i] / factor);
        }
    }

    /// <summary>Changes what a driver would do who goes as fast as possible.</summary>
    /// <param name="sample">The sample of the line where the truck is.</param>
    public void Hold(int sample, float speed, ref float accelerator, ref float brake, ref float steering)
    {
        float elapsed = clock.ElapsedTime;
        if (accelerator <= 0f && (brake > 0f || isStrip))
            return; // the truck goes backwards, or flies and will accelerate again when it lands
        float haste = (left[sample] + Calm) / (MathF.Max(seconds - elapsed, 0f) + Calm);
        float stillToCome = isStrip ? left[sample] / left[0] : 0f; // what is saved for later must not lead to an early finish
        bool hurries = haste > 1f - Spared * stillToCome;
        float share = haste > 1f ? 1f + Eagerness * (haste - 1f) : haste;
        if (hurries)
            share *= 1f + Reserve * stillToCome;
        float wanted = speeds[sample] * share;
        brakes = speed > (brakes ? wanted : wanted * 1.08f + 0.5f);
        if (elapsed >= looksAgainAt || (brakes && foot > 0f && elapsed > lookedAt + SecondsToPress))
            MoveFoot(speeds[SampleAhead(sample, MathF.Max(speed, pull / 2f) * Sight)] * share, hurries, elapsed, speed);

        if (elapsed > swaysUntil)
        {
            sway = Numbers.Random.Next(-Wander, Wander);
            swaysUntil = elapsed + Numbers.Random.Next(0.5f, 1.5f);
        }
        if (speed > wanted * Late)
            steering = Numbers.Clamp(steering + sway, -1f, 1f);

        float caution = isStrip ? 1f : accelerator * (hurries ? Impatience : 1f);
        float aim = MathF.Min(foot, caution);
        pedal += (aim - pedal) * Clock.StepLength / SecondsToPress;
        accelerator = pedal;
        if (brakes && pedal < 0.1f)
            brake = MathF.Max(brake, Braking);
    }

    // The driver has felt what the accelerator does, and puts it where it should lead to the wanted speed. There it
    // stays for a while.
    private void MoveFoot(float wanted, bool hurries, float elapsed, float speed)
    {
        float gain = (speed - speedThen) / MathF.Max(elapsed - lookedAt, Clock.StepLength);
        drag = Numbers.Clamp(Numbers.Lerp(drag, pull * foot - gain, Trust), -pull, pull);
        float next = Numbers.Clamp01((drag + (wanted - speed) / Sight) / pull);
        if (hurries && speed < wanted)
            next = 1f;
        if (MathF.Abs(next - foot) >= LeastCorrection || next is 0f or 1f)
            foot = next;
        if (foot < 1f && speed > LeastSlipSpeed && Numbers.Random.Chance(SlipChance))
        {
            sway = Numbers.Random.Chance(0.5f) ? Slip : -Slip;
            swaysUntil = elapsed + Numbers.Random.Next(0.2f, 0.4f);
        }
        (lookedAt, speedThen) = (elapsed, speed);
        looksAgainAt = elapsed + Numbers.Random.Next(0.4f, 0.8f);
    }

    private int SampleAhead(int sample, float way)
    {
        float place = ways[sample] + way;
        while (sample < ways.Length - 1 && ways[sample] < place)
            sample++;
        return sample;
    }
}
