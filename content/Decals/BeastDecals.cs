/*
 * Describes decals as names with actions that draw on a Sketch, in two sets: Faces for mouths and
 * eyes, Beasts for heads and whole animals. Mouth, Eyes and Head turn a few paths and numbers into
 * such actions, and Skull is an action itself, so that it can stand alone or inside another
 * picture. Wide art is laid out around x = 100, other art around x = 50, and y grows downwards.
 * Symmetrical art gives its left half to Twice, which mirrors it. Strokes cover those before them,
 * so their order matters: outlines come first, then fills, and holes mostly last.
 */
using System;
using FOZ.Content.Pictures;
using static FOZ.Content.Decals.DecalArt;
using static FOZ.Content.Decals.Motifs;

namespace FOZ.Content.Decals;

/// <summary>
/// Mouths and eyes that turn a truck into a beast, and pictures of beasts. Each stroke has a line of code to itself.
/// </summary>
internal static class BeastDecals
{
    /// <summary>
    /// Drawn twice, 17 wide in ink and then 13 wide in green, which leaves an outline of 2 on
    /// either side. The rattle sits on its start at (10, 34) and the head covers its end at (160,
    /// 46), so move those along with it.
    /// </summary>
    private const string RattlerCoils = "M10 34C10 96 56 92 62 52S108 10 112 52S150 84 160 46";

    // Half of its width stays. Without it, the holes in a white decal would be lost on white paint.
    private const float HoleRim = 3f;

    /// <summary>
    /// Builds new art at each call. The gum curves of the mouths must follow their lips, or teeth
    /// float in the throat or vanish behind the lips. Dividing x by 63.7 makes half a sine wave as
    /// long as the sheet is wide, since 63.7 times pi is about 200: the upper gum of the grin goes
    /// from y = 14 at the left edge down to 31 in the middle and back to 14. The shark's divisors
    /// differ, which makes its mouth lopsided.
    /// </summary>
    public static DecalArt[] Faces =>
        [
            Mouth(
                "Shark mouth",
                lips: "M4 22Q90 46 196 10Q190 60 150 88Q50 92 4 22Z",
                throat: Red,
                teeth: 12,
                upper: x => 19f + MathF.Sin(x / 66f) * 13f - x * 0.04f,
                lower: x => 40f + MathF.Sin(x / 82f) * 50f
            ),
            Mouth(
                "Grin",
                lips: "M4 16Q100 50 196 16Q170 92 100 92T4 16Z",
                throat: Ink,
                teeth: 10,
                upper: x => 14f + MathF.Sin(x / 63.7f) * 17f,
                lower: x => 50f + MathF.Sin(x / 63.7f) * 44f
            ),
            Mouth(
                "Snarl",
                lips: "M4 70Q20 8 100 14T196 70Q150 96 100 86T4 70Z",
                throat: 0x600C14,
                teeth: 8,
                upper: x => 34f - MathF.Sin(x / 63.7f) * 24f,
                lower: x => 90f
            ),
            Wide("Fangs", s =>
                s.Twice(100f, half =>
                    half.Fade("M22 14Q18 62 46 96Q44 56 58 20Z", [Cream, White], edge: 1.5f) // the long one
                        .Fade("M60 20L70 54L80 22Z", [Cream, White], edge: 1.5f)
                        .Fade("M81 22L90 50L99 22Z", [Cream, White], edge: 1.5f)
                        .Line("M12 10Q56 22 100 21", Red, 8f)
                )
            ), // gums
            Wide("Saw teeth", s =>
                s.Repeat(8, (_, i) =>
                    s.At(4f + i * 24f, 24f, 1f, 0f, one =>
                        one.Fade("M0 0H24Q22 30 4 54Q8 24 0 0Z", [Steel, White], edge: 1.2f)
                    )
                )
            ),
            Eyes("Angry eyes", Yellow, Orange, pupil: 4f),
            Eyes("Snake eyes", Green, Yellow, pupil: 2.2f),
            Eyes("Demon eyes", Red, Orange, pupil: 8f),
            Wide("Goofy eyes", s =>
                s.Disc(62f, 52f, 42f, White, 3f)
                    .Disc(144f, 58f, 34f, White, 3f)
                    .Ring(74f, 62f, 15f, Ink, HoleRim)
                    .Ring(136f, 46f, 12f, Ink, HoleRim)
                    .Cut(74f, 62f, 15f) // pupils that look past each other
                    .Cut(136f, 46f, 12f)
                    .Disc(79f, 57f, 4f, White)
            ), // glint
            new("Bloodshot", s =>
                s.Disc(50f, 50f, 46f, White, 2.5f)
                    .Round(9, (vein, _) => vein.Line("M0-45L3-37L-2-32L1-24M3-37L8-33", Red, 1.3f))
                    .Disc(50f, 50f, 21f, Teal, 2f) // iris
                    .Cut(50f, 50f, 10f) // pupil
                    .Disc(57f, 43f, 4f, White)
            ), // glint
            new("Tongue", s =>
                s.Fade("M14 8H86C92 50 84 96 52 96S12 50 14 8Z", [0x901830, Pink], edge: 2f)
                    .Cut("M47 8H53Q56 40 52 68Q48 40 47 8Z")
            ), // its furrow
        ];

