using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A loose piece under a wheel: the lighter it is, the less the tyre can push against it.</summary>
public class DestructableSurface : Surface
{
    private PhysicsBody rigidbody = null!;

    protected override void AwakeOverride() => rigidbody = GetComponentInParents<PhysicsBody>()!;

    protected override bool OnGetSurfaceHit(
        ref RayHit rayHit,
        ref SurfaceHit surfaceHit,
        Vector3 origin,
        Vector3 direction,
        float reach,
        in ImpactData impact
    )
    {
        bool isContact = reach >= rayHit.Distance;
        float scale = isContact && impact != ImpactData.None ? rigidbody.Mass / impact.mass : 1f;
        surfaceHit.hitData = new HitData(scale * grip, scale * drag);
        return isContact;
    }
}
