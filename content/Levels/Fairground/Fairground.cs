/*
 * Describes the night fair as a venue: its colours, land and light, its call, and four courses.
 * Each course is told as a Way, leg by leg, where a leg starts at the end of the one before it, so
 * a changed length moves what follows until a ToX or ToZ takes it up. Gaps are handed RingOfFire
 * or Dodgems, which put the rides on their floor, measured from the lip. LightAt shares the table
 * of masts and PoolOf with the scenery, so that the ground is bright where the beams point.
 */
using System;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Sounds;
using JUXFramework;
using static FOZ.Content.Levels.Obstacles;
using static FOZ.Content.Levels.Shapes;

namespace FOZ.Content.Levels;

/// <summary>The county fair at night, under floodlights and a thousand bulbs.</summary>
public sealed partial class Fairground() : Venue("Fairground", 5)
{
    // The gaps with rides in them, in metres, and the way from the lip to the middle of their floor. Where a gap grows, its
    // middle moves by half as much.
    private const float RingGap = 13f,
        RingFromLip = 4.7f,
        DodgemGap = 9f,
        DodgemsFromLip = 3.3f;

    // The sun stands for the bank of floodlights behind the start; its disc in the sky passes for the moon.
    public override Mood Mood { get; } =
        new(SkyHigh: Color.Hex(0x0A1030), SkyLow: Color.Hex(0x3C2458), Bounce: Color.Hex(0x4C3C40))
        {
            Sun = (Color.Hex(0xFFE6C8), 1.3f),
            SunAt = (40f, 28f),
            Clouds = (Color.Hex(0x2C2850), 0.3f),
            Haze = (Color.Hex(0x1E1840), 0.0034f),
            Ambient = 3f,
            Reflector = 2f,
            Fill = Color.Hex(0xB4A8A8),
            Contrast = 0.16f,
            Bloom = 0.16f,
            Banks = 0.6f,
            Motes = new(
                0.05f,
                new(0.4f, -0.7f, 0.2f),
                Color.Hex(0xFFC030),
                Color.Hex(0xF04898),
                Color.Hex(0x40C8D8),
                Color.Hex(0xF8F0E0)
            ), // confetti
            Floodlights =
            [
                (Color.Hex(0xFFD9A8), 0.75f, new(91f, 25f, 44f)),
                (Color.Hex(0xC8D8FF), 0.6f, new(-91f, 25f, 44f)),
                (Color.Hex(0xFFC0E0), 0.45f, new(40f, 25f, -91f)),
            ],
        };

    public override Soil Soil { get; } =
        new(
            Packed: Color.Hex(0x6E5648),
            Loose: Color.Hex(0xA48A6C),
            Slope: Color.Hex(0x846850),
            Mud: Color.Hex(0x52423A)
        )
        {
            Puddles = 0.3f,
            Grass = Color.Hex(0x446040),
            DryGrass = Color.Hex(0x66744A),
            Stain = Color.Hex(0xC4A470),
            DeepWater = Color.Hex(0x141E44),
            ShallowWater = Color.Hex(0x5A5478),
        };

    public override Badge Badge { get; } =
        new(
            Color.Hex(0xB81E78),
            Color.Hex(0xFFF4DC),
            Color.Hex(0xFFB42C),
            "ROLL UP, ROLL OVER",
            "M48 0 L68 6 L52 12 L52 18 Q66 44 100 56 L100 64 L92 64 L92 98 L64 98 Q54 84 50 66 Q46 84 36 98 L8 98 L8 64 L0 64 L0 56 Q34 44 48 18 Z"
        );

    public override float CornerRadius => 30f;
    /// <summary>
    /// Aims at the big wheel, which Build puts at x = -8, z = 108. If the wheel moves, this and the
    /// neon glow in LightAt have to follow.
    /// </summary>
    public override (Vector3 From, Vector3 Aim) Showpiece => (new(22f, 5f, 20f), new(-8f, 24f, 110f));
    public override Coat Structure => Coat.Painted(0x8C90B8);

    public override void Land(Vector2 place, float outside, ref GroundSpot spot)
    {
        spot.Loose = 0.9f;
        // Full grass further than 20 m outside, and patches nearer in: a noise of 0.1 gives
        // Smooth(0.63).
        spot.Grass = outside > 20f ? 1f : Numbers.Smooth(0.45f + Lie.Noise(place, 24f, 5f) * 1.8f);
        // The factor grows from 0 at 120 m to 1 at 480 m, so the hills begin without a step. At
        // 480 m, a noise of 0.5 makes 60 m. Nearer land keeps the height it came with.
        if (outside > 120f)
            spot.Height = Lie.Between(120f, 480f, outside) * (30f + Lie.Noise(place, 240f) * 60f);
    }

