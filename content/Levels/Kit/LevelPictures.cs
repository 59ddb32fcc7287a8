/*
 * Draws the surface of each building material as a Skin, from which LevelPictureContent takes a
 * colour picture and a relief picture. Make picks the method by the material's name. Each method
 * starts with a plain substance, then shades, raises and covers it through masks, and the order
 * counts: what is laid later covers what came before. A mask is often used twice, for colour and
 * for height, so that dark lines and grooves fall on the same spots.
 */
using System;
using EngineLayer;
using FOZ.Content.Pictures;

namespace FOZ.Content.Levels;

/// <summary>
/// The pictures of the materials that levels are built of. They are pale, since each piece brings its own colour; only
/// age and dirt are in the picture.
/// </summary>
public static class LevelPictures
{
    /// <summary>
    /// In pixels. Nail's marks and the seams in Iron are fixed pixel numbers that fit 512 and don't
    /// grow with it.
    /// </summary>
    private const int Size = 512;

    private static readonly Substance dirt = new(Color.Hex(0x7A6650), 0.1f),
        rust = new(Color.Hex(0x8A4E2C), 0.1f),
        gap = new(Color.Hex(0x1C1713), 0f);

    public static Skin Make(string material) =>
        material switch
        {
            LevelMaterials.Boards => Boards(),
            LevelMaterials.Wood => Wood(),
            LevelMaterials.Iron => Iron(),
            LevelMaterials.Straw => Straw(),
            LevelMaterials.Paint => Paint(),
            LevelMaterials.Stone => Stone(),
            LevelMaterials.Concrete => Concrete(),
            LevelMaterials.Rock => Rock(),
            _ => throw new ArgumentException($"\"{material}\" has no picture.", nameof(material)),
        };

    /// <summary>Upright boards, eight from side to side, their paint flaking.</summary>
    private static Skin Boards()
    {
        // 64 pixels.
        const int board = Size / 8;
        var grain = Mask.Noise(Size, Size, 96, 3, 3, 11);
        // One shade for each board. Steps of 0.618 keep neighbours apart: the first boards get
        // 0.618, 0.236, 0.854 and 0.472.
        var each = Mask.From(Size, Size, (x, _) => Numbers.Repeat((x / board + 1) * 0.618f, 1f));
        // The grain frays the edges of the patches: where patch is 0.8, a line of 0.5 gives 0.71
        // and bare wood, a line of 0.2 gives 0.62 and the paint holds.
        var flaked = Mask.Noise(Size, Size, 24, 6, 4, 12)
            .With(grain, (patch, line) => patch * 0.7f + line * 0.3f)
            .Edge(0.66f, 0.7f);
        // Gaps come after flakes and dirt, so that they stay dark. Their mask is full in the first
        // four pixel columns of a board, 0.1 in the fifth and 0 from there on. Nails repeat every
        // 256 pixels, which makes two rows of them.
        return new Skin(Size, Size, new Substance(Color.Hex(0xF2EEE8), 0.2f))
            .Shade(each, 0.2f)
            .Shade(grain, 0.12f)
            .Raise(grain, 1.2f)
            .Lay(new Substance(Color.Hex(0xA39A8E), 0.05f), flaked, -0.7f)
            .Lay(dirt, Mask.Noise(Size, Size, 5, 3, 4, 13).Edge(0.5f, 0.9f) * 0.4f)
            .Lay(gap, Mask.From(Size, Size, (x, _) => Numbers.Clamp01(2.6f - MathF.Abs(x % board - 1.5f))), -4f)
            .Lay(rust, Mask.From(Size, Size, (x, y) => Nail(x % board, y % (Size / 2))) * 0.8f);

        // Takes pixels within one board and one half of the height, with y counting upwards. The
        // nails sit at 16 and 48, a quarter of the board in from either side, and are five pixels
        // wide. The streak is three wide and fades downwards: 0.5 at y = 150, 0.25 at 120, nothing
        // at 90.
        static float Nail(int x, int y) // with the streak that rain draws below it
        {
            float fromNail = MathF.Min(MathF.Abs(x - 16f), MathF.Abs(x - 48f));
            return y is > 150 and < 160 ? Numbers.Clamp01(3f - fromNail)
                : y is > 90 and <= 150 ? Numbers.Clamp01(2f - fromNail) * (y - 90) / 120f
                : 0f;
        }
    }

    /// <summary>Old timber; the grain runs from left to right.</summary>
    private static Skin Wood()
    {
        // Few waves across and many down stretch the noise into lines that lie flat; Boards has it
        // the other way round.
        var grain = Mask.Noise(Size, Size, 4, 80, 4, 21);
        return new Skin(Size, Size, new Substance(Color.Hex(0xD9D0C4), 0.1f))
            .Shade(grain, 0.32f)
            .Raise(grain, 2f)
            .Lay(gap, Mask.Noise(Size, Size, 3, 60, 3, 22).Edge(0.74f, 0.8f) * 0.7f, -2f)
            .Shade(Mask.Noise(Size, Size, 6, 6, 3, 23), 0.2f);
    }

