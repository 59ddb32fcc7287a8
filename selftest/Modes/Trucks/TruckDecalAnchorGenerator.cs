/*
 * Works out, for each truck type, where the decal anchor belongs relative to the truck, and logs
 * it to be copied into the records. Load builds a floor and a camera, then creates the trucks one
 * after another and has AddAnchor place a marker on each. The trucks stay in view for comparison.
 */
using System.Collections.Generic;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Builds all trucks side by side, and logs the decal anchor offset that each one's record should have.
/// </summary>
public sealed class TruckDecalAnchorGenerator : GameModePhase<GameGlobals>
{
    private readonly List<VehicleTruck> trucks = [];

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        var floor = TestScenes.AddShape(MeshShapes.Plane, Vector3.Zero, "Floor");
        floor.Layer = LayerTable.Garage;
        floor.Placement.LocalScale = new Vector3(10f);
        floor.AddComponent<MeshCollider>().Mesh = MeshShapes.Plane;
        floor.AddComponent<Surface>();

        var camera = TestCameras.Plain(new Vector3(10f));
        camera.Placement.LookAt(new Vector3(10f, 0f, 0f));
        // The complement of the mask: every layer is drawn except these three.
        camera.LayerMask = ~LayerTable.Mask(LayerTable.Push, LayerTable.Decals, LayerTable.Shadow);
        camera.SceneObject.AddComponent<SceneLight>().Kind = LightKind.Sun;

        foreach (var info in Info.ByType<TruckInfo>())
        {
            var truck = await VehicleTruck.Create(
                TruckGenerator.MakeNewTruck(info, addDefaultPanels: true),
                Global.QualitySettings,
                Global.Audio,
                VehicleOptions.Display,
                CancellationToken.None,
                Async.Priority.Background,
                progress
            );
            // The truck is added to the list only afterwards, so Count is its index: the first
            // stands at x = 0, the third at x = 6.
            truck.Place(new Vector3(3f * trucks.Count, 2f, 0f), Quaternion.Identity);
            truck.FreezeAll(); // they stand closer than they are wide
            trucks.Add(truck);
            // A result, not a failure, in spite of the log level.
            EngineLog.Error($"{info.Name}: Local {AddAnchor(truck).LocalPosition}");
        }
    }

    public override void OnEnd(IPhase sender, IData data) { }

    public override void OnData(IPhase sender, IData data) { }

    private static Placement AddAnchor(VehicleTruck truck)
    {
        var axles = truck.GetPartEntities(typeof(AxleData), includeInherited: true);
        // Halfway between the first two axles, so the truck needs at least two. With axles at z =
        // 2 and z = -1.5, the centre lies at z = 0.25.
        Vector3 centre = Vector3.Lerp(axles.Get(0).Placement.Position, axles.Get(1).Placement.Position, 0.5f);
        var anchor = new SceneObject("ANCHOR").Placement;
        // Length and width come from the axles, the height from the middle of the whole truck's
        // bounds, including disabled and empty parts.
        anchor.Position = centre.SetY(truck.Placement.Bounds(enabledOnly: false, includeZeroSize: true).Center.Y);
        // Attached after it has been placed in the world, so that its LocalPosition is the offset
        // from the truck, which Load logs.
        anchor.SetParent(truck.Placement);
        return anchor;
    }
}
