using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A truck, or some of its parts in their places, that is only looked at: without physics, damage, decals or sound.
/// </summary>
public class VisualVehicle : Vehicle
{
    /// <summary>
    /// Creates a vehicle from some of a truck's parts. The caller must destroy it, even if the build was cancelled.
    /// </summary>
    /// <param name="types">The exact classes of the parts to build: front and rear parts have their own.</param>
    public static Task<VisualVehicle> Create(
        Truck truck,
        IEnumerable<Type> types,
        int lod,
        CancellationToken token,
        Async.Priority priority,
        bool visibleDuringBuild,
        IProgressEvent? progressEvent
    ) =>
        CreateVehicle(
            truck,
            truck.EquippedParts().Where(part => types.Contains(part.GetType())),
            lod,
            token,
            priority,
            visibleDuringBuild,
            progressEvent
        );

    /// <summary>
    /// Creates a vehicle with all of a truck's parts. The caller must destroy it, even if the build was cancelled.
    /// </summary>
    public static Task<VisualVehicle> Create(
        Truck truck,
        int lod,
        CancellationToken token,
        Async.Priority priority,
        bool visibleDuringBuild,
        IProgressEvent? progressEvent
    ) => CreateVehicle(truck, truck.EquippedParts(), lod, token, priority, visibleDuringBuild, progressEvent);

    private static async Task<VisualVehicle> CreateVehicle(
        Truck truck,
        IEnumerable<PartData> buildParts,
        int lod,
        CancellationToken token,
        Async.Priority priority,
        bool visibleDuringBuild,
        IProgressEvent? progressEvent
    )
    {
        var vehicle = new SceneObject("Vehicle").AddComponent<VisualVehicle>();
        vehicle.SetActive(visibleDuringBuild);
        vehicle.lod = lod;
        vehicle.options = VehicleOptions.Display;
        try
        {
            vehicle.SetData(truck);
            await vehicle.Build(buildParts, token, priority, progressEvent);
        }
        catch
        {
            vehicle.SafeDestroy(); // nobody else has it
            throw;
        }

        if (!token.IsCancellationRequested && vehicle != null)
            vehicle.SetActive(true);
        vehicle!.SetVisibility(true);
        return vehicle;
    }
}
