/*
 * Loads each garage design together with the yard, puts four sample trucks in them and moves one
 * camera from marker to marker. Show is an iterator that works hand in hand with its caller: it
 * draws a view, yields its name and goes on only when asked for the next, so the caller must take
 * its picture before that. Designs without a wanted view are skipped before any trucks are made.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Places;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Look;

/// <summary>Shows a garage and the yard from their own cameras, with trucks in them.</summary>
internal static class PlaceViews
{
    public const string Folder = "Places/";

    /// <summary>Goes from view to view, and names each while it is on the screen.</summary>
    /// <param name="wanted">Chooses views by names such as "Places/Shed/Bay 1".</param>
    public static IEnumerable<string> Show(Predicate<string> wanted)
    {
        (Quality.Samples, Quality.ShadowMapSize) = (2, 4096);
        foreach (var design in GarageDesign.All)
        {
            SceneList.Load(YardScene.Name);
            // The garage is added to the yard rather than replacing it, since the cameras and the
            // places for trucks come from both scenes.
            SceneList.Load(design.Scene, SceneLoadMode.Additive);
            // Loading goes on over several frames, and the garage and yard can be looked up only
            // after it.
            while (SceneList.IsLoading)
                EngineLoop.Frame(1.0 / 60.0);
            var garage = Entity.First<Garage>()!;
            var yard = Entity.First<TruckYard>()!;
            // A scene called "Garage Shed" gives "Shed", and so the view "Shed/Bay 1".
            string room = design.Scene["Garage ".Length..];
            List<(string Name, Placement Camera, float Lens)> views =
            [
                ($"{room}/Bay 1", garage.CameraPositions[0], 60f),
                ($"{room}/Bay last", garage.CameraPositions[^1], 60f),
                ($"{room}/Belts", garage.CareerBelts.CameraPosition, 60f),
                ($"{room}/Photos", garage.PhotoGallery.CameraPosition, 60f),
                ($"{room}/Tool", garage.GetComponentsInChildren<GarageUpgrade>()[3].CameraTarget, 60f),
            ];
            // The yard is loaded with every design, so its views are listed with one only, or they
            // would be shown again for each garage.
            if (design == GarageDesign.Shed)
                views.AddRange(
                    ("Yard/Barn", yard.BarnFindCamera, yard.BarnFindFov),
                    ("Yard/Pro", yard.ProYardCamera, yard.ProYardFov)
                );
            // Names are matched with the folder in front, as the user types them, but yielded
            // without it.
            views.RemoveAll(view => !wanted(Folder + view.Name));
            if (views.Count == 0)
                continue;

            foreach (var (rank, belt) in garage.CareerBelts.careerBelts.Index())
                belt.SetUnlockLevel(rank);
            garage.CareerBelts.ShowLockedBelts(true);
            var trucks = SampleTrucks.All();
            Placement[] spawns =
            [
                garage.VehicleSpawns[0],
                garage.VehicleSpawns[^1],
                yard.BarnFindSpawn,
                yard.ProYardSpawn,
            ];
            // Pairs go by position: Tier2-1 stands in the first bay, Pro2 in the last, Start2 in
            // the barn and Pro1 in the pro yard. A spawn without a name at the same position would
            // stay empty.
            foreach (var (spawn, truck) in spawns.Zip(["Tier2-1", "Pro2", "Start2", "Pro1"]))
                SampleTrucks
                    .Show(trucks[SampleTrucks.Folder + truck]())
                    .Placement.SetPose(spawn.Position, spawn.Rotation);
            var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
            camera.SceneObject.AddComponent<PostLayer>();
            foreach (var (name, marker, lens) in views)
            {
                // A marker may belong to the garage or to the yard, so the active scene has to
                // change along with the camera.
                Scenes.SetActiveScene(marker.SceneObject.Scene.Name);
                camera.Placement.SetPose(marker.Position, marker.Rotation);
                (camera.FieldOfView, camera.Far) = (lens, 330f);
                EngineLoop.Frame(1.0 / 60.0);
                yield return name;
            }
            EngineObject.DestroyNow(camera.SceneObject);
        }
    }
}
