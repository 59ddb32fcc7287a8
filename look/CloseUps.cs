using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Places;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>
/// Shows every part as the shops of the garage do: from its own camera, without whatever stands in front of it.
/// </summary>
internal static class CloseUps
{
    public const string Folder = "CloseUps/";

    private const float Lens = 60f,
        OrbitRadius = 45f,
        Nearest = 0.2f,
        Farthest = 5f;

    private static IEnumerable<PartData> Parts =>
        GarageConstants.AllEquipableParts.SelectMany(DataInfo.ByType<PartData>);

    public static IEnumerable<string> Names => Parts.SelectMany(NamesOf).Distinct();

    /// <param name="wanted">Chooses parts by names such as "CloseUps/Block 3", with the id of the record.</param>
    public static IEnumerable<string> Show(Predicate<string> wanted)
    {
        CourseDrive.UsePreset(QualityPreset.Advanced);
        Quality.ShadowMapSize = 4096;
        Quality.RenderScale = 1.5f;
        CourseDrive.Load(GarageDesign.Shed.Scene);
        Placement spot = Entity.First<Garage>()!.VehicleSpawns[0];
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.SceneObject.AddComponent<PostLayer>();
        TruckGenerator.Initialize();
        TruckInfo[] trucks = [.. Info.ByType<TruckInfo>().OrderByDescending(info => info.Truck == TruckType.PickUp01)];
        foreach (PartData part in Parts)
        {
            if (Array.Find(NamesOf(part), wanted) is not { } name)
                continue;
            Type type = part.GetType();
            camera.Enabled = false;
            if (Fit(part, trucks) is not { } truck)
                continue;
            SceneObject shown = SampleTrucks.Show(truck);
            shown.Placement.SetPose(spot.Position, spot.Rotation);
            var vehicle = shown.GetComponent<Vehicle>()!;
            vehicle.TransparentForType(type);

            camera.FieldOfView = Lens;
            var view = new CameraPartFocusBounds(
                "Part",
                vehicle,
                type,
                camera,
                null,
                paintMode: false,
                OrbitRadius,
                1f,
                1f,
                Nearest,
                Farthest,
                -90f,
                90f,
                canZoom: false
            );
            camera.Near = view.NearClipPlane;
            camera.Placement.SetPose(view.Position, view.Rotation);
            camera.Enabled = true;
            EngineLoop.Frame(0.0);
            EngineLoop.Frame(0.0); // reflections of the place lag by a frame
            yield return name;
            EngineObject.DestroyNow(shown);
        }
    }

    // One record may serve as two kinds of part, front and rear, so each part has a name by its kind before the one by
    // its table.
    private static string[] NamesOf(PartData part) =>
        [
            $"{Folder}{part.GetType().Name[..^"Data".Length]} {part.Info.Id}",
            $"{Folder}{part.Info.GetType().Name[..^"Info".Length]} {part.Info.Id}",
            Folder + part.Info.Name,
        ];

    /// <summary>
    /// Makes a new truck with a part, the pick-up if it fits there. An advanced part gets advanced neighbours.
    /// </summary>
    private static Truck? Fit(PartData part, TruckInfo[] trucks)
    {
        foreach (TruckInfo info in trucks)
        {
            Truck truck = TruckGenerator.MakeNewTruck(info, addDefaultPanels: true);
            if (part.Info is IStageableUpgrade { UpgradeStage: > 2 })
                truck.Tune(ChassisType.Front);
            if (part is IntercoolerData)
                truck.AddIfNotOwned(DataInfo.ByType<TurbochargerData>().Last(), select: true);
            if (!part.CompatibleWith(truck))
                continue;
            truck.AddIfNotOwned(part, select: true);
            if (truck.Equipped(part.GetType()) is not null)
                return truck;
        }
        return null;
    }
}
