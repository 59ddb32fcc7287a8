using System.Numerics;

namespace EngineLayer;

/// <summary>A point where two colliders touch.</summary>
/// <param name="Position">In the world.</param>
/// <param name="Normal">Away from the other collider.</param>
public readonly record struct ContactPoint(Vector3 Position, Vector3 Normal, Collider Own, Collider Other);
