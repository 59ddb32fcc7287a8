using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <param name="euler">Degrees a frame, about the object's own axes.</param>
public class WaitForTransformRotate(Placement transform, Vector3 euler, float time) : WaitForTransform(time)
{
    protected override void Update() => transform.Rotation *= Rotations.Euler(euler.X, euler.Y, euler.Z);
}
