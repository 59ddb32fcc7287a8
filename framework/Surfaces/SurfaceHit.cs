using EngineLayer;

namespace JUXFramework;

/// <summary>
/// What a wheel stands on. Keep one per wheel and pass it in again with each ray: what an answer does not set keeps its value.
/// </summary>
public struct SurfaceHit
{
    public HitData hitData;
    public Surface? surface;
    public RayHit rayCastHit;
    public Collider? collider;
}
