using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>What the garage does to a vehicle.</summary>
public static class VehicleTruckExtensions
{
    /// <summary>Hides everything that blocks the player's view of a part type. Null shows everything again.</summary>
    public static void TransparentForType(this Vehicle vehicle, Type? partType)
    {
        vehicle.UnTransparentAll();
        if (partType is not null)
            vehicle.Transparent(PartKinds.InFrontOf(partType));
    }

    /// <summary>
    /// Creates a smooth collider around the body, at which the garage aims decals. The caller owns it, and it doesn't
    /// follow the vehicle.
    /// </summary>
    public static MeshCollider CreateDecalBlanket(this Vehicle vehicle, string colliderPath)
    {
        var blanket = new SceneObject("Decal Raycast Collider") { Layer = LayerTable.NoClip };
        var mesh = Assets.Load<Mesh>(colliderPath);
        blanket.AddComponent<MeshHolder>().SharedMesh = mesh;
        var collider = blanket.AddComponent<MeshCollider>();
        collider.Mesh = mesh;
        vehicle.ResetDecalRaycastTarget(collider);
        return collider;
    }

    /// <summary>Lays the blanket over the vehicle again after the vehicle has moved.</summary>
    public static void ResetDecalRaycastTarget(this Vehicle vehicle, MeshCollider decalBlanket)
    {
        Vector3[] places = Array.ConvertAll(vehicle.GetTruckBodyMeshFilters(), filter => filter.Placement.Position);
        decalBlanket.Placement.SetPose(
            places.Length == 0 ? vehicle.transform.Position : Bounds.Around(places).Center,
            vehicle.DecalAnchor.Rotation
        );
    }
}
