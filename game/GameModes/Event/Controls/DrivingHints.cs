/*
 * Adds key and button hints to a line that the caller has placed, so the same hints can stand in a
 * row or a column. The caller also decides when the line is seen.
 */
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

/// <summary>The keys and buttons that a truck is driven with, for a row or a column.</summary>
internal static class DrivingHints
{
    public static void Driving(RectPlacement line)
    {
        line.Hint("controls_accelerate", ActionableType.RightTrigger, [Key.W], isOnlyWay: true);
        line.Hint("controls_brake", ActionableType.LeftTrigger, [Key.S], isOnlyWay: true);
        line.Hint("controls_steer", ActionableType.Left, [Key.A, Key.D], isOnlyWay: true);
        line.Hint("controls_handbrake", ActionableType.RightBumper, [Key.Shift], isOnlyWay: true);
    }

    public static void EndRun(RectPlacement line) =>
        line.Hint("pause_end_run", ActionableType.Options, [Key.Escape], isOnlyWay: true);

    /// <summary>
    /// Returns the hint so that the caller can find its label, whose text changes with the help on
    /// offer.
    /// </summary>
    public static RectPlacement Respawn(RectPlacement line) =>
        line.Hint("controls_respawn", ActionableType.Action3, [Key.R], isOnlyWay: true);
}
