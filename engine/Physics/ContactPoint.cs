using System.Numerics;

namespace EngineLayer;

/// <summary>A point where two colliders touch.</summary>
/// <param name="Position">
/// In the world, on this side's collider. Fast bodies stop before they touch, so the other may be half a metre away.
/// </param>
/// <param name="Normal">The direction away from the other collider.</param>
public readonly record struct ContactPoint(Vector3 Position, Vector3 Normal, Collider Own, Collider Other);