    // Pools under the masts, warm and cold by turns, the glow of the big wheel, and darkness beyond the fair.
    public override Vector3 LightAt(Vector2 place)
    {
        Vector3 warm = new(1.75f, 1.4f, 0.95f),
            cold = new(1.2f, 1.4f, 1.85f),
            neon = new(0.34f, 0.14f, 0.3f),
            night = new(0.26f, 0.26f, 0.38f);
        // Night light has a factor of 1.1 at the edge of the arena and sinks to 0.1 at 90 m
        // outside, so it never goes quite black.
        Vector3 light = night * (Lie.Between(90f, 0f, Grounds.Outside(place, CornerRadius)) + 0.1f);
        foreach (var (x, z) in masts)
            light +=
                (x > 0f ? warm : cold)
                * Lie.Between(PoolRadius * 1.1f, PoolRadius * 0.6f, Vector2.Distance(place, PoolOf(x, z)));
        // A weaker warm pool lies round the origin, full up to 8 m and gone at 26 m. The neon is
        // centred 16 m in front of the wheel and drops to about a third at 36 m.
        light +=
            warm * (0.7f * Lie.Between(26f, 8f, place.Length()))
            + neon * MathF.Exp(-Vector2.DistanceSquared(place, new Vector2(-8f, 92f)) / 1300f);
        // The lights simply add up, so each channel is capped. The middle of a cold pool in the
        // arena already gets there: its blue is 1.85 + 0.38 * 1.1, or about 2.27.
        return Vector3.Min(light, new Vector3(2.2f));
    }

    // The middle of the pool of light under a mast, on the strip beside it or in the arena.
    private static Vector2 PoolOf(float x, float z) => z < -110f ? new Vector2(0f, z) : new Vector2(x, z) * 0.56f;

    // The steam organ.
    public override Signal Call()
    {
        // The last note starts at 1.26 s and lasts 0.9 s, which leaves about 0.6 s of silence for
        // the reverb to die away in.
        var tune = Signal.Silence(2.8f);
        float[] notes = [523f, 659f, 784f, 1047f, 988f, 880f, 784f, 1047f];
        for (int i = 0; i < notes.Length; i++)
        {
            float hertz = notes[i],
                seconds = i == notes.Length - 1 ? 0.9f : 0.17f;
            // The pitch wavers by 0.8%, nearly seven times a second. The filter follows the note,
            // so that high and low ones keep a similar tone.
            tune.Add(
                Signal
                    .Pulse(seconds, time => hertz * (1f + 0.008f * MathF.Sin(time * 42f)))
                    .LowPass(hertz * 3f)
                    .Fade(0.015f, 0.04f),
                i * 0.18f
            );
            // A short bass note under every other note, 131 Hz and 98 Hz by turns.
            if (i % 2 == 0)
                tune.Add(Signal.Pulse(0.15f, _ => i % 4 == 0 ? 131f : 98f).LowPass(600f).Fade(0.01f, 0.05f), i * 0.18f);
        }
        return tune.Reverb(1.3f, 0.3f);
    }

    // Leads through the ring of fire, and round the wall of death.
    protected override Course Freestyle() =>
        Course
            .Along(
                new Way(-8f, -70f, 0f)
                    .On(38f)
                    .Over(Gap(4.6f, RingGap, RingOfFire))
                    .ToZ(48f)
                    .Right(225f, 21f, bank: 5.5f)
                    .On(10f)
                    .Left(45f, 20f)
                    .On(6f)
                    .Over(Cars(5))
                    .ToZ(-44f)
                    .Left(180f, 21f, bank: 4f)
                    .On(14f)
                    .Over(Table(2.4f))
                    .On(12f)
                    .On(20f)
                    .InMud(0.75f)
                    .On(4f)
                    .Finish(12f)
            )
            .With(Backflip(), -34f, 44f)
            .With(Gap(3f, DodgemGap, Dodgems), -60f, -24f)
            .With(Ford(26f, depth: 1.4f), -36f, -56f)
            .With(Donuts(), -34f, 16f)
            .With(Row(5f, Breakables.Stall, Breakables.Stall, Breakables.Stall), -34f, -12f)
            .With(Skittles(), -60f, 40f)
            .With(Hill(2.2f), 36f, -36f, halfWidth: 3f)
            .With(Row(0f, Breakables.Caravans[2]), 38f, 6f)
            .With(Row(0f, Breakables.BaleWall), -60f, -44f);

