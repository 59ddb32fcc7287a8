/*
 * Builds the decals made of letters: race numbers, firms' logos and slogans. Firm, Plate and Shout
 * hold the layouts that entries share, on a sheet 200 by 100. The drawings are closures that run
 * later, once for the picture and once for the icon, so they must not rely on anything disposed
 * before then. Letters are either painted in colour or erased from a shape as holes.
 */
using System;
using System.Linq;
using FOZ.Content.Pictures;
using SkiaSharp;
using static FOZ.Content.Decals.DecalArt;
using static FOZ.Content.Decals.Motifs;

namespace FOZ.Content.Decals;

/// <summary>Racing numbers, sponsors' logos and slogans.</summary>
internal static class LetterDecals
{
    /// <summary>
    /// Zero comes last, so digit 1 has the first place, 0 the tenth, and the roundels follow; this
    /// order decides the ids. The Ink copy is written first, 4 right and 3 down, so that the white
    /// digit leaves only its shadow showing.
    /// </summary>
    public static DecalArt[] Numbers =>
        [
            .. "1234567890".Select(digit => new DecalArt(
                $"Digit {digit}",
                s =>
                    s.Write($"{digit}", 54f, 53f, 84f, Ink, slant: 0.18f, edge: 3f)
                        .Write($"{digit}", 50f, 50f, 84f, White, slant: 0.18f, edge: 2f),
                HasText: true
            )),
            .. ((string[])["7", "13", "42", "88"]).Select(number => new DecalArt(
                $"Roundel {number}",
                s =>
                    s.Disc(50f, 50f, 42f, White)
                        .Ring(50f, 50f, 47f, White, 2.5f)
                        .Erase(s.Letters(number, 50f, 50f, 52f, 60f)),
                HasText: true
            )),
        ];

    public static DecalArt[] Sponsors =>
        [
            Firm("Holler Oil", "KEEPS THE PEACE INSIDE", Red, s =>
                s.Fill("M50 4Q86 52 82 68A33 33 0 0 1 18 68Q14 52 50 4Z", Yellow, 4f)
            ),
            Plate("Bog and Sons", "BOG & SONS", Yellow, Sketch.Rectangle(4f, 24f, 192f, 52f, 8f)),
            Firm("Zapwell", "SPARK PLUGS", Yellow, s => s.Fill(Bolt, Blue, 4f, White)),
            Plate("Mudlark", "MUDLARK", Teal, Sketch.Oval(100f, 50f, 96f, 38f)),
            Firm("Ironhog", "AXLES AND GEARS", Orange, s =>
                s.Fill(Cog(50f, 50f, 48f, 8), Steel, 3f).Cut(50f, 50f, 18f)
            ),
            Plate("Fizz Kick", "FIZZ KICK", Green, Sketch.Path("M22 22H198L178 78H2Z")),
            Firm("Torquewell", "HAND TOOLS", White, s =>
                s.Fill(Sketch.Star(50f, 50f, 48f, 48f, 3), Red, 3f).Cut(50f, 50f, 22f)
            ),
            Firm("Nitro Ned", "RACING FUEL", Purple, s => s.Fade(Flame, [Teal, White], edge: 3f)),
            Plate("Big Air", "BIG AIR", Blue, Sketch.Path("M2 50L40 14H160L198 50L160 86H40Z")),
            Firm("Kingpin", "STEERING PARTS", Cream, s => s.Fill(Crown, Yellow, 4f)),
            Firm("Dentguard", "ALMOST ANY CLAIM", Blue, s =>
                s.Fill(Shield, White, 4f).Cut("M28 48L44 64L74 28L80 36L44 80L20 56Z")
            ),
            Plate("Gruntwerk", "GRUNTWERK", Red, Sketch.Path("M2 24H198L186 50L198 76H2L14 50Z")),
        ];

    /// <summary>
    /// Boom's star is drawn in a square of 100 and stretched to double width to fill the wide
    /// sheet; its letters come last because they are cut out of it.
    /// </summary>
    public static DecalArt[] Words =>
        [
            Shout("Send it", Yellow, Orange),
            Shout("No brakes", White, Red),
            Shout("Mud life", Cream, Brown),
            Shout("Full throttle", White, Blue),
            Shout("Crush", Green, Teal),
            Shout("4x4", White, Steel),
            Lettered("Boom", s =>
                s.Under(SKMatrix.CreateScale(2f, 1f), wide =>
                        wide.Fill(Sketch.Star(50f, 50f, 49f, 33f, 13), Yellow, 1f, Red)
                    )
                    .Erase(s.Letters("BOOM!", 100f, 50f, 38f, slant: 0.2f))
            ),
            Lettered("This side up", s =>
                s.Write("THIS SIDE UP", 100f, 76f, 30f, White, 190f)
                    .Twice(100f, half => half.Fill("M78 4L96 28H85V52H71V28H60Z", Red))
            ),
        ];

    /// <summary>
    /// The emblem, drawn for a square of 100, is halved and lands at 2 to 52 across and 24 to 74
    /// down. The name has a width of 134 round 127, which is 60 to 194, clear of the emblem.
    /// </summary>
    private static DecalArt Firm(string name, string line, uint color, Action<Sketch> emblem) =>
        Lettered(name, s =>
            s.At(2f, 24f, 0.5f, 0f, emblem)
                .Write(name.ToUpperInvariant(), 127f, 43f, 34f, color, 134f, 0.14f, 1.8f)
                .Write(line, 124f, 73f, 11f, White, 130f, 0.14f, 1.2f)
        );

    private static DecalArt Plate(string name, string text, uint color, SKPath outline)
    {
        // Keeps the outline as text, since the path is disposed here while the closure runs later
        // and more than once.
        string data = outline.ToSvgPathData();
        outline.Dispose();
        return Lettered(name, s =>
            s.Fill(data, color, 2f, White)
                .Line(s.Letters(text, 100f, 50f, 34f, 150f, 0.12f), White, 3.5f)
                .Erase(s.Letters(text, 100f, 50f, 34f, 150f, 0.12f))
        );
    }

    /// <summary>
    /// Works in a frame with its origin in the sheet's middle, turned by -6 degrees, so 0, 0
    /// centres the letters. The dark copy goes first, as a shadow; upper is listed twice to
    /// outweigh lower in the fade.
    /// </summary>
    private static DecalArt Shout(string text, uint upper, uint lower) =>
        Lettered(text, s =>
            s.At(100f, 50f, 1f, -6f, tilted =>
                tilted
                    .Write(text.ToUpperInvariant(), 3f, 4f, 56f, Ink, 176f, 0.22f, 2.5f)
                    .Fade(
                        tilted.Letters(text.ToUpperInvariant(), 0f, 0f, 56f, 176f, 0.22f),
                        [upper, upper, lower],
                        edge: 2f
                    )
            )
        );
}
