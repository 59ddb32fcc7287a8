/*
 * Keeps a fixed base value and an optional override, and acts as whichever is in effect in
 * conversions, comparisons, hashing and text.
 */
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>A value that can be overridden until it is reset.</summary>
public class Overridable<T>(T value)
{
    private readonly T value = value;
    private T? overrideValue;
    /// <summary>
    /// A separate flag, because null or default can itself be a valid override.
    /// </summary>
    private bool isOverriden;

    public bool IsOverriden => isOverriden;

    private T Effective => isOverriden ? overrideValue! : value;

    public void Override(T value)
    {
        overrideValue = value;
        isOverriden = true;
    }

    public void Reset()
    {
        // Lets go of the old override, so that an object it refers to isn't kept alive.
        overrideValue = default;
        isOverriden = false;
    }

    public static implicit operator Overridable<T>(T value) => new(value);

    public static implicit operator T(Overridable<T> overridable) => overridable.Effective;

    /// <summary>
    /// Compares effective values: a base of 1 overridden with 2 equals a plain 2.
    /// </summary>
    public static bool operator ==(Overridable<T>? a, Overridable<T>? b) =>
        a is null || b is null ? a is null && b is null : EqualityComparer<T>.Default.Equals(a.Effective, b.Effective);

    public static bool operator !=(Overridable<T>? a, Overridable<T>? b) => !(a == b);

    public override bool Equals(object? obj) =>
        obj switch
        {
            T other => EqualityComparer<T>.Default.Equals(Effective, other),
            Overridable<T> other => this == other,
            _ => false,
        };

    /// <summary>
    /// Changes with Override and Reset, so neither may be called while the instance is a key in a
    /// hash table.
    /// </summary>
    public override int GetHashCode() => Effective?.GetHashCode() ?? 0;

    public override string ToString() => Effective.ToSafeString();
}