    /// <summary>
    /// One half of a course that is mirrored across x = 0. ToZ and ToX end the straights at fixed
    /// places, so the length of an obstacle does not shift the bends: the first one runs from (8,
    /// 50) to (26, 68) whatever the gap measures. An obstacle that reaches past such a place makes
    /// Way throw. The two half turns lead back and forth between x = 44 and 54, from z = 68 down to
    /// 4.
    /// </summary>
    protected override Course Drag() =>
        Course.Mirrored(
            new Way(8f, -68f, 0f)
                .On(44f)
                .Over(Gap(2.8f, DodgemGap, Dodgems))
                .ToZ(50f)
                .Right(90f, 18f, bank: 3f)
                .On(4f)
                .Over(Rollers(3, 0.5f))
                .ToX(54f)
                .Right(180f, 16f, bank: 3f)
                .ToX(44f)
                .Left(180f, 16f, bank: 1.5f)
                .ToX(54f)
                .Right(90f, 16f, bank: 2f)
                .On(5f)
                .Over(Cars(3))
                .On(5f)
                .Finish(21f)
        );

    /// <summary>
    /// Straights are split because mud applies to the last leg only. The 42 m before each hole on
    /// one side equal its swerve, so drivers have room to leave the middle before the mud begins.
    /// The tables set their own speed, in kilometres an hour, which Leg.Speed then returns.
    /// </summary>
    protected override Course QuarterMile() =>
        Course.OnTheStrip(way =>
            way.On(44f)
                .On(36f)
                .InMud(0.75f)
                .On(16f)
                .Over(Table(1.4f) with { Speed = 88f })
                .On(42f)
                .On(42f)
                .PastMudOnRight(1f, swerve: 42f)
                .On(40f)
                .Over(Table(1.6f) with { Speed = 88f })
                .On(42f)
                .On(42f)
                .PastMudOnLeft(1f, swerve: 42f)
        );

    /// <summary>
    /// The half turns lead through four lanes, at x = 62, 20, -20 and -60. The bends of 25, 50 and
    /// 25 degrees cancel out: the truck swings about 5.6 m to the left and comes back to its line
    /// and heading. Their mud forms one pit, which keeps the depth of its first leg, so a change to
    /// the later two depths has no effect.
    /// </summary>
    protected override Course MudBog() =>
        Course.Along(
            new Way(62f, -62f, 0f)
                .On(24f)
                .On(56f)
                .InMud(0.8f)
                .ToZ(40f)
                .Left(180f, 21f)
                .InMud(0.8f)
                .On(8f)
                .Over(Moguls(4))
                .On(6f)
                .On(40f)
                .InMud(0.8f)
                .ToZ(-46f)
                .Right(180f, 20f)
                .InMud(0.85f)
                .On(10f)
                .Left(25f, 30f)
                .InMud(0.85f)
                .Right(50f, 30f)
                .InMud(0.85f)
                .Left(25f, 30f)
                .InMud(0.85f)
                .On(6f)
                .Over(Hill(1.6f))
                .ToZ(44f)
                .Left(180f, 20f)
                .InMud(0.85f)
                .On(8f)
                .On(44f)
                .InMud(0.9f)
                .On(8f)
                .Finish(24f)
        );

    // The ring stands in the ground without masts: beside the ramp, these would catch trucks that miss it by a little.
    private static void RingOfFire(Site site, Pose lip, float halfWidth)
    {
        const float Radius = 9.5f,
            Middle = 8f; // its lower edge lies in the ground, or it would hide a truck that stops behind it
        Pose gap = lip.At(RingFromLip);
        site.Add(Rides.IronRing(Radius), gap, height: Middle);
        site.AddSpinning(Rides.Flames(Radius, 1), gap.Place.MapXZ() + Vector3.UnitY * Middle, Turned(gap.Heading), 55f);
        // The second set of flames turns against the first and stands 0.3 m further on, so that
        // the two do not lie in one plane.
        site.AddSpinning(
            Rides.Flames(Radius, 2),
            gap.At(0.3f).Place.MapXZ() + Vector3.UnitY * Middle,
            Turned(gap.Heading),
            -40f
        );
    }

    private static void Dodgems(Site site, Pose lip, float halfWidth)
    {
        // Three cars stand side by side at -3.2, 0 and 3.2 m, turned by 70, 90 and 110 degrees
        // from the direction of the jump.
        for (int i = -1; i <= 1; i++)
            site.Add(Rides.Dodgem(Rides.Bulbs[i + 1]), lip.At(DodgemsFromLip, i * 3.2f).Turn(90f + i * 20f));
    }
}
