/*
 * Draws the decals that are built from plain geometry, on sheets of 100 by 100 or, through Wide,
 * 200 by 100. Shapes are single emblems, patterns repeat a small motif, and flags go through Flag,
 * which puts a design on a waving cloth. Most patterns count one index i through Repeat and split
 * it into column and row by remainder and division, so the count must equal columns times rows.
 * Variation comes from Chance or from remainders, which keeps each picture the same at every run.
 */
using System;
using FOZ.Content.Pictures;
using static FOZ.Content.Decals.DecalArt;
using static FOZ.Content.Decals.Motifs;

namespace FOZ.Content.Decals;

/// <summary>
/// Plain shapes to build with, patterns, and the flags of imaginary countries. Each stroke has a line of code to
/// itself.
/// </summary>
internal static class ShapeDecals
{
    /// <summary>
    /// Order matters within a drawing: a Cut or Erase takes out what is there already, so holes
    /// such as jewels and nail holes follow the fills. The wings' feathers shift by 11 and shrink
    /// by 0.13 each, which keeps their inner ends together: the first ends at 86 and the last at 33
    /// + 86 * 0.61 = 85.5, all hidden by the disc, whose edge is at 76.
    /// </summary>
    public static DecalArt[] Shapes =>
        [
            new("Star", s => s.Fill(Sketch.Star(50f, 54f, 50f, 20f, 5), White)),
            new("Disc", s => s.Disc(50f, 50f, 48f, White)),
            new("Square", s => s.Box(2f, 2f, 96f, 96f, White)),
            new("Triangle", s => s.Fill("M50 6L98 92H2Z", White)),
            new("Ring", s => s.Ring(50f, 50f, 42f, White, 12f)),
            new("Arrow", s => s.Fill("M2 36H54V12L98 50L54 88V64H2Z", White)),
            new("Lightning", s => s.Fade(Bolt, [White, Yellow, Orange], edge: 2f)),
            new("Heart", s => s.Fade("M50 92C-24 40 22-14 50 26C78-14 124 40 50 92Z", [Pink, Red], edge: 2f)),
            new("Spade", s =>
                s.Fill(
                    "M50 4C70 34 96 44 92 64C88 82 64 82 55 68Q56 86 68 96H32Q44 86 45 68C36 82 12 82 8 64C4 44 30 34 50 4Z",
                    Ink,
                    2f,
                    White
                )
            ),
            new("Shield", s =>
                s.Fade(Shield, [Blue, Navy], edge: 2.5f, edgeColor: White).Erase(Sketch.Star(50f, 48f, 26f, 10f, 5))
            ),
            new("Crown", s =>
                s.Fade(Crown, [Yellow, Orange], edge: 2f)
                    .Box(10f, 86f, 80f, 9f, Yellow, 2f, 2f) // its band
                    .Repeat(3, (_, i) => s.Cut(28f + i * 22f, 68f, 5f))
            ), // jewels
            new("Cog", s => s.Fade(Cog(50f, 50f, 48f, 10), [White, Steel], edge: 1.5f).Cut(50f, 50f, 18f)),
            new("Spanners", s =>
                s.Twice(50f, half =>
                    half.At(50f, 50f, 1f, 45f, one =>
                        one.Box(-5f, -40f, 10f, 80f, Steel, 0f, 1.5f) // handle
                            .Disc(0f, -42f, 14f, Steel) // jaw
                            .Disc(0f, 44f, 11f, Steel) // ring
                            .Cut("M-6-60H6V-40L0-36L-6-40Z")
                            .Cut(0f, 44f, 5.5f)
                    )
                )
            ),
            new("Horseshoe", s =>
                s.Fade(
                        "M16 6H36C14 50 30 78 50 78S86 50 64 6H84V16C106 60 84 98 50 98S-6 60 16 16Z",
                        [Yellow, Orange],
                        edge: 1.5f
                    )
                    .Twice(50f, half => half.Cut(20f, 30f, 2.6f).Cut(17f, 52f, 2.6f).Cut(25f, 75f, 2.6f))
            ), // nail holes
            Wide("Wings", s =>
                s.Twice(100f, half =>
                        half.Repeat(4, (_, i) => // feathers
                            half.At(i * 11f, 22f + i * 14f, 1f - i * 0.13f, 0f, one =>
                                one.Fill("M2 0H86V12H20Q8 10 2 0Z", White, 1f)
                            )
                        )
                    )
                    .Disc(100f, 48f, 24f, Red, 3f, White)
                    .Erase(Sketch.Star(100f, 49f, 19f, 7.5f, 5))
            ),
        ];

