/*
 * Keeps four float channels and does plain arithmetic on them as stored, without clamping, so sums
 * and products may leave 0..1. Only Linear and FromLinear change between sRGB and linear light,
 * through ToLinear and ToSrgb; the Vector4 conversions copy the numbers as they are. Alpha passes
 * through both kinds unchanged.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>A colour in sRGB, each channel usually 0..1. Shaders get it converted to linear light.</summary>
public struct Color : IEquatable<Color>
{
    public float r,
        g,
        b,
        a;

    public Color(float r, float g, float b, float a = 1f) => (this.r, this.g, this.b, this.a) = (r, g, b, a);

    public static Color White => new(1f, 1f, 1f);
    public static Color Black => new(0f, 0f, 0f);
    public static Color Clear => new(0f, 0f, 0f, 0f);
    public static Color Grey => new(0.5f, 0.5f, 0.5f);
    public static Color Red => new(1f, 0f, 0f);
    public static Color Green => new(0f, 1f, 0f);
    public static Color Blue => new(0f, 0f, 1f);
    /// <summary>
    /// Green is below 1 here, so this differs from Hex(0xFFFF00).
    /// </summary>
    public static Color Yellow => new(1f, 0.92f, 0.016f);

    /// <summary>Makes a colour from 0xRRGGBB, with full alpha unless told otherwise.</summary>
    public static Color Hex(uint rrggbb, float alpha = 1f) =>
        new((rrggbb >> 16 & 255) / 255f, (rrggbb >> 8 & 255) / 255f, (rrggbb & 255) / 255f, alpha);

    public readonly Color WithAlpha(float alpha) => new(r, g, b, alpha);

    /// <summary>The same colour in linear light, alpha untouched.</summary>
    public readonly Vector4 Linear => new(ToLinear(r), ToLinear(g), ToLinear(b), a);

    public static Color FromLinear(Vector4 linear) =>
        new(ToSrgb(linear.X), ToSrgb(linear.Y), ToSrgb(linear.Z), linear.W);

    /// <summary>
    /// The sRGB curve: a straight line near black, a power above it, so 0.5 becomes about 0.214.
    /// Negative values take the straight line too, where the power could give NaN.
    /// </summary>
    public static float ToLinear(float srgb) =>
        srgb <= 0.04045f ? srgb / 12.92f : MathF.Pow((srgb + 0.055f) / 1.055f, 2.4f);

    public static float ToSrgb(float linear) =>
        linear <= 0.0031308f ? linear * 12.92f : 1.055f * MathF.Pow(linear, 1f / 2.4f) - 0.055f;

    public static Color Lerp(Color from, Color to, float t) => LerpFree(from, to, Numbers.Clamp01(t));

    /// <summary>
    /// Beyond 0..1, t continues past the two colours. The blend is made on the sRGB values, not in
    /// linear light.
    /// </summary>
    public static Color LerpFree(Color from, Color to, float t) => from + (to - from) * t;

    public static Color operator +(Color x, Color y) => new(x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a);

    /// <summary>
    /// Alpha is subtracted as well: the difference of two opaque colours has alpha 0.
    /// </summary>
    public static Color operator -(Color x, Color y) => new(x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a);

    public static Color operator *(Color x, Color y) => new(x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a);

    /// <summary>
    /// Scales alpha too; follow with WithAlpha to darken a colour but keep it opaque.
    /// </summary>
    public static Color operator *(Color x, float factor) =>
        new(x.r * factor, x.g * factor, x.b * factor, x.a * factor);

    public static bool operator ==(Color x, Color y) => x.Equals(y);

    public static bool operator !=(Color x, Color y) => !x.Equals(y);

    /// <summary>
    /// No conversion to linear light happens here; use Linear for that.
    /// </summary>
    public static implicit operator Vector4(Color c) => new(c.r, c.g, c.b, c.a);

    public static implicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    public readonly bool Equals(Color other) => r == other.r && g == other.g && b == other.b && a == other.a;

    public override readonly bool Equals(object? obj) => obj is Color other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(r, g, b, a);

    /// <summary>
    /// The invariant culture keeps the decimal point, which a local comma would blur with the
    /// separators.
    /// </summary>
    public override readonly string ToString() =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"({r:G4}, {g:G4}, {b:G4}, {a:G4})");
}