    /// <summary>
    /// Builds new art at each call. In a Head, what "under" draws lies behind the outline and the
    /// fill, such as horns or legs, while "over" draws on top of the face. Eye and marks are cut
    /// after that, so they also pierce whatever "over" has drawn there. Paths for a Head stop at x
    /// = 50, where the mirrored half joins. The halves of the eagle and the bat reach x = 101
    /// instead, one past their middle, so that they overlap and show no seam. The rattle's discs
    /// shrink as they climb: radius 7 at y = 32, then 6 at 25, 5 at 18 and 4 at 11.
    /// </summary>
    public static DecalArt[] Beasts =>
        [
            new("Skull", Skull),
            new("Burning skull", s => s.Fade(Flame, [Red, Orange, Yellow], edge: 1.5f).At(22f, 40f, 0.58f, 0f, Skull)),
            Head(
                "Bull",
                Red,
                half: "M50 26L32 28L22 36L8 38L16 48L27 47L34 72L33 86L42 94H50Z",
                eye: "M32 47L45 54L36 57Z",
                marks: "M39 80L46 83L44 88Z", // nostrils
                under: half => half.Fade("M32 30Q12 28 14 3Q-6 34 24 39Z", [White, Cream], edge: 1.5f)
            ), // horns
            Head(
                "Wolf",
                Steel,
                half: "M50 22L36 23L16 3L13 36L3 58L14 57L9 72L28 74L41 96H50Z",
                eye: "M24 43L42 53L31 55Z",
                marks: "M20 16L30 27L19 33Z M50 78L42 78L50 88Z M38 58L36 76L33 66Z"
            ), // ears, nose, cheeks
            Head(
                "Boar",
                Brown,
                half: "M50 10L42 20L30 22L6 12L12 38L18 42L12 64L30 84L40 92H50Z",
                eye: "M26 42L43 51L32 54Z",
                marks: "M42 70H47V80H42Z", // nostrils
                over: half =>
                    half.Fade("M34 84Q10 80 14 52Q20 72 36 72Z", [White, Cream], edge: 1.2f) // tusks
                        .Line("M50 63Q35 63 36 76T50 87", Pink, 2.5f)
            ), // snout
            Head(
                "Tiger",
                Orange,
                half: "M50 12L32 14Q12-2 10 22L14 32L3 58L12 62L10 72L28 84L40 96H50Z",
                eye: "M22 40L42 48L30 52Z",
                marks: "M50 18L34 22L50 26Z M50 30L38 33L50 37Z M8 54L26 58L11 60Z M14 68L29 65L20 74Z " // stripes
                    + "M50 60H41L50 70Z M50 75L34 74L39 88L42 79L45 90H50Z"
            ), // nose and teeth
            Head(
                "Owl",
                Purple,
                half: "M50 22Q30 20 8 4L14 30Q0 70 34 88L50 97Z",
                eye: "M50 56L43 64L50 84Z", // its beak: the eyes lie over it
                over: half => half.Fill("M16 34L46 50A16 16 0 0 1 16 34Z", Yellow, 1.5f).Cut(31f, 49f, 5f)
            ),
            Head(
                "Crawfish",
                Yellow,
                half: "M50 36Q38 38 39 54L45 74L46 84L41 88L50 99Z",
                eye: "M40 52H50V54H40Z",
                marks: "M42 62H50V64H42Z M44 72H50V74H44Z", // joints of its shell
                under: half =>
                    half.Line("M42 42L22 36M40 50L20 50L10 60M41 57L24 62L16 76M43 64L30 73L26 88", Yellow, 3.5f) // legs
                        .Fill("M24 39Q0 26 20 2L22 20L34 8Q40 30 24 39Z", Yellow, 1.2f)
            ), // claws
            Wide("Eagle", s =>
                s.Twice(100f, half =>
                        half.Fade(
                            "M101 34Q76 40 60 20L3 8L20 26L10 26L32 42L22 44L46 54L38 59L64 63L60 69L88 64L78 92L101 98Z",
                            [White, Steel],
                            edge: 1.2f
                        )
                    )
                    .Fill("M88 42Q86 12 102 12Q112 12 114 19L112 42Z", White) // head
                    .Fill("M111 17Q126 18 122 32L111 27Z", Yellow, 1f) // beak
                    .Cut("M100 19L109 21L104 24Z")
            ), // eye
            Wide("Shark", s =>
                s.Fade(
                        "M197 48Q160 26 122 28L92 4L94 30L40 46L6 16L20 52L8 82L40 60L100 72L90 96L126 74Q176 72 197 48Z",
                        [Navy, Blue, White],
                        edge: 1.5f,
                        edgeColor: White
                    )
                    .Cut(
                        "M184 58L176 55L173 60L167 55L163 60L157 55L150 57Q164 70 184 58Z M166 41L176 44L169 47Z " // teeth and eye
                            + "M136 42Q132 52 136 62Q126 52 136 42Z M126 42Q122 52 126 62Q116 52 126 42Z"
                    )
            ), // gills
            Wide("Bat", s =>
                s.Twice(100f, half =>
                    half.Fade(
                            "M101 32L94 32L88 14L84 40Q60 44 50 12Q14 22 3 62Q24 46 34 70Q54 54 64 78Q86 62 101 94Z",
                            [Purple, Ink],
                            edge: 1.5f,
                            edgeColor: White
                        )
                        .Cut("M89 42L98 47L91 49Z")
                )
            ), // eyes
            Wide("Rattler", s =>
                s.Line(RattlerCoils, Ink, 17f)
                    .Line(RattlerCoils, Green, 13f)
                    .Repeat(4, (_, i) => s.Disc(10f, 32f - i * 7f, 7f - i, Yellow, 1f)) // its rattle
                    .Fill("M150 46Q150 14 176 14L196 24L172 36L190 52L166 56Z", Green, 2f) // head, with an open mouth
                    .Fill("M190 27L188 40L183 30Z", White, 0.8f) // fang
                    .Cut("M166 21L178 22L171 27Z")
            ), // eye
        ];

