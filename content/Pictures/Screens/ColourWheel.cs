using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Pictures;

/// <summary>
/// The palette of the paint shop: a ring of flat swatches, each hue from dark at the hub to pale, with a band of
/// classic colours around them and a fan of greys. Saved paint remembers its place on this picture and is read from
/// there again, so the swatches that the game's own colours come from must never change.
/// </summary>
public sealed class ColourWheel : IContentMaker
{
    private const int Side = (int)ColorWheelLayout.Size,
        Sectors = 48,
        Shades = 6,
        FirstGrey = 4;
    private const float SectorDegrees = 360f / Sectors,
        FirstEdge = 1f; // degrees against the clock, from the right
    private const float Hub = 174f,
        ShadeWidth = 36f,
        Rim = 460f;

    // The hues of some inner swatches by sector; the others lie evenly between them.
    private static readonly (int Sector, float Hue)[] hues =
    [
        (11, 335f),
        (17, 356f),
        (21, 368f),
        (25, 381f),
        (29, 412f),
        (31, 450f),
        (35, 505f),
        (39, 558f),
        (43, 585f),
        (46, 622f),
        (51, 682f),
    ];

    private static readonly (float Saturation, float Value)[] shades =
    [
        (0.95f, 0.34f),
        (0.97f, 0.56f),
        (0.98f, 0.8f),
        (0.95f, 1f),
        (0.6f, 1f),
        (0.3f, 0.98f),
    ];

    // The colours of the outer band, beginning with the sector after the greys.
    // csharpier-ignore
    private static readonly uint[] classics =
    [
        0xF2D9C4, 0xC9A27E, 0x96683F, 0x654022, 0x3D2314, 0x560B12, 0x840215, 0xA80F1B, 0xC8141D, 0xE21E1E,
        0xF1260F, 0xD9411E, 0xB8431A, 0xD9531C, 0xF05C23, 0xF9922B, 0xFBB131, 0xFBCE36, 0xFCE73C, 0xD6E03D,
        0xA6CE39, 0x7C8F34, 0x55642C, 0x3A8A3C, 0x27743A, 0x215F3F, 0x13756B, 0x0FA3A3, 0x0286CE, 0x052242,
        0x0B3B70, 0x11529C, 0x1B63C4, 0x233F94, 0x212A60, 0x4C2A89, 0x6E2C91, 0x92278F, 0xB81E78, 0xDB2A7B,
        0xF0679E,
    ];

    // The greys of the outer band, and those that the fan begins with at the hub.
    private static readonly uint[] greys = [0x000100, 0x333233, 0x545354, 0x7E7D7E, 0xA8A8A8, 0xD4D4D4, 0xFFFFFF];
    private static readonly uint[] tintedGreys = [0x0B1220, 0x1A2230, 0x36414F, 0x5C6B7D, 0x8C9BAD, 0xBCC8D6, 0xE4EEF8];

    private static readonly Dictionary<(int Sector, int Shade), uint> exceptions = new()
    {
        [(13, 0)] = 0x57020D,
        [(31, 0)] = 0x214F2B,
        [(5, 3)] = 0x1E1E1E,
    };

    public IEnumerable<ContentTask> Tasks => [new(ColorWheelLayout.Picture, Make)];

    private static void Make(Workbench bench)
    {
        Color32[] pixels =
        [
            .. Enumerable
                .Range(0, Side * Side)
                .Select(static i => (Color32)ColourAt(new Vector2(i % Side, i / Side) - new Vector2(Side / 2f))),
        ];
        bench.AddPicture(ColorWheelLayout.Picture, pixels, Side, Side);

        // The orb in the middle uses these in place of a panel's pictures.
        (string, Color)[] blanks =
        [
            ("white", Color.White),
            ("normal", new(0.5f, 0.5f, 1f)),
            ("grey", Color.Grey),
            ("clear", Color.Clear),
        ];
        foreach (var (name, colour) in blanks)
            bench.AddPicture("UITextures/" + name, [.. Enumerable.Repeat((Color32)colour, 16)], 4, 4);
    }

    private static Color ColourAt(Vector2 place)
    {
        float radius = place.Length(),
            degrees = (float.RadiansToDegrees(MathF.Atan2(place.Y, place.X)) - FirstEdge + 720f) % 360f;
        int shade = Math.Clamp((int)((radius - Hub) / ShadeWidth), 0, Shades);
        return Swatch((int)(degrees / SectorDegrees), shade)
            .WithAlpha(Numbers.Clamp01(MathF.Min(radius - Hub, Rim - radius) / 2f));
    }

    /// <param name="shade">
    /// The shade, counted from the hub outwards; one more than there are shades is the outer band.
    /// </param>
    private static Color Swatch(int sector, int shade)
    {
        if (exceptions.TryGetValue((sector, shade), out uint fixedColour))
            return Color.Hex(fixedColour);
        int grey = sector - FirstGrey;
        if (grey >= 0 && grey < greys.Length)
            return Color.Lerp(Color.Hex(tintedGreys[grey]), Color.Hex(greys[grey]), (float)shade / Shades);

        int around = grey < 0 ? sector + Sectors : sector;
        if (shade == Shades)
            return Color.Hex(classics[around - hues[0].Sector]);
        int next = Math.Max(1, Array.FindIndex(hues, key => key.Sector >= around));
        var (from, to) = (hues[next - 1], hues[next]);
        return FromHue(
            Numbers.Lerp(from.Hue, to.Hue, Numbers.InverseLerp(from.Sector, to.Sector, around)),
            shades[shade].Saturation,
            shades[shade].Value
        );
    }

    private static Color FromHue(float degrees, float saturation, float value)
    {
        return new Color(Channel(5f), Channel(3f), Channel(1f));

        float Channel(float offset)
        {
            float sixth = (offset + degrees / 60f) % 6f;
            return value * (1f - saturation * Numbers.Clamp01(MathF.Min(sixth, 4f - sixth)));
        }
    }
}
