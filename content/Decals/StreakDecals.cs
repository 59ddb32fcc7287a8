/*
 * Draws the decals that stretch along a flank, most on a sheet of 200 by 100. Flames rest on
 * Motifs.Fire, whose tongues point to -x, so they trail back from a nose on the right; Blaze
 * layers two of them. Stripes shift and repeat simple bars, and splashes take sizes, turns and
 * lengths from Chance. As Chance depends on its seed alone, a decal comes out the same at every
 * rendering, and its seed is what to change for another look.
 */
using System;
using FOZ.Content.Pictures;
using SkiaSharp;
using static FOZ.Content.Decals.DecalArt;
using static FOZ.Content.Decals.Motifs;

namespace FOZ.Content.Decals;

/// <summary>
/// Decals that run along a truck's flank: flames, stripes and splashes. The nose is to the right. Each stroke has a
/// line of code to itself.
/// </summary>
internal static class StreakDecals
{
    /// <summary>
    /// Eight ball adds its ball with With, after the flames, so that it lies on top of them. In
    /// Sunburst the disc is likewise last, over the inner ends of the ten flames.
    /// </summary>
    public static DecalArt[] Flames =>
        [
            Blaze("Classic", 4, Red, Orange, Yellow),
            Wide("Ghost", s =>
                s.Line(Fire(197f, 12f, 88f, 192f, 4), White, 2.5f).Line(Fire(190f, 32f, 68f, 120f, 2), White, 2f)
            ),
            Blaze("Gas burner", 5, Purple, Blue, 0xA0E8FF),
            Blaze("Toxic", 3, 0x1E7A20, Green, 0xEEFF60),
            Blaze("Inferno", 7, 0x801008, Red, Orange),
            Wide("Tribal", s =>
                s.Fill(Fire(198f, 10f, 90f, 196f, 3, 2f), Ink, 1.2f, White).Erase(Fire(180f, 36f, 66f, 110f, 2))
            ),
            Wide("Lick", s =>
                s.Fade(Fire(198f, 34f, 66f, 196f, 2, 1.5f), [Red, Orange, Yellow], isAcross: true, edge: 1.2f)
            ),
            new("Torch", s =>
                s.Fade(Flame, [Red, Orange], edge: 1.5f)
                    .At(25f, 46f, 0.5f, 0f, core => core.Fade(Flame, [Yellow, White]))
            ),
            Wide("Fire wall", s => s.Repeat(7, (_, i) =>
                {
                    // The remainder makes uneven heights without chance: 70, 81, 92, 77, 88, 73,
                    // 84.
                    float height = 70f + i * 37 % 26;
                    // The flame is scaled to its height and its top set to 98 - height, so that
                    // the feet stay level, between 96 and 97, whatever the height.
                    s.At(i * 23f - 4f, 98f - height, height / 100f, 0f, one => one.Fade(Flame, [Red, Orange, Yellow]));
                })),
            Blaze("Eight ball", 4, Red, Orange, Yellow)
                .With(s =>
                    s.Disc(162f, 50f, 27f, Ink, 2f, White).Disc(162f, 50f, 13f, White).Write("8", 162f, 50f, 17f, Ink)
                ),
            new("Sunburst", s =>
                s.Round(10, (ray, _) => ray.At(-13f, -50f, 0.27f, 0f, one => one.Fade(Flame, [Red, Orange])))
                    .Disc(50f, 50f, 21f, Yellow, 2f, Orange)
            ),
            Blaze("Candy", 6, Purple, Pink, White),
        ];

