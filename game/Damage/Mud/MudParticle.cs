using EngineLayer;

namespace FOZ;

/// <summary>Makes the particles of the emitter beside it leave mud on the trucks that they hit.</summary>
public class MudParticle : Component
{
    private const float SplatRadius = 0.35f;

    protected override void OnStarted()
    {
        var thisSystem = GetComponent<ParticleEmitter>()!;
        thisSystem.HitMask |= 1 << LayerTable.Vehicle;
        thisSystem.ParticleHit += Splat;
    }

    private static void Splat(RayHit hit)
    {
        if (
            hit.Collider.SceneObject.Layer == LayerTable.Vehicle
            && hit.Collider.GetComponentInParents<VehicleTruck>() is { } truck
        )
            truck.DamageController?.Splat(truck.transform.InversePoint(hit.Point), SplatRadius, 1f);
    }
}
