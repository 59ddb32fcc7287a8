/*
 * Blends the camera from the pose stored by OnSelect to a goal near the target, so OnSelect has to
 * run before Update.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A camera that comes round to look at a point near its target.</summary>
public class CameraRadialLookAt(string name, Placement target, Vector3 lookAt, float radius, float time)
    : Cameras.Behaviour(name)
{
    private float elapsed;
    private Vector3 startPosition;
    private Quaternion startRotation,
        endRotation;

    public override void OnSelect()
    {
        elapsed = 0f;
        startPosition = Position;
        startRotation = Rotation;
        endRotation = Rotations.Look(lookAt - Position);
    }

    public override void Update(float timeDeltaTime)
    {
        elapsed += timeDeltaTime;
        float share = Numbers.Smooth(elapsed / time);
        // Worked out in each frame, so the goal follows a moving target; with radius 4, a point 10
        // away gives a goal 4 from the target.
        Vector3 goal = target.Position + Vectors.ClampLength(lookAt - target.Position, radius);
        Move(Vectors.Slerp(startPosition, goal, share), Rotations.Slerp(startRotation, endRotation, share));
    }
}