    /// <summary>
    /// Goes through Head for its outline, shade and holes, but draws at once on the given sheet
    /// instead of returning art. The name stays empty because the art is dropped after this one
    /// drawing.
    /// </summary>
    public static void Skull(Sketch sheet)
    {
        // Only the left half: the nose ends on x = 50, where its mirror image completes it, and
        // the two slits between the teeth become four, starting at x = 36, 44.5, 53 and 61.5.
        const string eye = "M20 40L44 48Q40 62 28 60T20 40Z",
            noseAndTeeth = "M50 56L43 70L50 68Z M36 78H38.5V94H36Z M44.5 78H47V96H44.5Z";
        // The same paths serve as rims and as holes, so they can't drift apart. The rims have to
        // be drawn in "over", before Head cuts the holes: the cut takes the inner 1.5 of each line
        // and leaves the outer 1.5 as an edge.
        Head("", White, half: "M50 4C8 4 6 40 14 54L12 66L28 72L30 92L50 96Z", eye, marks: noseAndTeeth, over: side =>
                side.Line(eye + " " + noseAndTeeth, Ink, HoleRim)
            )
            .Draw(sheet);
    }

    /// <summary>A symmetrical head, drawn from its left half and the holes in that half.</summary>
    private static DecalArt Head(
        string name,
        uint color,
        string half,
        string eye,
        string marks = "",
        Action<Sketch>? under = null,
        Action<Sketch>? over = null
    ) =>
        new(name, s =>
            s.Twice(50f, side => under?.Invoke(side))
                .Twice(50f, side => side.Line(half, Ink, 4f))
                .Twice(50f, side => side.Fill(half, color, 0.3f, color))
                .Fill(half, 0x24000000) // shade on one half
                .Twice(50f, side => over?.Invoke(side))
                .Twice(50f, side => side.Cut(marks.Length == 0 ? eye : eye + " " + marks))
        );

