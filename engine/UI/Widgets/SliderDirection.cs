/*
 * Splits a slider's direction into an axis, 0 for horizontal and 1 for vertical, and whether the
 * value grows against that axis; SignOf joins both to turn a move into a step.
 */
namespace EngineLayer;

/// <summary>Which way a value grows.</summary>
public enum SliderDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

internal static class SliderDirections
{
    public static int Axis(this SliderDirection direction) =>
        direction is SliderDirection.LeftToRight or SliderDirection.RightToLeft ? 0 : 1;

    public static bool IsReversed(this SliderDirection direction) =>
        direction is SliderDirection.RightToLeft or SliderDirection.TopToBottom;

    /// <summary>1 or -1 when a move changes the value, 0 when it leads elsewhere.</summary>
    public static int SignOf(this SliderDirection direction, MoveDirection move)
    {
        int sign = (direction.Axis(), move) switch
        {
            (0, MoveDirection.Right) or (1, MoveDirection.Up) => 1,
            (0, MoveDirection.Left) or (1, MoveDirection.Down) => -1,
            _ => 0,
        };
        // With RightToLeft, a move to the right gives 1 and is turned to -1.
        return direction.IsReversed() ? -sign : sign;
    }
}
