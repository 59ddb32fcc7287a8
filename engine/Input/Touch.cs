using System.Numerics;

namespace EngineLayer;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
}

/// <summary>A finger on the screen.</summary>
/// <param name="Finger">The lowest number that was free when the finger came down; from 0.</param>
/// <param name="Position">The finger's place, in pixels from the lower left corner.</param>
/// <param name="Movement">The movement in pixels since the last tick of the clock that reads it.</param>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Movement, TouchPhase Phase);
