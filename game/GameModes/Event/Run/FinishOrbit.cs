using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Circles the player's truck after its run. The truck may still be rolling, so the orbit travels along, or the truck
/// would drive into the camera. What stands in the way of the picture brings the camera nearer, and higher.
/// </summary>
internal sealed class FinishOrbit(string name, Placement truck, float distance, float groundHeight, float speed)
    : TerrainAwareCameraOrbit(name, truck, Vector3.UnitY, distance, 1f, groundHeight, speed, true)
{
    private Vector3 offset;

    public override void OnSelect()
    {
        base.OnSelect();
        offset = Position - target.Position;

        // The orbit begins before the truck's nose. If that is against a wall, it begins behind the truck, and comes
        // round to the same side.
        if (!PhysicsWorld.Linecast(target.Position, Position, out _, FinishCamera.BlockingLayers))
            return;
        offset = -offset with { Y = -offset.Y };
        Position = target.Position + offset;
        base.speed = -base.speed;
    }

    public override void Update(float timeDeltaTime)
    {
        Position = target.Position + offset;
        base.Update(timeDeltaTime);
        offset = Position - target.Position;

        Vector3 room = offset;
        if (!FinishCamera.KeepInside(target.Position, ref room))
            return;
        Position = target.Position + room;
        LookAt(target);
    }
}
