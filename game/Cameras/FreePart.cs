namespace FOZ;

/// <summary>
/// A part of the window on which a screen lays nothing: how far it keeps from the edges, in units of a screen of 2560 x
/// 1440.
/// </summary>
public readonly record struct FreePart(float Left, float Top, float Right, float Bottom);
