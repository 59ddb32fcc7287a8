using System;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class ColliderExtensions
{
    private const float FarAway = 10000f;

    /// <summary>The box around all colliders, in world coordinates.</summary>
    public static Bounds GetBounds(this Collider[]? colliders) =>
        colliders.IsNullOrEmpty()
            ? throw new Exception("Collider[] is empty, cannot get bounds")
            : colliders.Select(collider => collider.Bounds).Encapsulate();

    /// <summary>
    /// Whether a point lies inside a closed mesh: a line straight up from it then crosses the surface an odd number of
    /// times.
    /// </summary>
    public static bool ContainsPoint(this MeshCollider collider, Vector3 point)
    {
        bool wasTwoSided = collider.TwoSided;
        collider.TwoSided = true;
        int passed = 0;
        while (collider.Raycast(new Ray(point, Vector3.UnitY), FarAway, out RayHit hit))
        {
            passed++;
            point = hit.Point + new Vector3(0f, 0.001f, 0f);
        }
        collider.TwoSided = wasTwoSided;
        return passed % 2 == 1;
    }
}
