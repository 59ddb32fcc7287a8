/*
 * Saves the truck after paint and decal work, and decides whether the other trucks are shown
 * meanwhile. Paint goes through SaveTruck, decal changes through SaveTruckDecals. Both visibility
 * callbacks end in SetOtherVehiclesActive, so trucks hidden by a camera mode stay hidden until
 * Orbit or SetAllVehiclesEnabled brings them back.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Phases;

namespace FOZ;

// Paint and decals.
public abstract partial class GameModeGarageListenerBase
    : Paint.IListener,
        DecalAddPhase.IListener,
        DecalLayerPhase.IListener
{
    public void OnPaintPurchased(PartData[] parts, Truck truck) => database.SaveTruck(truck);

    public void OnPaintPositionChanged(Vector2 markerPosition, int markerIndex) { }

    public virtual void OnDecalPurchased(Truck truck) => database.SaveTruckDecals(truck);

    public void OnDecalRemoved(Truck truck) => database.SaveTruckDecals(truck);

    public void OnDecalLayerChange(Truck truck) => database.SaveTruckDecals(truck);

    public void SetAllVehiclesEnabled() => SetOtherVehiclesActive(true);

    /// <summary>Hides the other trucks in a square view, where they would stand in the way.</summary>
    public void OnCameraModeChanged(DecalCameraMode mode) => SetOtherVehiclesActive(mode == DecalCameraMode.Orbit);

    private void SetOtherVehiclesActive(bool active)
    {
        // An entry can be null or gone, so it is tested before its scene object is touched. The
        // current truck is left as it is.
        foreach (VehicleTruck? vehicle in vehicles)
            if (vehicle.Exists() && vehicle != CurrentTruck)
                vehicle.SceneObject.SetActive(active);
    }
}
