using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Finds the surface of a collider. Every wheel uses this several times in each physics step.</summary>
public static class Surfaces
{
    private static readonly Dictionary<Collider, Surface> surfaces = [];
    private static bool surfacesChanged;
    private static Surface? previousSurface;

    static Surfaces() =>
        ShutDown.Add(() =>
        {
            surfaces.Clear();
            SurfacesChanged();
        });

    /// <summary>Called when a surface is added or removed: the next lookup searches for all of them again.</summary>
    public static void SurfacesChanged()
    {
        surfacesChanged = true;
        previousSurface = null;
    }

    public static bool GetByCollider(Collider collider, out Surface? surface)
    {
        Refresh();
        if (previousSurface is not null && ReferenceEquals(previousSurface.SurfaceCollider, collider))
        {
            surface = previousSurface;
            return true;
        }
        return surfaces.TryGetValue(collider, out surface);
    }

    public static IReadOnlyCollection<Surface> GetSurfaces()
    {
        Refresh();
        return surfaces.Values;
    }

    public static bool Raycast(
        Vector3 position,
        Vector3 direction,
        float reach,
        float overcast,
        int layerMask,
        ref SurfaceHit surfaceHit
    ) => Raycast(position, direction, reach, overcast, layerMask, ImpactData.None, ref surfaceHit);

    /// <summary>
    /// True when there is ground within reach. The ray goes further by the overcast, for surfaces that give way.
    /// </summary>
    public static bool Raycast(
        Vector3 position,
        Vector3 direction,
        float reach,
        float overcast,
        int layerMask,
        in ImpactData impact,
        ref SurfaceHit surfaceHit
    )
    {
        var ray = new Ray(position, direction);
        if (PhysicsWorld.Raycast(ray, reach + overcast, out var hit, layerMask))
            return GetSurfaceHit(ref hit, ref surfaceHit, position, ray.Direction, reach, impact);
        surfaceHit.hitData = new HitData(0f, 0f);
        return false;
    }

    /// <summary>Finds out what a ray's hit means for a wheel.</summary>
    public static bool GetSurfaceHit(
        ref RayHit rayHit,
        ref SurfaceHit surfaceHit,
        Vector3 origin,
        Vector3 direction,
        float reach,
        in ImpactData impact
    )
    {
        if (GetByCollider(rayHit.Collider, out var surface))
        {
            previousSurface = surface;
            return surface!.GetSurfaceHit(ref rayHit, ref surfaceHit, origin, direction, reach, impact);
        }
        surfaceHit.rayCastHit = rayHit;
        surfaceHit.hitData = new HitData(1f, 0f);
        return rayHit.Distance <= reach;
    }

    private static void Refresh()
    {
        if (!surfacesChanged)
            return;
        surfacesChanged = false;
        surfaces.Clear();
        foreach (var surface in SceneObject.FindAll<Surface>())
            surfaces.Add(surface.SurfaceCollider, surface);
    }
}
