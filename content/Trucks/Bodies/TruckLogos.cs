/*
 * Draws a picture for each body in a single content task and stores it under Folder plus the
 * body's name. StyleOf picks colour, slant and emblem by truck type; Draw then paints the emblem
 * and sets the name over it. The sheet is 200 units wide, so a picture of 512 by 256 is 100 units
 * high, and the emblems are written for that space.
 */
using System;
using System.Collections.Generic;
using FOZ.Content.Decals;
using FOZ.Content.Pictures;
using SkiaSharp;
using static FOZ.Content.Decals.DecalArt;
using static FOZ.Content.Decals.Motifs;

namespace FOZ.Content.Trucks;

/// <summary>Makes the badge of each truck: its name over an emblem of its own.</summary>
public sealed class TruckLogos : IContentMaker
{
    /// <summary>
    /// Code that loads a badge has to build the same path, with the case of the body's name
    /// unchanged: only the drawn text is in capitals.
    /// </summary>
    public const string Folder = "UITextures/TruckLogos/";

    private const int Width = 512,
        Height = 256;

    public IEnumerable<ContentTask> Tasks => [new("Truck logos", bench =>
            {
                SKTypeface letters = Sketch.Lettering(bench);
                foreach (BodyPlan body in Bodies.All)
                    bench.AddPicture(
                        Folder + body.Name,
                        Sketch.Render(Width, Height, 200f, letters, sheet => Draw(sheet, body)),
                        Width,
                        Height
                    );
            })];

    private static void Draw(Sketch sheet, BodyPlan body)
    {
        var (color, slant, emblem) = StyleOf(body.Type);
        // The invariant culture gives the same letters on any machine that builds the content;
        // under Turkish rules an i would become a dotted capital.
        string name = body.Name.ToUpperInvariant();
        emblem(sheet);
        // The dark copy goes down first, 2 units to the right and 3 lower, as a shadow. Both calls
        // need the same height, width limit and slant, or the shadow would not match the letters.
        sheet
            .Write(name, 102f, 63f, 36f, Ink, 176f, slant, 4f)
            .Fade(sheet.Letters(name, 100f, 60f, 36f, 176f, slant), [White, White, color], edge: 2.5f);
    }

    /// <summary>
    /// A type without an arm of its own gets the last one, so a new truck needs its arm above that.
    /// Outlined strokes are drawn twice, Ink first and then narrower: 13 under 9 leaves a rim of 2
    /// on either side. The last emblem scales its spikes from 0.61 at the ends to 1 in the middle,
    /// at i = 3, and draws its box afterwards to hide their feet.
    /// </summary>
    private static (uint Color, float Slant, Action<Sketch> Emblem) StyleOf(TruckType type) =>
        type switch
        {
            TruckType.Truck04 => (Yellow, 0f, s =>
                s.At(100f, 46f, 1f, 0f, sun => sun.Fill(Sketch.Star(0f, 0f, 44f, 33f, 14), Yellow, 1.5f))
                    .Box(8f, 44f, 184f, 50f, 0x2E6B3A, 6f, 2f)
            ),
            TruckType.Truck05 => (Pink, 0.1f, s =>
                s.Fill(Sketch.Oval(100f, 62f, 96f, 33f), Teal, 2f, Cream)
                    .At(77f, 0f, 0.46f, 0f, top => top.Fill(Crown, Yellow, 4f))
            ),
            TruckType.Truck06 => (Cream, 0f, s =>
                s.Box(6f, 34f, 188f, 54f, 0x4E6230, 3f, 2f)
                    .Disc(100f, 26f, 22f, 0x4E6230, 2f)
                    .Fill(Sketch.Star(100f, 24f, 17f, 7f, 5), White)
            ),
            TruckType.PickUp01 => (Orange, 0.2f, s =>
                s.Line("M72 8C50 60 70 88 100 88S150 60 128 8", Ink, 20f)
                    .Line("M72 8C50 60 70 88 100 88S150 60 128 8", Orange, 15f)
            ),
            TruckType.Van01 => (Yellow, 0f, s =>
                s.Fill("M16 92V42C-6 8 60 6 100 6S206 8 184 42V92Z", 0xC8843C, 2f)
                    .Line("M62 30L76 16M93 30L107 16M124 30L138 16", Cream, 5f)
            ),
            TruckType.CanopyTruck01 => (Orange, 0f, s =>
                s.Line("M50 94L150 78M50 78L150 94", Brown, 9f)
                    .At(60f, 0f, 0.8f, 0f, fire => fire.Fade(Flame, [Yellow, Red], edge: 2f))
            ),
            TruckType.CanopyTruck02 => (Cream, 0.25f, s =>
                s.Disc(100f, 46f, 43f, Yellow, 2f)
                    .Cut(120f, 30f, 30f)
                    .Fill("M2 50H198L188 70L198 88H2L12 70Z", 0x8C1020, 2f)
            ),
            TruckType.Truck01 => (Green, 0.3f, s =>
                s.Line("M10 88C60 110 30 14 80 14S110 96 150 88S160 20 190 18", Ink, 13f)
                    .Line("M10 88C60 110 30 14 80 14S110 96 150 88S160 20 190 18", Green, 9f)
            ),
            TruckType.Truck02 => (Steel, 0f, s =>
                s.Box(6f, 44f, 188f, 32f, Red, 0f, 2f)
                    .At(52f, 0f, 0.98f, 0f, sign => sign.Fill(Shield, Blue, 2.5f, White))
            ),
            TruckType.Truck03 => (Yellow, 0.12f, s =>
                s.Box(6f, 36f, 188f, 52f, Yellow, 4f, 2f)
                    .Repeat(9, (_, i) => s.At(12f + i * 20f, 36f, 1f, 0f, bar => bar.Fill("M0 52L8 0H17L9 52Z", Ink)))
                    .Line("M100 2V12C122 14 116 34 100 32Q90 31 89 22", Red, 6f)
            ),
            TruckType.VoziDorud => (Orange, 0.2f, s =>
                s.Twice(100f, half => half.Fade("M100 40Q30 46 30 3Q-8 62 100 76Z", [White, Orange, Red], edge: 2f))
            ),
            _ => (Green, 0.2f, s =>
                s.Repeat(7, (_, i) =>
                        s.At(12f + i * 25f, 52f, 1f - MathF.Abs(i - 3) * 0.13f, 0f, spike =>
                            spike.Fade("M0 0Q10-20 2-48Q28-26 30 0Z", [Yellow, Green], edge: 1.5f)
                        )
                    )
                    .Box(6f, 48f, 188f, 40f, 0x0C5A30, 10f, 2f)
            ),
        };
}
