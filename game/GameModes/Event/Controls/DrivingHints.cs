using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The keys and buttons that a truck is driven with, for a row or a column.</summary>
internal static class DrivingHints
{
    public static void Driving(RectPlacement line)
    {
        line.Hint("controls_accelerate", ActionableType.RightTrigger, "W", isOnlyWay: true);
        line.Hint("controls_brake", ActionableType.LeftTrigger, "S", isOnlyWay: true);
        line.Hint("controls_steer", ActionableType.Left, "A  D", isOnlyWay: true);
        line.Hint("controls_handbrake", ActionableType.RightBumper, "SHIFT", isOnlyWay: true);
    }

    public static void EndRun(RectPlacement line) => line.Hint("pause_end_run", ActionableType.Options, "ESC", isOnlyWay: true);

    public static RectPlacement Respawn(RectPlacement line) => line.Hint("controls_respawn", ActionableType.Action3, "R", isOnlyWay: true);
}
