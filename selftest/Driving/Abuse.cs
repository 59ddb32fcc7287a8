using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>
/// Ways to hurt a truck on level ground, the same each time. Each runs the frames it needs, and begins by setting the
/// truck down.
/// </summary>
public static class Abuse
{
    private static readonly Vector3 place = new(ProvingGround.Flat, 0f, 20f);

    /// <param name="speed">Metres a second.</param>
    /// <param name="angle">Degrees; 0 is head-on.</param>
    /// <param name="secondsAfter">From the impact on.</param>
    public static void HitWall(VehicleTruck truck, float speed, float angle = 0f, float secondsAfter = 2f)
    {
        SceneObject wall = Wall(place + new Vector3(0f, 0f, 8f), heading: 0f);
        SetDown(truck, angle);
        truck.SetRolling(speed);
        for (float end = Clock.Time + 2f; Clock.Time < end && truck.rigidbody.TouchingNow.Count == 0; )
            EngineLoop.Frame(Clock.StepLength);
        EngineLoop.Advance(secondsAfter);
        EngineObject.DestroyNow(wall);
    }

    /// <summary>Throws a truck over its side at speed.</summary>
    public static void Roll(VehicleTruck truck, float speed = 12f)
    {
        SetDown(truck);
        truck.Placement.SetPose(place + Vector3.UnitY * 3f, Rotations.Euler(10f, 0f, 70f));
        truck.SetVelocity(new Vector3(-0.6f * speed, 0f, speed), new Vector3(0.5f, 0f, 3.5f));
        EngineLoop.Advance(4f);
    }

    /// <summary>Drops a truck for a clean landing on all four wheels.</summary>
    public static void Drop(VehicleTruck truck, float height)
    {
        SetDown(truck);
        truck.SetRolling(10f);
        truck.Placement.Position += Vector3.UnitY * height;
        EngineLoop.Advance(3f);
    }

    /// <summary>Does to a truck what two minutes of a hard freestyle run do.</summary>
    public static void HardRun(VehicleTruck truck)
    {
        for (int round = 0; round < 3; round++)
        {
            for (int jump = 0; jump < 5; jump++)
                Drop(truck, 2f + jump);
            HitWall(truck, 10f + 2f * round, angle: 25f * (round - 1));
            Roll(truck, 8f + 2f * round);
        }
    }

    /// <summary>Sets a truck down on its wheels, at rest.</summary>
    public static void SetDown(VehicleTruck truck, float heading = 0f)
    {
        truck.Hold();
        truck.RespawnFlat(place, Rotations.Euler(0f, heading, 0f).Rotate(Vector3.UnitZ));
        EngineLoop.Advance(1f);
    }

    /// <summary>Makes an invisible wall across the heading, five metres high and very long.</summary>
    public static SceneObject Wall(Vector3 foot, float heading)
    {
        var wall = new SceneObject("Wall");
        wall.Placement.SetPose(foot + Vector3.UnitY * 2.5f, Rotations.Euler(0f, heading, 0f));
        wall.AddComponent<BoxCollider>().Size = new Vector3(400f, 5f, 1f);
        return wall;
    }
}
