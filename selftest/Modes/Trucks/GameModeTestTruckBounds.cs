/*
 * Shows one truck on a plain floor and outlines its bounds, to check that they enclose the model.
 * Open builds floor, light and camera and starts creating the truck; OnDrawGizmos draws the box
 * once the truck is there.
 */
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>A bare truck, with a box around everything that is drawn of it.</summary>
public sealed class GameModeTestTruckBounds : GameModeBase<GameGlobals>
{
    private VehicleTruck? truck;
    private Bounds bounds;

    public override void Open()
    {
        var floor = TestScenes.AddShape(MeshShapes.Plane, Vector3.Zero, "Plane");
        floor.Placement.LocalScale = new Vector3(100f);
        floor.Layer = LayerTable.T4m;
        floor.AddComponent<MeshCollider>().Mesh = MeshShapes.Plane;
        Studio.AddSun(32f, 140f);
        // Looks at a point one metre above the origin, where the truck is created.
        TestCameras.Plain(new Vector3(6f, 4f, 6f)).Placement.LookAt(Vector3.UnitY);
        AsyncErrorHandling.WrapErrors(
            SpawnTruck(TruckGenerator.MakeNewTruck(Info.ByType<TruckInfo>().First(), addDefaultPanels: false))
        );
    }

    public override void OnDrawGizmos()
    {
        // Creation runs on after Open returns, so drawing can come before the truck exists.
        if (truck == null)
            return;
        // Measured anew at each drawing, so the box follows the truck; disabled parts are
        // included.
        bounds = truck.Bounds(enabledOnly: false);
        DevOverlay.Box(bounds, Color.White);
    }

    private async Task SpawnTruck(Truck template) =>
        truck = await VehicleTruck.Create(
            template,
            QualitySettings.CreateTemp(),
            Global.Audio,
            VehicleOptions.Display,
            Vector3.Zero,
            Vector3.UnitZ,
            CancellationToken.None,
            Async.Priority.Background
        );
}
