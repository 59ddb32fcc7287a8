using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Sends a piece tumbling outwards as it comes loose. A wall that stayed upright would carry the truck that has landed
/// on it.
/// </summary>
public sealed class Bursting : Component
{
    private const float Speed = 4.5f, // metres a second
        Lift = 2.5f, // the same
        Spin = 4f; // radians a second

    /// <summary>Away from the middle of the whole, in the piece's own axes.</summary>
    public Vector3 Outwards;

    protected override void OnStarted()
    {
        var body = GetComponent<PhysicsBody>()!;
        Vector3 way = Placement.Direction(Outwards);
        body.Velocity += way * Speed + Vector3.UnitY * Lift;
        body.AngularVelocity += Vector3.Cross(Vector3.UnitY, way) * Spin;
    }
}
