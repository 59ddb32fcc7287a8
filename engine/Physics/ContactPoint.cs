using System.Numerics;

namespace EngineLayer;

/// <summary>A point where two colliders touch.</summary>
/// <param name="Position">On the own collider, in the world. Fast bodies are stopped before they touch, so the other one may be half a metre away.</param>
/// <param name="Normal">Away from the other collider.</param>
public readonly record struct ContactPoint(Vector3 Position, Vector3 Normal, Collider Own, Collider Other);
