using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The player's trucks fill the first slots without gaps. Each has its object, the blanket that decals are aimed at, and
// its orbit.
public abstract partial class GameModeGarageBase
{
    /// <summary>The options of trucks that stand in the garage and in the yard.</summary>
    public const VehicleOptions ParkedTruck = VehicleOptions.Display | VehicleOptions.CombineEngine;

    private const float SettleSeconds = 0.75f,
        FloorSearch = 7f;

    protected VehicleTruck?[] vehicles = [];
    protected MeshCollider?[] blanketColliders = [];

    /// <summary>The truck in view; null at an empty slot.</summary>
    protected VehicleTruck? CurrentTruck => vehicles.ElementAtOrDefault(profile.Trucks.SelectedIndex);

    /// <summary>Where a truck for sale stands. Pro trucks stand apart from the others.</summary>
    public static TruckYard.Area GetStoreTruckSpawnArea(Truck truck) =>
        truck.Info.ProTruck ? TruckYard.Area.ProYard : TruckYard.Area.Barn;

    /// <summary>Builds the slot's truck, in the place of the one that stands there.</summary>
    protected async Task BuildTruckAsync(IProgressEvent? progressEvent, int index, Async.Priority priority)
    {
        if (profile.Trucks[index] is not { } truck)
        {
            ClearSlot(index);
            progressEvent.SetProgressSafe(1f);
            return;
        }
        VehicleTruck vehicle = await VehicleTruck.Create(
            truck,
            Global.QualitySettings,
            Global.Audio,
            ParkedTruck,
            FloorOf(index),
            garage.VehicleSpawns[index].Forward,
            CancellationToken.None,
            priority,
            progressEvent
        );
        ClearSlot(index);
        FillSlot(index, vehicle);
        SetupOrbitCamera(index);
    }

    /// <summary>Builds the slot's truck anew behind a loading screen.</summary>
    protected async Task WaitForTruckLoad(int truckIndex)
    {
        var screen = new ActionLoadingScreen();
        screen.SetActive(true);
        try
        {
            await BuildTruckAsync(progressEvent: null, truckIndex, Async.Priority.High);
        }
        finally
        {
            screen.Destroy();
        }
    }

    /// <summary>Brings a truck that has just been bought over from the yard.</summary>
    protected void MoveTruckToSpawn(int index, VehicleTruck vehicleTruck)
    {
        if (vehicles[index].Exists() && vehicles[index] != vehicleTruck)
            throw new InvalidOperationException(
                $"Tried to move a truck into index {index} where another truck is already present"
            );
        GarageAreas previous = SetActiveScene(GarageAreas.Garage);
        SceneList.Move(vehicleTruck.SceneObject, garage.SceneObject.Scene);
        FillSlot(index, vehicleTruck);
        RespawnTruckAt(index);
        SetupOrbitCamera(index);
        SetActiveScene(previous);
    }

    /// <summary>Takes a slot's truck away and moves those behind it up, as the profile has done.</summary>
    protected void CloseUpSlot(int index)
    {
        ClearSlot(index);
        vehicles = [.. vehicles[..index], .. vehicles[(index + 1)..], null];
        blanketColliders = [.. blanketColliders[..index], .. blanketColliders[(index + 1)..], null];
    }

    protected void RespawnAllTrucks()
    {
        ShowAllTrucks(false); // or one would be set down on the roof of the one that has yet to make way
        for (int slot = 0; slot < vehicles.Length; slot++)
            SetDownTruckAt(slot);
        PhysicsSimulator.SimulatePhysics(SettleSeconds); // all at once: one that waited for others would bounce afterwards
        for (int slot = 0; slot < vehicles.Length; slot++)
        {
            vehicles[slot]?.SetRigidbodyRestingPositions();
            vehicles[slot]?.ResetDecalRaycastTarget(blanketColliders[slot]!);
        }
    }

    protected void RespawnTruckAt(int index)
    {
        if (vehicles[index] is not { } vehicle)
            return;
        SetDownTruckAt(index);
        vehicle.WaitForRigidbodyRestingPositions(SettleSeconds);
        vehicle.ResetDecalRaycastTarget(blanketColliders[index]!);
    }

    protected void RespawnVehicleAt(VehicleTruck truck, TruckYard.Area area)
    {
        Placement spot = SpawnOf(area);
        if (FindFloor(spot, above: 1f, out Vector3 floor))
            truck.RespawnFlat(floor, spot.Forward);
    }

    /// <summary>Measures the floor under each slot: a tool may have raised it.</summary>
    protected void UpdateTruckSpawnLocations()
    {
        foreach (var (slot, spawn) in garage.VehicleSpawns.Index())
            if (FindFloor(spawn, above: 2f, out Vector3 floor))
                garage.SetHeightOffset(slot, floor.Y - spawn.Position.Y);
    }

    protected void ShowAllTrucks(bool visible)
    {
        foreach (VehicleTruck? vehicle in vehicles)
            if (vehicle.Exists())
                vehicle.SceneObject.SetActive(visible);
    }

    private static bool FindFloor(Placement spawn, float above, out Vector3 floor)
    {
        var down = new Ray(spawn.Position + Vector3.UnitY * above, -Vector3.UnitY);
        bool isFound = PhysicsWorld.Raycast(down, FloorSearch, out RayHit hit, GameLayers.Masks.GroundingLayers);
        floor = hit.Point;
        return isFound;
    }

    private void SetDownTruckAt(int index)
    {
        vehicles[index]?.SceneObject.SetActive(true);
        vehicles[index]?.RespawnFlat(FloorOf(index), garage.VehicleSpawns[index].Forward);
    }

    private Vector3 FloorOf(int index) =>
        garage.VehicleSpawns[index].Position + Vector3.UnitY * garage.GetHeightOffset(index);

    private Placement SpawnOf(TruckYard.Area area) =>
        area switch
        {
            TruckYard.Area.Barn => truckYard.BarnFindSpawn,
            TruckYard.Area.ProYard => truckYard.ProYardSpawn,
            _ => throw new InvalidOperationException($"Unable to respawn vehicle at location {area}"),
        };

    private void FillSlot(int index, VehicleTruck vehicle)
    {
        vehicles[index] = vehicle;
        blanketColliders[index] = vehicle.CreateDecalBlanket(profile.Trucks[index]!.Info.DecalCollider);
    }

    private void ClearSlot(int index)
    {
        RemoveOrbitCamera(index);
        if (blanketColliders[index] is { } blanket && blanket.Exists())
            EngineObject.Destroy(blanket.SceneObject);
        if (vehicles[index] is { } vehicle && vehicle.Exists())
            vehicle.Destroy();
        vehicles[index] = null;
        blanketColliders[index] = null;
    }
}
