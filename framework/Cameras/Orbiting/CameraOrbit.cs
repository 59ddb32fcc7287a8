/*
 * Starts the camera on the target's forward side and turns it round the target's current position
 * at a steady rate, facing the target if lookAt is set.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A camera that circles its target by itself.</summary>
public class CameraOrbit(
    string name,
    Placement target,
    Vector3 rotationAxis,
    float distance,
    float heightOffset,
    float speed,
    bool lookAt
) : Cameras.Behaviour(name)
{
    protected Placement target = target;

    public Vector3 axis = rotationAxis;
    public bool lookAt = lookAt;

    /// <summary>Degrees a second.</summary>
    public float speed = speed;
    /// <summary>
    /// Update does not read these two, so a change shows when OnSelect next places the camera.
    /// </summary>
    public float distance = distance,
        heightOffset = heightOffset;

    public CameraOrbit(string name, Placement target, Vector3 rotationAxis, float distance, float speed, bool lookAt)
        : this(name, target, rotationAxis, distance, 0f, speed, lookAt) { }

    public override void OnSelect() =>
        Position = target.Position + target.Forward * distance + Vector3.UnitY * heightOffset;

    public override void Update(float timeDeltaTime)
    {
        // Scaling by the frame time keeps the rate even: 90 degrees a second turns 1.8 degrees in
        // 0.02 seconds, and a negative speed circles the other way.
        RotateAround(target.Position, axis, speed * timeDeltaTime);
        if (lookAt)
            LookAt(target);
    }
}
