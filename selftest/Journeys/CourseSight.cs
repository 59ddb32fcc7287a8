using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>Drives the player's truck along the course with a gamepad, as a player who sees it would.</summary>
internal static class CourseSight
{
    private const float Reach = 9f,
        SecondsBetweenLooks = 0.1f; // how far ahead of the truck's middle the driver looks at least, in metres
    private const float DegreesOfFullLock = 25f;

    /// <summary>
    /// Drives until the run ends or pauses, at most for the given time. Without a course, the truck goes straight on.
    /// </summary>
    public static async Task Drive(float seconds)
    {
        if (Phase.GetActivePhase() is not Phases.Event run)
            return;
        await Wait.Until(() => KeyboardPlayer.MayStart);
        var truck = (run as Phases.Drag)?.playerLane.Truck ?? SceneObject.FindFirst<VehicleTruck>()!;
        var line = (run as Phases.Drag)?.playerLane.Line ?? SceneObject.FindAll<RacingLine>().FirstOrDefault();
        float end = Clock.UnscaledTime + seconds;
        while (Clock.UnscaledTime < end && Clock.TimeScale > 0f && Phase.GetActivePhase() == run && truck.Exists())
        {
            var (throttle, steering) = line.Exists() ? Aim(truck, line) : (1f, 0f);
            Send("right_trigger", MathF.Max(throttle, 0f));
            Send("left_trigger", MathF.Max(-throttle, 0f));
            Send("leftx", steering);
            await Wait.RealSeconds(SecondsBetweenLooks);
        }
        foreach (string axis in (string[])["right_trigger", "left_trigger", "leftx"])
            Send(axis, 0f);
    }

    private static (float Throttle, float Steering) Aim(VehicleTruck truck, RacingLine line)
    {
        Vector3 place = truck.Placement.Position;
        int nearest = line.Path.GetClosestInterpolatedNodeIndex(place),
            next = nearest;
        while (
            next < line.InterpolatedPoints.Length - 1
            && Way().Length() < line.InterpolatedPoints[nearest].LookAhead + Reach
        )
            next++;
        float turn = Vectors.AngleSigned(truck.Placement.Forward with { Y = 0f }, Way(), Vector3.UnitY);
        float missing = line.InterpolatedPoints[nearest].GoodSpeed - truck.Speed;
        return (Numbers.Clamp(missing * 0.5f, -0.5f, 1f), Numbers.Clamp(turn / DegreesOfFullLock, -1f, 1f));

        Vector3 Way() => (line.InterpolatedPoints[next].Position - place) with { Y = 0f };
    }

    private static void Send(string axis, float value) =>
        DeviceScript.Send(string.Create(CultureInfo.InvariantCulture, $"pad axis {axis} {value:0.00}"));
}
