using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The ground that a wheel stands on. Keep one per wheel and pass it in again with each ray: values that a result does
/// not set stay as they were.
/// </summary>
public struct SurfaceHit
{
    public HitData hitData;
    public Surface? surface;
    public RayHit rayCastHit;
    public Collider? collider;
}
