/*
 * Packs a colour into four bytes and converts implicitly to and from Color, where 0..255 stands
 * for 0..1. The values stay in the same colour space, and a byte survives the way to Color and
 * back.
 */
using System;
using System.Runtime.InteropServices;

namespace EngineLayer;

/// <summary>A colour of four bytes, as textures and vertices store it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Color32 : IEquatable<Color32>
{
    /// <summary>
    /// The order of these fields is their order in memory, so moving one changes what is read from
    /// raw bytes.
    /// </summary>
    public byte r,
        g,
        b,
        a;

    public Color32(byte r, byte g, byte b, byte a = 255) => (this.r, this.g, this.b, this.a) = (r, g, b, a);

    public static implicit operator Color32(Color c) => new(ToByte(c.r), ToByte(c.g), ToByte(c.b), ToByte(c.a));

    public static implicit operator Color(Color32 c) => new(c.r / 255f, c.g / 255f, c.b / 255f, c.a / 255f);

    public static bool operator ==(Color32 x, Color32 y) => x.Equals(y);

    public static bool operator !=(Color32 x, Color32 y) => !x.Equals(y);

    public readonly bool Equals(Color32 other) => r == other.r && g == other.g && b == other.b && a == other.a;

    public override readonly bool Equals(object? obj) => obj is Color32 other && Equals(other);

    public override readonly int GetHashCode() => r | g << 8 | b << 16 | a << 24;

    public override readonly string ToString() => $"({r}, {g}, {b}, {a})";

    /// <summary>
    /// Clamping comes first, as the cast needs a value within 0..255. Rounding takes the nearest
    /// byte, and the even one on a tie: 0.5 gives 127.5 and so 128.
    /// </summary>
    private static byte ToByte(float value) => (byte)MathF.Round(Numbers.Clamp01(value) * 255f);
}