    /// <summary>
    /// Bars of the hazard pattern start at -40 and run past 200, and the band clips them. The
    /// cobweb has ten rays, 36 degrees apart, and its thread runs from 0, -47 to 27.6, -38, the
    /// point at the same distance on the next ray; another number of rays needs another end point.
    /// </summary>
    public static DecalArt[] Patterns =>
        [new("Chequers", s => s.Chequers(8, 8, 12.5f, White)), Wide("Fading chequers", s => s.Repeat(128, (_, i) =>
                {
                    // 128 squares are 16 columns by 8 rows, which at 12.5 units fill the sheet of
                    // 200 by 100.
                    int column = i % 16,
                        row = i / 16;
                    // Squares grow from left to right, from 1.1 units in column 0 to the full 12.5
                    // from column 10 on; column 4 gets 12.5 * 5 / 11 = 5.7. Half of the difference
                    // is added to the position to keep each in the middle of its cell.
                    float size = 12.5f * MathF.Min(1f, (column + 1) / 11f);
                    if ((column + row) % 2 == 0)
                        s.Box(
                            column * 12.5f + (12.5f - size) / 2f,
                            row * 12.5f + (12.5f - size) / 2f,
                            size,
                            size,
                            White
                        );
                })), Wide("Halftone", s => s.Repeat(180, (_, i) =>
                {
                    int column = i % 18,
                        row = i / 18;
                    // Odd rows shift by 5.4, half the spacing. The radius grows from 0.6 to 0.6 +
                    // 17 * 0.28 = 5.36, so the largest dots are 10.72 wide and just fail to touch
                    // at a spacing of 10.8.
                    s.Disc(5f + column * 10.8f + row % 2 * 5.4f, 7f + row * 9.5f, 0.6f + column * 0.28f, White);
                })), Wide("Hazard", s => s.Within(Sketch.Rectangle(0f, 26f, 200f, 48f), band => band.Repeat(7, (_, i) => band.At(i * 36f - 40f, 0f, 1f, 0f, one => one.Fill("M0 74L40 26H58L18 74Z", Yellow))))), new("Honeycomb", s => s.Repeat(25, (_, i) =>
                {
                    int column = i % 5,
                        row = i / 5;
                    // A star of three points with equal radii has six even corners, which makes
                    // the cell. Rows hold five cells, so colouring by i % 3 moves the orange ones
                    // along from row to row: columns 0 and 3, then 1 and 4, then 2.
                    s.Fill(
                        Sketch.Star(10f + column * 18f + row % 2 * 9f, 18f + row * 15.6f, 9f, 9f, 3),
                        i % 3 == 0 ? Orange : Yellow
                    );
                })), Wide("Tiger", s => s.Repeat(9, (_, i) => s.At(4f + i * 21f, 3f + i % 2 * 16f, 0.78f + Chance(i) * 0.18f, 0f, stripe => stripe.Fill("M4 0C24 20 4 34 18 52Q22 66 10 84C14 62-4 58 2 38Q8 20 4 0Z", Ink)))), new("Leopard", s => s.Repeat(16, (_, i) =>
                {
                    int column = i % 4,
                        row = i / 4;
                    // Turning each spot by a further 83 degrees moves the gaps in its ring, so one
                    // motif does not look repeated.
                    s.At(11f + column * 23f + row % 2 * 9f, 13f + row * 24f, 0.8f + Chance(i) * 0.3f, i * 83f, spot =>
                        spot.Disc(0f, 0f, 6f, Orange).Line("M-7 3Q-9-7 0-8M5-6Q10 0 6 5M1 8L-2 8", Ink, 4f)
                    ); // the dark ring round it, with gaps
                })), Wide("Camouflage", s => s.Repeat(36, (_, i) =>
                {
                    // The index i * 7 % 4 runs 0, 3, 2, 1 and starts over, so side by side blobs
                    // differ in colour. With nine in a row, the blob below differs too.
                    uint color = new uint[] { 0x4E6230, 0x2A3420, 0xA09464, Brown }[i * 7 % 4];
                    s.At(20f + i % 9 * 20f, 20f + i / 9 * 20f, 0.7f + Chance(i) * 0.4f, i * 67f, blob =>
                        blob.Fill("M-16 0C-20-14-4-6 0-12S20-12 14-2S18 14 4 10S-12 16-16 0Z", color)
                    );
                })), new("Tread plate", s => s.Repeat(36, (_, i) =>
                {
                    int column = i % 6,
                        row = i / 6;
                    // Neighbours lie at 45 and 135 degrees. Since a row has six ribs, i alone
                    // would give every row the same start; adding row flips it, so rib 0 gets 45
                    // and rib 6, below it, (6 + 1) % 2 * 90 + 45 = 135.
                    s.At(9f + column * 16.4f, 9f + row * 16.4f, 1f, (i + row) % 2 * 90f + 45f, rib =>
                        rib.Fade("M-10 0Q0-6 10 0Q0 6-10 0Z", [White, Steel])
                    );
                })), new("Cobweb", s => s.Round(10, (ray, _) => ray.Line("M0 0V-49", White, 1.2f).Repeat(4, (_, i) => ray.At(0f, 0f, 0.25f + i * 0.23f, 0f, one => one.Line("M0-47Q11-35 27.6-38", White, 1.8f))))), // from ray to ray
            Wide("Star field", s => s.Repeat(24, (_, i) => s.Fill(Sketch.Star(10f + i * 7.5f, 16f + i * 29 % 70, 3f + i * 0.5f, 1.2f + i * 0.2f, 5), White)))];