    public static DecalArt[] Stripes =>
        [
            Wide("Twin", s => s.Box(0f, 24f, 200f, 22f, White).Box(0f, 54f, 200f, 22f, White)),
            Wide("Slash", s =>
                s.Repeat(5, (_, i) => s.At(i * 34f, 0f, 1f, 0f, bar => bar.Fill(Slant(44f, 6f + i * 5f), White)))
            ),
            Wide("Rally", s =>
                s.Box(0f, 22f, 200f, 5f, White).Box(0f, 32f, 200f, 36f, White).Box(0f, 73f, 200f, 5f, White)
            ),
            Wide("Sunset", s => s.Repeat(4, (_, i) =>
                {
                    // Has one colour for each of the four bands, so a larger repeat count needs
                    // more colours here.
                    uint color = new[] { Yellow, Orange, Red, Brown }[i];
                    // Each band drops by 13 with a stroke of 10, which leaves 3 units clear
                    // between the level parts.
                    s.At(i * 7f, i * 13f, 1f, 0f, band =>
                        band.Line("M6 8H44Q56 8 64 20L76 38Q84 50 96 50H172", color, 10f)
                    );
                })),
            Wide("Hockey stick", s =>
                s.Fill("M198 78H50L14 14H44L68 58H198Z", White).Line("M198 86H45L5 14", White, 3f)
            ),
            Wide("Spear", s =>
                s.Fade("M2 50L150 26L198 50L150 74Z", [Steel, White, Steel], edge: 1f)
                    .Cut("M50 50L148 42L166 50L148 58Z")
            ),
            Wide("Chevrons", s =>
                s.Repeat(6, (_, i) =>
                    s.At(i * 29f, 0f, 1f, 0f, one =>
                        one.Fill("M2 12H22L50 50L22 88H2L30 50Z", i % 2 == 0 ? Yellow : Orange)
                    )
                )
            ),
            Wide("Swoosh", s =>
                s.Fade("M2 14Q70 96 198 56Q80 116 2 14Z", [Blue, Teal], isAcross: true)
                    .Fill("M22 12Q90 74 190 48Q90 88 22 12Z", White)
            ),
            Wide("Speed lines", s => s.Repeat(8, (_, i) =>
                {
                    // Lines are 7 high at the right and 11 apart. Each tapers to a tip somewhere
                    // from 0 to 90 across, so the lengths differ but the right edge stays
                    // straight.
                    float y = i * 11f;
                    s.Fill(
                        Sketch.Polygon([new(198f, 8f + y), new(198f, 15f + y), new(Chance(i + 3) * 90f, 11f + y)]),
                        White
                    );
                })),
            Wide("Heartbeat", s => s.Line("M4 54H50L62 36L76 76L96 6L116 94L130 44L138 54H196", Green, 6f)),
            Wide("Thunder", s =>
                s.Fade(
                    "M198 24L120 34L128 16L62 46L70 28L2 78L56 56L50 76L114 50L108 70L198 52Z",
                    [White, Yellow],
                    edge: 1.5f
                )
            ),
            Wide("Pinstripe", s =>
                s.Twice(100f, half =>
                    half.Line(
                        "M100 10Q88 50 50 46T4 56Q40 50 60 62T100 92Q80 56 44 30Q84 62 100 30M100 74Q70 40 24 42",
                        Cream,
                        1.8f
                    )
                )
            ),
        ];

    /// <summary>
    /// Arms and seed are all that tell the three splats apart; the two drip decals differ in colour
    /// and seed.
    /// </summary>
    public static DecalArt[] Splashes =>
        [
            new("Mud splat", s => Splat(s, Brown, arms: 11, seed: 1)),
            new("Paintball", s => Splat(s, Pink, arms: 16, seed: 20)),
            new("Ink blot", s => Splat(s, White, arms: 7, seed: 45)),
            Wide("Slime", s => Drips(s, Green, seed: 3)),
            Wide("Oil drips", s => Drips(s, Ink, seed: 30)),
            Wide("Mud spray", s => s.Repeat(170, (_, i) =>
                {
                    // The first factor falls from 9 to 1.4 at the last drop, i = 169, and so stays
                    // positive; many more drops would take it below zero.
                    float size = (9f - i * 0.045f) * (0.3f + 0.7f * Chance(i * 3)); // the further from the wheel, the smaller
                    // The spray widens as it goes back: the height varies by 12 units at the wheel
                    // and by about 80 at the far end.
                    s.Disc(190f - i * 1.08f, 86f - Chance(i) * (12f + i * 0.4f), size, Brown);
                })),
            Wide("Brush stroke", s => s.Repeat(22, (_, i) => // one line for each bristle
                {
                    // Passing false leaves the two points as an open line. The seeds i and i + 9
                    // let the two ends vary separately: the left one from 6 to 50, the right one
                    // from 174 to 194.
                    var bristle = Sketch.Polygon(
                        [new(6f + Chance(i) * 44f, 34f + i * 2.4f), new(194f - Chance(i + 9) * 20f, 14f + i * 2.4f)],
                        false
                    );
                    // Widths of 2.2 to 4.2 against a spacing of 2.4 let bristles overlap in places
                    // and leave thin slits in others.
                    s.Line(bristle, White, 2.2f + Chance(i + 5) * 2f);
                })),
            new("Claw marks", s =>
                s.Repeat(4, (_, i) =>
                    s.At(i * 17f - 8f, i * 3f, 0.9f, 0f, one =>
                        one.Fill("M62 2L46 22L45 30L32 46L32 54L22 68L14 96L30 72L36 68L40 54L48 44L51 30Z", Red, 0.8f)
                    )
                )
            ),
            new("Crack", s =>
                s.Round(9, (ray, i) =>
                    ray.At(0f, 0f, 0.6f + Chance(i) * 0.4f, i * 7f, one =>
                        one.Fill("M-3 0L-6-16L1-26L-3-49L5-26L-1-15L4 0Z", White)
                    )
                )
            ),
            Wide("Tyre track", s =>
                s.Repeat(10, (_, i) =>
                    s.At(i * 17f, 0f, 1f, 0f, lug =>
                        lug.Fill("M2 12H13L38 52H29Z", Brown).Fill("M10 88H21L44 54H36Z", Brown)
                    )
                )
            ),
            Wide("Wave", s =>
                s.Repeat(3, (_, i) =>
                    s.At(i * 54f, 0f, 1f, 0f, one =>
                        one.Fade(
                            "M2 92C30 86 22 14 66 14C84 14 92 30 86 42C78 28 58 34 60 56Q64 82 92 92Z",
                            [White, Teal, Blue],
                            edge: 1f
                        )
                    )
                )
            ),
        ];

