using System;

namespace EngineLayer;

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
    Command = 8,
}

/// <summary>A piece of text, or a key with its repeats, in the order in which they were typed.</summary>
/// <param name="Key">None when this is text.</param>
/// <param name="Text">Empty when this is a key.</param>
public readonly record struct TypedKey(Key Key, string Text, KeyModifiers Modifiers);
