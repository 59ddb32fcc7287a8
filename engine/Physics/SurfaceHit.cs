using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A ray's hit as a single shape sees it, in that shape's own space. The normal's length doesn't matter.
/// </summary>
internal readonly struct SurfaceHit(float distance, Vector3 normal, int triangle = -1, Vector3 barycentric = default)
{
    public readonly float Distance = distance;
    public readonly Vector3 Normal = normal;
    public readonly int Triangle = triangle; // -1 for shapes without triangles
    public readonly Vector3 Barycentric = barycentric;
}
