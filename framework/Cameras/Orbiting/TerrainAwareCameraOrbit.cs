using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>An orbiting camera that keeps a minimum height above the ground and anything on it.</summary>
public class TerrainAwareCameraOrbit(
    string name,
    Placement target,
    Vector3 rotationAxis,
    float distance,
    float heightOffset,
    float minGroundHeight,
    float speed,
    bool lookAt
) : CameraOrbit(name, target, rotationAxis, distance, heightOffset, speed, lookAt)
{
    private const float Headroom = 5f; // metres above the camera at which the search for the ground starts

    public override void Update(float timeDeltaTime)
    {
        base.Update(timeDeltaTime);
        var down = new Ray(Position + Vector3.UnitY * Headroom, -Vector3.UnitY);
        if (PhysicsWorld.Raycast(down, Headroom + minGroundHeight, out var hit, LayerTable.AllLayers))
            Position = Position with { Y = hit.Point.Y + minGroundHeight };
    }
}
