using System;
using EngineLayer;

namespace JUXFramework;

public static class ColorExtensions
{
    public static Color SetAlpha(this Color color, float alpha) => color.WithAlpha(alpha);

    /// <summary>Replaces the channels that are given. -1 keeps the old one.</summary>
    public static Color Set(this Color color, float r = -1f, float g = -1f, float b = -1f, float a = -1f) =>
        new(r == -1f ? color.r : r, g == -1f ? color.g : g, b == -1f ? color.b : b, a == -1f ? color.a : a);

    /// <summary>How bright the colour looks, 0..1: tells whether dark or light text is readable on it.</summary>
    public static float PerceivedBrightness(this Color color) =>
        MathF.Sqrt(0.299f * color.r * color.r + 0.587f * color.g * color.g + 0.114f * color.b * color.b);

    public static float Luminance(this Color color) => 0.2126f * color.r + 0.7152f * color.g + 0.0722f * color.b;

    /// <summary>Whether two colours are nearly the same, ignoring alpha.</summary>
    public static bool IsApproximately(this Color color, Color other, float epsilon = 0.1f) =>
        MathF.Abs(color.r - other.r) < epsilon
        && MathF.Abs(color.g - other.g) < epsilon
        && MathF.Abs(color.b - other.b) < epsilon;

    /// <inheritdoc cref="IsApproximately(Color,Color,float)"/>
    public static bool IsApproximately(this Color32 color, Color32 other, int epsilon = 2) =>
        Math.Abs(color.r - other.r) < epsilon
        && Math.Abs(color.g - other.g) < epsilon
        && Math.Abs(color.b - other.b) < epsilon;

    /// <summary>The colour as "#RRGGBBAA", for text markup.</summary>
    public static string ToHexRGBA(this Color color)
    {
        Color32 bytes = color;
        return $"#{bytes.r:X2}{bytes.g:X2}{bytes.b:X2}{bytes.a:X2}";
    }

    /// <summary>The colour as "#RRGGBB".</summary>
    public static string ToHexRGB(this Color color) => color.ToHexRGBA()[..7];
}
