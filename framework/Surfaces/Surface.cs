using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Determines how the ground on the same object handles, and what colour its dirt is.</summary>
public class Surface : Component
{
    public Collider SurfaceCollider = null!;
    public float grip = 1f,
        drag;
    public SurfaceColorMap? colorMap;
    public Color colorMapDefault = new Color32(48, 34, 22);

    /// <summary>How much a spinning wheel tears out of it: 1 for a field, about 0 for concrete.</summary>
    public float crumbles;

    public float Grip => grip;
    public float Drag => drag;

    /// <summary>
    /// Whether the ground yields under a wheel. The wheel's middle ray alone then determines how it stands.
    /// </summary>
    public virtual bool IsSoft => false;

    protected sealed override void OnCreated()
    {
        SurfaceCollider = GetComponent<Collider>()!;
        Surfaces.SurfacesChanged();
        AwakeOverride();
    }

    protected sealed override void OnDestroyed()
    {
        Surfaces.SurfacesChanged();
        OnDestroyOverride();
    }

    /// <summary>
    /// Works out the contact of a ray that has hit this surface; false when the ground lies beyond the wheel's reach.
    /// </summary>
    public bool GetSurfaceHit(
        ref RayHit rayHit,
        ref SurfaceHit surfaceHit,
        Vector3 origin,
        Vector3 direction,
        float reach,
        in ImpactData impact
    )
    {
        surfaceHit.surface = this;
        surfaceHit.collider = SurfaceCollider;
        bool isContact = OnGetSurfaceHit(ref rayHit, ref surfaceHit, origin, direction, reach, impact);
        surfaceHit.rayCastHit = rayHit;
        return isContact;
    }

    protected virtual void AwakeOverride() { }

    protected virtual void OnDestroyOverride() { }

    protected virtual bool OnGetSurfaceHit(
        ref RayHit rayHit,
        ref SurfaceHit surfaceHit,
        Vector3 origin,
        Vector3 direction,
        float reach,
        in ImpactData impact
    )
    {
        surfaceHit.hitData = new HitData(grip, drag);
        return reach >= rayHit.Distance;
    }

    /// <summary>The colour of the dirt below a point; the map covers the collider.</summary>
    public Color GetColorAt(Vector3 point)
    {
        Bounds box = SurfaceCollider.Bounds;
        return GetColorAtCoordinate((point - box.Min).XZ() / box.Size.XZ());
    }

    /// <param name="coordinate">0 to 1 over the ground.</param>
    public virtual Color GetColorAtCoordinate(Vector2 coordinate) =>
        colorMap.Exists() ? colorMap.GetColorAtPosition(coordinate.X, coordinate.Y) : colorMapDefault;
}
