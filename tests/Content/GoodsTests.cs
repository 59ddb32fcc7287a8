/*
 * Checks the garage scenes, the belts, hoods and decals shown in them, and the trucks offered for
 * sale against what the game's code expects. The tests about a garage begin with Load, which loads
 * the yard's scene first, adds the garage's scene to it and runs frames until both are there; they
 * then measure the scene with rays and look up its entities. The other tests need no garage: they
 * build a sample truck, read decal pictures from the asset store, or generate trucks from seeds.
 * What should be there comes mostly from the Info tables, so a new entry in a table is checked
 * without a change here.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Places;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Checks what the garage's code takes for granted about the things that it shows and sells.</summary>
public sealed class GoodsTests : GameTest
{
    [Theory]
    [InlineData("garage_basic")]
    [InlineData("garage_standard")]
    [InlineData("garage_advanced")]
    public void AGarageHasAPlaceForEverything(string key)
    {
        // The yard comes with the garage, which is why TruckYard can be looked up further down.
        Garage garage = Load(key);
        int spaces = Info.ByKey<GarageInfo>(key).AvailableSpaces;
        // Each of the three arrays needs exactly one anchor per space, because a space's number
        // serves as index into them.
        Assert.All((Placement[][])[garage.VehicleSpawns, garage.CameraPositions, garage.CameraTargets], anchors =>
            Assert.Equal(spaces, anchors.Length)
        );
        var yard = Entity.First<TruckYard>()!;
        foreach (Placement spawn in (Placement[])[.. garage.VehicleSpawns, yard.BarnFindSpawn, yard.ProYardSpawn])
        {
            // The ray starts 1 m above the spawn and is 7 m long, so it finds a floor up to 6 m
            // below it. The next check then narrows that to 1 cm.
            Assert.True(
                PhysicsWorld.Raycast(
                    new Ray(spawn.Position + Vector3.UnitY, -Vector3.UnitY),
                    7f,
                    out var floor,
                    GameLayers.Masks.GroundingLayers
                )
            );
            Assert.Equal(spawn.Position.Y, floor.Point.Y, 0.01f);
        }

        // The shell is used from inside, and no other truck may reach into it.
        Collider shell = garage.DecalCameraRestrictor.RestrictorCollider;
        // The rays start near the middle of the shell, at a height of 2 m, so they can only meet
        // faces that are solid from within. None goes towards positive Z.
        foreach (Vector3 way in (Vector3[])[Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitY])
            Assert.True(shell.Raycast(new Ray(new Vector3(0.1f, 2f, 0.2f), way), GarageDesign.BayWidth - 2f, out _));

        // Tools are matched by name: a renamed tool in the table needs the same name on its entity
        // in the garage.
        Assert.All(Info.ByType<ToolUpgradeInfo>(), tool =>
            Assert.Equal(tool.Name, garage.UpgradeItems.GetToolEntity(new ToolUpgradeData(tool))!.Name)
        );
        // This compares sequences, so the belts must hang in the order of the careers in the
        // table, not merely be complete.
        Assert.Equal(
            Info.ByType<CareerInfo>().Select(career => career.Id),
            garage.CareerBelts.careerBelts.Select(belt => belt.CareerId)
        );
        Assert.NotNull(garage.ProbeAnchor);

        // Garage and yard are loaded together; each camera gets the effects of its own place, and no others.
        var layer = new SceneObject("Camera").AddComponent<PostLayer>();
        // One list serves all cameras. The check for a single volume therefore also needs
        // GetActiveVolumes to drop what the previous camera left in it.
        var volumes = new List<PostVolume>();
        foreach (Placement camera in (Placement[])[.. garage.CameraPositions, yard.BarnFindCamera, yard.ProYardCamera])
        {
            // Moving the trigger from camera to camera stands for the player's view changing
            // place. The root of the camera's hierarchy then tells whether garage or yard owns it,
            // and so which volume is expected.
            layer.Trigger = camera;
            layer.GetActiveVolumes(volumes);
            Assert.Same(
                camera.Root == garage.transform ? garage.PostProcessVolume : yard.PostProcessVolume,
                Assert.Single(volumes)
            );
        }
    }

    [Theory]
    [InlineData("garage_basic")]
    [InlineData("garage_standard")]
    [InlineData("garage_advanced")]
    public void NoBeamHidesTheSignAboveTheBelts(string key)
    {
        Garage garage = Load(key);
        // The line of sight runs from the camera of the first space to a point 2.45 m above the
        // belts' origin.
        Vector3 eye = garage.CameraPositions[0].Position,
            topOfSign = garage.CareerBelts.transform.Position + Vector3.UnitY * 2.45f;
        var view = new Ray(eye, Vector3.Normalize(topOfSign - eye));
        // If the ray meets nothing at all, this stays infinite and the final comparison fails, so
        // a missing sign is noticed too.
        float nearest = float.PositiveInfinity;
        foreach (MeshHolder thing in garage.SceneObject.GetComponentsInChildren<MeshHolder>())
        {
            // Every drawn mesh gets a collider of its own, because a beam can hide the sign
            // without being solid in the game. Being two-sided, it also counts when the ray comes
            // from behind a face.
            var collider = thing.SceneObject.AddComponent<MeshCollider>();
            collider.TwoSided = true;
            if (collider.Raycast(view, length: 40f, out RayHit hit))
                nearest = MathF.Min(nearest, hit.Distance);
        }
        // The first thing hit must be the sign itself, give or take 15 cm. With the sign 12 m
        // away, a beam at 9 m would make the nearest hit 9 and fail.
        Assert.Equal(Vector3.Distance(eye, topOfSign), nearest, 0.15f);
    }

    [Fact]
    public void ARaisedGarageFloorLiftsOnlyItsOwnCameras()
    {
        Garage garage = Load("garage_basic");
        float[] before = Heights();
        // The offset is measured from the floor's first height and is not added up: after 0.3, 0.5
        // and 0.5 the anchors stand 0.5 m higher, not 1.3 m. Setting the same value twice must
        // change nothing.
        foreach (float offset in (float[])[0.3f, 0.5f, 0.5f])
            garage.SetHeightOffset(1, offset);
        // The first value belongs to space 0, which stays where it was. The others are the camera,
        // the target and the decal camera's restrictor, which follow space 1. Rounding to
        // millimetres removes float noise.
        Assert.Equal([0f, 0.5f, 0.5f, 0.5f], Heights().Zip(before, (now, then) => MathF.Round(now - then, 3)));

        // Reads the positions anew at each call, so the same function serves before and after the
        // lift.
        float[] Heights() =>
            [
                .. (
                    (Placement[])
                        [
                            garage.CameraPositions[0],
                            garage.CameraPositions[1],
                            garage.CameraTargets[1],
                            garage.DecalCameraRestrictor.transform,
                        ]
                ).Select(anchor => anchor.Position.Y),
            ];
    }

    /// <summary>
    /// Positions count from zero, so 0 is a win and 2 a third place. Both 3, which is off the
    /// podium, and -1 give the dull belt.
    /// </summary>
    [Theory]
    [InlineData(0, "Gold")]
    [InlineData(2, "Bronze")]
    [InlineData(3, "Dull")]
    [InlineData(-1, "Dull")]
    public void ACareerBeltMatchesTheBestFinishingPosition(int position, string shown)
    {
        // The first belt on the wall belongs to the first career, an order that
        // AGarageHasAPlaceForEverything checks.
        CareerBeltCollectionEntity wall = Load("garage_basic").CareerBelts;
        CareerInfo career = Info.ByType<CareerInfo>().First();
        wall.SetCareerPosition(career, position);
        wall.ShowLockedBelts(true);
        wall.Highlight(career);

        MeshRenderer belt = Assert.Single(wall.careerBelts[0].GetComponentsInChildren<MeshRenderer>());
        Assert.Contains(PlaceMaterials.Of(shown), belt.SharedMaterials);
        // The outline is not in the shared material but among the renderer's own values, which are
        // copied into the wall's property block to be read.
        belt.GetValues(wall.PropertyBlock);
        Assert.True(wall.PropertyBlock.GetFloat("_Outline") > 0f);
        // With locked belts hidden, only a belt that was won stays active; the dull one must go.
        wall.ShowLockedBelts(false);
        Assert.Equal(shown != "Dull", belt.SceneObject.Active);
    }

    /// <summary>
    /// The numbers choose the exhaust that is put on the same pick-up. Of these four, 2 and 5 need
    /// the hole.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void AHoodHasAHoleWherePipesRiseThroughIt(int exhaust, bool hasHole)
    {
        Truck truck = SampleTrucks.All()["Trucks/Body-PickUp01"]().With<ExhaustData>(exhaust);
        // Show builds the truck's objects, and Single also demands that it has exactly one hood.
        Assert.Equal(hasHole, SampleTrucks.Show(truck).GetComponentsInChildren<HoodEntity>().Single().HasBlowerHole);
    }

    // The garage leaves these white on white paint, because of their black outlines.
    [Theory]
    [InlineData("Skull", 0.25f, 0.75f)]
    [InlineData("Goofy eyes", 0.27f, 0.47f)] // in the left one
    public void AWhiteFaceHasItsFeaturesAlsoOnWhitePaint(string name, float left, float right)
    {
        DecalInfo decal = Info.ByType<DecalInfo>().Single(decal => decal.Name == name);
        Texture picture = AssetStore.Load<Texture>(GameAssetBundles.Decals, decal.Source)!;
        int dark = 0;
        // Only the middle fifth of the height is searched, between the given shares of the width.
        // A pixel counts as dark if it is more than half opaque and has little green.
        for (int y = picture.Height * 2 / 5; y < picture.Height * 3 / 5; y++)
        for (int x = (int)(left * picture.Width); x < right * picture.Width; x++)
            if (picture.Pixels[y * picture.Width + x] is { a: > 128, g: < 100 })
                dark++;
        // The threshold grows with the picture: at a height of 500, the band has 100 rows and
        // needs over 500 dark pixels, more than five per row on average.
        Assert.True(dark > picture.Height, "All of it is as white as the paint.");
    }

    [Fact]
    public void EveryDecalAndLogoHasItsPicture()
    {
        // Keeps the loop below from passing just because few or no decals were loaded.
        Assert.True(Info.ByType<DecalInfo>().Count() > 120);
        foreach (DecalInfo decal in Info.ByType<DecalInfo>())
        {
            // A decal has two pictures. The one for the truck need only exist, whereas the icon
            // must also have at least one fully opaque pixel, as a blank one would show nothing in
            // the shop.
            Assert.True(AssetStore.Load<Texture>(GameAssetBundles.Decals, decal.Source).Exists(), decal.Source);
            Assert.Contains(AssetStore.Load<Texture>(GameAssetBundles.Decals, decal.IconPrefab)!.Pixels, pixel =>
                pixel.a == 255
            );
        }
        Assert.All(Info.ByType<TruckInfo>(), truck => Assert.NotNull(AssetStore.Load<Texture>(truck.LogoSource)));
    }

    [Fact]
    public void UsedTrucksNeverGetTheProTrucksSignatureWheels()
    {
        // The generator is initialized before it makes any truck, professional or used.
        TruckGenerator.Initialize();
        Truck[] pros = TruckGenerator.CreateProTrucks([]);
        // Collected as infos, not as the parts' data, so that the same kind of wheel on two trucks
        // counts as equal.
        var signature = pros.SelectMany(RunningGear).ToHashSet();
        // Twenty fixed seeds are tried, each giving one used truck. Any wheel or tyre shared with
        // a professional's truck fails the test.
        foreach (int seed in Enumerable.Range(1, 20))
            Assert.DoesNotContain(
                RunningGear(TruckGenerator.CreateTruck(new Seed(seed), 200000, 240000, 2, false, false)),
                signature.Contains
            );

        static IEnumerable<PartInfo> RunningGear(Truck truck) =>
            truck.EquippedParts().Where(part => part is WheelData or TyreData).Select(part => part.Info);
    }

    /// <summary>
    /// Loads the yard's scene and then the garage's. The order matters: the first load replaces
    /// whatever an earlier test left, and the additive one keeps the yard. Loading goes on only
    /// while frames run, hence the loop; the garage is looked up after it ends.
    /// </summary>
    private static Garage Load(string key)
    {
        var info = Info.ByKey<GarageInfo>(key);
        SceneList.Load(info.BarnFind[0]);
        SceneList.Load(info.Garage[0], SceneLoadMode.Additive);
        while (SceneList.IsLoading)
            EngineLoop.Frame(0.02);
        return Entity.First<Garage>()!;
    }
}
