/*
 * Joins the values into one text at construction; comparison, hashing and conversions then use
 * that text alone, so Key(1) equals Key("1").
 */
using System;
using System.Globalization;
using System.Linq;

namespace JUXFramework;

/// <summary>A row key of one or more values, joined into one text: "a|1".</summary>
public sealed class Key(params object?[] values) : IKey
{
    /// <summary>
    /// The invariant culture keeps 1.5 as "1.5" on every machine. A null value leaves an empty
    /// place: ("a", null, 1) becomes "a||1".
    /// </summary>
    private readonly string key = string.Join(
        '|',
        values.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture))
    );

    public static implicit operator Key(string value) => new((object)value);

    public static implicit operator Key(int value) => new(value);

    public static implicit operator Key(byte value) => new(value);

    public static implicit operator Key(long value) => new(value);

    public static implicit operator Key(char value) => new(value);

    public static implicit operator Key(float value) => new(value);

    public static implicit operator Key(double value) => new(value);

    public static implicit operator Key(bool value) => new(value);

    /// <summary>
    /// A null key gives null text instead of throwing.
    /// </summary>
    public static implicit operator string?(Key? key) => key?.key;

    /// <summary>A key also equals its own text.</summary>
    public override bool Equals(object? obj) => obj is Key other ? other.key == key : obj is string text && text == key;

    /// <summary>
    /// Must stay the text's own hash, since Equals also accepts plain text.
    /// </summary>
    public override int GetHashCode() => key.GetHashCode();

    public override string ToString() => key;

    public string GetKey() => key;
}