    /// <summary>
    /// Designs may run over the cloth, because Flag clips them: the chequers of Finish are 6 * 16 =
    /// 96 high on a cloth of 90.
    /// </summary>
    public static DecalArt[] Flags =>
        [
            Flag("Finish", White, s => s.Chequers(10, 6, 16f, Ink)),
            Flag("Pirate", Ink, s => s.At(44f, 10f, 0.72f, 0f, BeastDecals.Skull)),
            Flag("Mudland", Brown, s =>
                s.Fill("M0 0H160V44Q140 30 120 44T80 44T40 44T0 44Z", Teal) // sky, down to the ruts
                    .Disc(124f, 20f, 11f, Yellow)
            ), // sun
            Flag("Cog Isles", Navy, s =>
                s.Box(0f, 70f, 160f, 10f, Orange).Fill(Cog(80f, 36f, 26f, 8), White).Disc(80f, 36f, 10f, Navy)
            ),
            Flag("Voltania", Purple, s =>
                s.Fill("M160 0V90H0Z", Ink).At(44f, 9f, 0.72f, 0f, bolt => bolt.Fill(Bolt, Yellow))
            ),
            Flag("Upper Airborne", Teal, s =>
                s.Fill("M0 90L110 40V90Z", Cream) // ramp
                    .Line("M112 32Q134 10 150 40", White, 4f)
            ), // and the flight from it
            Flag("Kingdom of Rust", 0xA84A1C, s =>
                s.Box(0f, 0f, 22f, 90f, Ink)
                    .Box(138f, 0f, 22f, 90f, Ink)
                    .At(50f, 16f, 0.6f, 0f, crown => crown.Fill(Crown, Cream))
            ),
            Flag("Nitro Republic", Green, s =>
                s.Fill("M0 0L60 45L0 90L100 45Z", Ink).At(98f, 20f, 0.5f, 0f, flame => flame.Fill(Flame, White))
            ),
            Flag("Saltmark", White, s =>
                s.Repeat(4, (_, i) =>
                    s.At(i * 40f, 0f, 1f, 0f, one => one.Fill("M20 8L38 45L20 82L2 45Z", i % 2 == 0 ? Pink : Teal))
                )
            ),
            Flag("Free Pines", Orange, s =>
                s.Repeat(3, (_, i) =>
                    s.At(38f + i * 42f, 12f + (i + 1) % 2 * 14f, 1f, 0f, one =>
                        one.Fill("M0 0L14 24H7L20 48H3V80H-3V48H-20L-7 24H-14Z", 0x14442A)
                    )
                )
            ),
        ];

    /// <param name="draw">Draws the design on a cloth of 160 by 90.</param>
    private static DecalArt Flag(string name, uint cloth, Action<Sketch> draw)
    {
        // One outline serves as cloth, as clip for the design and as area for the folds, so the
        // three stay in line. The design itself is not bent by the waves.
        const string waving = "M0 8Q40-8 80 8T160 8V82Q120 98 80 82T0 82Z";
        // The folds come last, as part-transparent dark and light bands, so that they shade the
        // design as well as the cloth. The offset of 22, 5 puts the cloth at 22 to 182 across.
        return Wide(name, s =>
            s.At(22f, 5f, 1f, 0f, flag =>
                flag.Line("M-3 2V92", Steel, 4f) // pole
                    .Fill(waving, cloth, 1.2f)
                    .Within(Sketch.Path(waving), draw)
                    .Fade(waving, [0x30000000, 0x28FFFFFF, 0x01000000, 0x48000000, 0x18FFFFFF], isAcross: true)
            )
        ); // folds
    }
}
