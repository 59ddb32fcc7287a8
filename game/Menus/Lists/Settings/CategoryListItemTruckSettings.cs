/*
 * Lets a list entry show a whole vehicle instead of single parts. The truck's chassis supplies the
 * view settings and the one resource, while the nested loader builds the model from the requested
 * part types. Building happens only when a loader from GetLoader is run.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows a truck, built of some kinds of its parts.</summary>
public class CategoryListItemTruckSettings(
    Truck truck,
    IEnumerable<Type> loadedTypes,
    IEnumerable<Type> transparentTypes,
    string displayKey,
    DisplayState displayState,
    object? payload
) : ListItemResourceSettings(displayKey, displayState, null, ChassisOf(truck).Info, payload)
{
    public override IGameObjectLoader GetLoader() => new TruckLoader(truck, [.. loadedTypes], [.. transparentTypes]);

    public override PartResource[] GetResources() => [ResourceOf(ChassisOf(truck), truck)];

    /// <summary>
    /// Throws if no chassis is fitted, and does so already while the entry is constructed, because
    /// the base constructor's argument calls it.
    /// </summary>
    private static ChassisData ChassisOf(Truck truck) => truck.EquippedParts().OfType<ChassisData>().First();

    private sealed class TruckLoader(Truck truck, Type[] visibleTypes, Type[] transparentTypes) : IGameObjectLoader
    {
        public async Task<SceneObject?> LoadGameObject(CancellationToken cancellationToken, Async.Priority priority)
        {
            var vehicle = await VisualVehicle.Create(
                truck,
                visibleTypes,
                lod: 0,
                cancellationToken,
                priority,
                visibleDuringBuild: false,
                null
            );
            // A cancelled caller gets null and could never remove the vehicle, so whatever was
            // built by then is destroyed here.
            if (cancellationToken.IsCancellationRequested)
            {
                vehicle?.Destroy();
                return null;
            }

            vehicle.Transparent(transparentTypes);
            return vehicle.SceneObject;
        }
    }
}
