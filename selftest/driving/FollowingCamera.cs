/*
 * Keeps the camera behind Target, which must be set before the start, and turns its level heading
 * gradually so that quick turns of the truck are softened.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>Low and wide behind a truck, as the player will see it.</summary>
public sealed class FollowingCamera : Component
{
    public Placement Target = null!;

    private Vector3 ahead = Vector3.UnitZ;

    protected override void OnStarted() => ahead = Vectors.Normalise(Target.Forward with { Y = 0f });

    protected override void OnLateFrame()
    {
        ahead = Vectors.Normalise(Vectors.Lerp(ahead, Vectors.Normalise(Target.Forward with { Y = 0f }), Clock.Delta * 3f));
        Vector3 position = Target.Position - ahead * 9.5f + Vector3.UnitY * 2.6f;
        // The ray starts 6 above the camera and reaches 1 below it; ground found there lifts the
        // camera to at least 1 above it.
        if (PhysicsWorld.Raycast(new Ray(position + Vector3.UnitY * 6f, -Vector3.UnitY), 7f, out var ground, 1 << LayerTable.T4m))
            position.Y = System.MathF.Max(position.Y, ground.Point.Y + 1f);
        Placement.Position = position;
        Placement.LookAt(Target.Position + Vector3.UnitY * 2.2f + ahead * 4f);
    }
}
