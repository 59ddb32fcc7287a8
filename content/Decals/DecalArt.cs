using System;
using FOZ.Content.Pictures;

namespace FOZ.Content.Decals;

/// <summary>The drawing of one decal, on a sheet that is 100 high and as wide, or twice as wide.</summary>
public sealed record DecalArt(string Name, Action<Sketch> Draw, bool IsWide = false, bool HasText = false)
{
    public const uint White = 0xFFFFFF,
        Ink = Sketch.Ink,
        Red = 0xE0241A,
        Orange = 0xFF6A13,
        Yellow = 0xFFC93C,
        Green = 0x6CCB2C,
        Teal = 0x12A8A8,
        Blue = 0x1E6CE0,
        Navy = 0x15304A,
        Purple = 0x8A36D8,
        Pink = 0xF0409A,
        Cream = 0xF1E6C8,
        Brown = 0x6B4426,
        Steel = 0xB4BAC4;

    public static DecalArt Wide(string name, Action<Sketch> draw) => new(name, draw, IsWide: true);

    public static DecalArt Lettered(string name, Action<Sketch> draw) => new(name, draw, IsWide: true, HasText: true);
}
