using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <param name="movement">Metres a frame, in the world.</param>
public class WaitForTransformMove(Placement transform, Vector3 movement, float time) : WaitForTransform(time)
{
    protected override void Update() => transform.Position += movement;
}