    /// <summary>
    /// Adding the delegates runs both on the same sheet in this order, so more paints over the
    /// first drawing; name and width carry over from art.
    /// </summary>
    private static DecalArt With(this DecalArt art, Action<Sketch> more) => art with { Draw = art.Draw + more };

    /// <summary>
    /// Lays a shorter fire over a longer one: the outer tips reach back to about 3, the inner ones
    /// no further than 192 - 125 = 67. The inner fire has one tongue less, but at least 2, and
    /// another phase, so that its tongues don't follow the outer ones. Colours run from the tips at
    /// the left to the root at the right.
    /// </summary>
    private static DecalArt Blaze(string name, int tongues, uint tips, uint middle, uint core) =>
        Wide(name, s =>
            s.Fade(Fire(197f, 10f, 90f, 194f, tongues), [tips, middle, middle], isAcross: true, edge: 1.2f)
                .Fade(Fire(192f, 26f, 74f, 125f, Math.Max(2, tongues - 1), 2f), [middle, core, core], isAcross: true)
        );

    /// <summary>A bar that leans towards the nose.</summary>
    private static SKPath Slant(float lean, float width) =>
        Sketch.Polygon([new(2f, 10f), new(2f + width, 10f), new(lean + width - 8f, 90f), new(lean - 8f, 90f)]);

    /// <summary>
    /// Each arm is scaled by 0.55 to 1 and turned up to 20 degrees beyond its even share of the
    /// circle. Its foot is 12 to each side and 12 out, at most 17 from the middle, so the disc of
    /// radius 20 hides the joint. The small drop's size comes from i without the seed, so it is
    /// alike in all splats.
    /// </summary>
    private static void Splat(Sketch sheet, uint color, int arms, int seed) =>
        sheet
            .Disc(50f, 50f, 20f, color)
            .Round(arms, (ray, i) =>
                ray.At(0f, 0f, 0.55f + 0.45f * Chance(seed + i), 20f * Chance(seed + i * 5), one =>
                    one.Fill("M-12-12Q-1-22-3-34A5 5 0 1 1 3-34Q1-22 12-12Z", color)
                        .Disc(9f, -46f, 1f + 2.2f * Chance(i), color)
                )
            ); // a drop that flew on

    private static void Drips(Sketch sheet, uint color, int seed) =>
        sheet
            .Box(2f, 4f, 196f, 18f, color, 4f)
            .Repeat(14, (_, i) =>
            {
                // Fourteen drips at 14.4 apart fit the bar: the last starts at 2 + 187.2 = 189.2
                // and, 8.8 wide, ends at 198 like the bar. Lengths go from 26 to 90, so the lowest
                // tip stays at 96 or above.
                float left = i * 14.4f,
                    length = 26f + 64f * Chance(seed + i);
                sheet
                    .Box(2f + left, 6f, 8.8f, length, color, 4.4f)
                    .Box(4f + left, length - 8f, 1.6f, 8f, 0x80FFFFFF, 0.8f); // glint
                // The gap between drips is 14.4 - 8.8 = 5.6 wide, so a hole of radius 2.8 in its
                // middle, on the bar's lower edge at 22, fits exactly. Fourteen drips have 13
                // gaps, hence no hole after the last.
                if (i < 13)
                    sheet.Cut(13.6f + left, 22f, 2.8f); // rounds off the gap between two drips
            });
}