    /// <summary>Corrugated sheets, two metres wide each.</summary>
    private static Skin Iron()
    {
        // 24 whole waves, so the picture's left and right edges meet without a step. Each sheet of
        // 256 pixels has 12 of them, and its seam falls on a crest.
        var wave = Mask.From(Size, Size, (x, _) => 0.5f + 0.5f * MathF.Cos(x * MathF.Tau * 24f / Size));
        // Used for the shade and again in the rust, which therefore runs down along the same
        // streaks.
        var streaks = Mask.Noise(Size, Size, 40, 3, 4, 31);
        return new Skin(Size, Size, new Substance(Color.Hex(0xDAD9D5), 0.5f))
            .Raise(wave, 6f)
            .Shade(wave, 0.12f)
            .Shade(streaks, 0.12f)
            .Lay(
                rust,
                Mask.Noise(Size, Size, 7, 3, 5, 32)
                    .With(streaks, (patch, streak) => patch * 0.6f + streak * 0.4f)
                    .Edge(0.56f, 0.66f) * 0.8f
            )
            .Lay(gap, Mask.From(Size, Size, (x, y) => y % 256 < 2 || x % 256 < 2 ? 0.7f : 0f), -2f);
    }

    private static Skin Straw()
    {
        var skin = new Skin(Size, Size, new Substance(Color.Hex(0x9A8458), 0f));
        for (uint layer = 0; layer < 4; layer++)
        {
            var stalks = Mask.Scratches(Size, Size, 900, 0.14f, 41 + layer, slant: 1.2f);
            // The result isn't taken: this counts on Lay changing the skin itself. Light and
            // darker stalks take turns, each layer over the one before.
            skin.Lay(new Substance(Color.Hex(layer % 2 == 0 ? 0xE9D8A6u : 0xD2B878u), 0.1f), stalks, 2f);
        }
        return skin.Shade(Mask.Noise(Size, Size, 8, 8, 3, 45), 0.2f)
            .Settle(new Substance(Color.Hex(0x6B5836), 0f), 3, 4f, 0.6f);
    }

    /// <summary>Painted metal, cloth, skin: all that is smooth from some way off.</summary>
    private static Skin Paint() =>
        new Skin(Size, Size, new Substance(Color.Hex(0xF4F2EE), 0.4f))
            .Shade(Mask.Noise(Size, Size, 6, 6, 5, 51), 0.12f)
            .Lay(dirt, Mask.Noise(Size, Size, 5, 5, 5, 52).Edge(0.55f, 0.85f) * 0.3f)
            .Lay(dirt, Mask.Noise(Size, Size, 44, 3, 4, 54).Edge(0.6f, 0.9f) * 0.35f)
            .Lay(rust, Mask.Noise(Size, Size, 52, 47, 3, 53).Edge(0.78f, 0.83f) * 0.45f, -0.4f); // chips no larger than a hand

    private static Skin Concrete()
    {
        // Shade and relief share this mask, so that the tone follows the pits.
        var pores = Mask.Noise(Size, Size, 90, 90, 2, 71);
        return new Skin(Size, Size, new Substance(Color.Hex(0xE2DFD8), 0.1f))
            .Shade(Mask.Noise(Size, Size, 5, 5, 5, 72), 0.22f)
            .Shade(pores, 0.08f)
            .Raise(pores, 0.8f)
            .Lay(dirt, Mask.Noise(Size, Size, 30, 2, 4, 73).Edge(0.55f, 0.85f) * 0.3f);
    }

    /// <summary>A face of bedded rock, some twelve metres of it: layers, and cracks down through them.</summary>
    private static Skin Rock()
    {
        // Beds lie flat, with more waves down than across. Blocks are the large pieces and get the
        // strongest relief, 16 against 6 for the chips; only their joints are darkened as well.
        Mask beds = Mask.Noise(Size, Size, 3, 11, 4, 81),
            blocks = Mask.Cells(Size, Size, 7, 9, 82),
            chips = Mask.Cells(Size, Size, 19, 17, 85);
        Mask rough = Mask.Noise(Size, Size, 17, 19, 5, 83),
            stains = Mask.Noise(Size, Size, 4, 3, 5, 84);
        return new Skin(Size, Size, new Substance(Color.Hex(0xE8E4DC), 0.1f))
            .Shade(beds, 0.22f)
            .Raise(beds, 9f)
            .Raise(!blocks, 16f)
            .Raise(!chips, 6f)
            .Raise(rough, 9f)
            .Shade(rough, 0.2f)
            .Shade(stains, 0.2f)
            .Lay(new Substance(Color.Hex(0x6E665C), 0f), blocks.Edge(0.62f, 0.8f) * 0.5f)
            .Settle(new Substance(Color.Hex(0x80786C), 0f), 4, 2f, 0.45f);
    }

    private static Skin Stone()
    {
        // The mask grows towards the joints: inverted, it raises the middles of the stones, and
        // its upper range is filled with the darker joint colour. With 9 across and 12 down, a
        // stone is about 57 by 43 pixels, wider than high.
        var stones = Mask.Cells(Size, Size, 9, 12, 61);
        return new Skin(Size, Size, new Substance(Color.Hex(0xCFC8BC), 0.1f))
            .Shade(Mask.Noise(Size, Size, 9, 12, 4, 62), 0.25f)
            .Raise(!stones, 10f)
            .Lay(new Substance(Color.Hex(0x847A6C), 0f), stones.Edge(0.45f, 0.62f) * 0.75f);
    }
}
