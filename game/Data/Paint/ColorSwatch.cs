/*
 * Holds an array of colours with checked access by index, comparison that ignores alpha, and a
 * coloured text form. Who shares the array depends on how the swatch is made: only the copy
 * constructor duplicates the colours of another swatch.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>The colours of a part's areas.</summary>
public class ColorSwatch : ICloneable
{
    public ColorSwatch() => Colors = [];

    /// <summary>Keeps the array itself.</summary>
    public ColorSwatch(Color[] colors) => Colors = colors;

    /// <summary>Copies the colours of another swatch.</summary>
    public ColorSwatch(ColorSwatch other) => Colors = (Color[])other.Colors.Clone();

    public ColorSwatch(int count) => Colors = new Color[count];

    [Saved]
    public Color[] Colors { get; set; }

    public int Count => Colors.Length;

    public Color this[int index]
    {
        get => Colors[Checked(index)];
        set => Colors[Checked(index)] = value;
    }

    /// <summary>The clone shares the array of colours, so that a change of one shows in both.</summary>
    public object Clone() => MemberwiseClone();

    /// <summary>Alpha doesn't count.</summary>
    public override bool Equals(object? obj) =>
        obj?.GetType() == typeof(ColorSwatch)
        && obj is ColorSwatch other
        && Colors.AsSpan().SequenceEqual(other.Colors, OpaqueComparer.Instance);

    /// <summary>
    /// Equal swatches have equal counts, so this agrees with Equals. It also stays the same when a
    /// colour changes in place.
    /// </summary>
    public override int GetHashCode() => Count;

    public override string ToString() =>
        "[ "
        + string.Join(
            ", ",
            Colors.Select(color =>
            {
                // The conversion to bytes gives the two-digit hex values that the colour tag
                // needs.
                Color32 bytes = color;
                return $"<color=#{bytes.r:X2}{bytes.g:X2}{bytes.b:X2}>{color}</color>";
            })
        )
        + " ]";

    /// <summary>
    /// The cast turns negative indexes into huge numbers, so one comparison covers both ends: -1
    /// becomes 4294967295 and fails.
    /// </summary>
    private int Checked(int index) =>
        (uint)index < (uint)Count ? index : throw new ArgumentOutOfRangeException(nameof(index), index, null);

    private sealed class OpaqueComparer : System.Collections.Generic.IEqualityComparer<Color>
    {
        public static readonly OpaqueComparer Instance = new();

        public bool Equals(Color x, Color y) => x.r == y.r && x.g == y.g && x.b == y.b;

        /// <summary>
        /// A constant keeps the contract with Equals, as colours that differ only in alpha must
        /// share a hash.
        /// </summary>
        public int GetHashCode(Color color) => 0;
    }
}
