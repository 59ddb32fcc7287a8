/*
 * Setting Direction stores it and lays the matching sprite over the image's own through
 * OverrideSprite; for None that is null, which lets the image's own sprite show.
 */
using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Shows a sprite for each direction, and its own for none.</summary>
public class DirectionalImage : UiImage
{
    public Sprite? left,
        right,
        top,
        bottom,
        front,
        back;

    private Direction direction;

    public Direction Direction
    {
        get => direction;
        set
        {
            direction = value;
            OverrideSprite = GetSprite(value);
        }
    }

    /// <summary>
    /// A direction whose sprite was left unassigned also gives null, and so looks the same as None.
    /// Values outside the listed ones throw.
    /// </summary>
    public Sprite? GetSprite(Direction direction) =>
        direction switch
        {
            Direction.None => null,
            Direction.Left => left,
            Direction.Right => right,
            Direction.Top => top,
            Direction.Bottom => bottom,
            Direction.Front => front,
            Direction.Back => back,
            _ => throw new ArgumentException($"Passed in a non valid direction ({direction})"),
        };
}