    /// <param name="upper">The y of the upper gum for each x.</param>
    private static DecalArt Mouth(
        string name,
        string lips,
        uint throat,
        int teeth,
        Func<float, float> upper,
        Func<float, float> lower
    ) => Wide(name, s => s.Fill(lips, throat)
                .Within(Sketch.Path(lips), inside => inside.Repeat(teeth, (_, i) =>
                    {
                        // The teeth share the span from x = 4 to 196, whatever their number: 12
                        // teeth are 16 wide each and start at 4, 20 and so on up to 180.
                        float width = 192f / teeth,
                            left = 4f + i * width;
                        // The root is the sheet's upper edge, far behind the gum. Clipping to the
                        // lips removes the surplus, and the ink line drawn afterwards covers the
                        // clipped edge.
                        Tooth(inside, upper, left, width, root: 0f, length: 28f);
                        // The half step pushes the last one beyond the mouth, with 12 teeth from x
                        // = 188 to 204, where the clipping cuts it off.
                        Tooth(inside, lower, left + width / 2f, width, root: 100f, length: -26f); // between two upper teeth
                    }))
                .Line(lips, Ink, 4f));

    /// <summary>
    /// Root and length belong together: a root at 0 needs a positive length and one at 100 a
    /// negative length, so that the tip points away from the root. The tip is measured from the gum
    /// at the tooth's left side, not at its middle. For the fifth upper tooth of the grin, left is
    /// 80.8 and the gum there about 30.2, so the tip lies at (90.4, 58.2).
    /// </summary>
    private static void Tooth(Sketch inside, Func<float, float> gum, float left, float width, float root, float length)
    {
        float right = left + width,
            middle = left + width / 2f;
        // The points go round the tooth, from the left gum over the root to the right gum and then
        // the tip. In another order the edges would cross.
        inside.Fill(
            Sketch.Polygon([
                new(left, gum(left)),
                new(left, root),
                new(right, root),
                new(right, gum(right)),
                new(middle, gum(left) + length),
            ]),
            White,
            0.8f
        );
    }

    /// <summary>
    /// Draws the left eye, slanting down towards the middle, and lets Twice mirror it. The pupil is
    /// a hole whose width alone varies, from a slit at 2.2 to a broad oval at 8. The brow follows
    /// the eye's upper edge and comes last, to lie over both the eye and the top of the hole.
    /// </summary>
    private static DecalArt Eyes(string name, uint outer, uint inner, float pupil) =>
        Wide(name, s =>
            s.Twice(100f, half =>
                half.Fade("M10 28L90 62Q60 84 34 70T10 28Z", [outer, inner], edge: 2.5f)
                    .Erase(Sketch.Oval(48f, 58f, pupil, 14f))
                    .Fill("M2 12Q56 30 98 62L8 29Z", Ink, 1f, outer)
            )
        ); // brow
}
