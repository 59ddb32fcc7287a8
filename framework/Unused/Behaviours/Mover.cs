using System.Numerics;
using EngineLayer;

/// <summary>Moves the object evenly.</summary>
public class Mover : Component
{
    public Vector3 velocity; // in the world, metres a second

    protected override void OnFrame() => Placement.Position += velocity * Clock.Delta;
}
