/*
 * Builds trucks, display vehicles and part previews from truck records and checks what then stands
 * in the scene. Most tests compare two states of it: the drawn renderers before and after the
 * engine is combined, part visibility with and without a focus, or the component count around a
 * build that fails or is cancelled. The record has to be changed before the build where the change
 * is meant to show in the result.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class VehicleBuildTests : VehicleTest
{
    [Fact]
    public void EverySampleTruckIsCompleteAndStandsOnItsTyres()
    {
        foreach (var (name, make) in SampleTrucks.All())
        {
            Truck truck = make();
            var vehicle = SampleTrucks.Show(truck, lod: 2).GetComponent<VisualVehicle>()!;
            // Turbo piping and intercooler hoses are exempt from being shown. For the other parts,
            // DefaultIfEmpty supplies a null when no entity exists, so that the checks below run
            // and report the part; an empty loop would pass unnoticed.
            foreach (
                PartData part in truck
                    .EquippedParts()
                    .Where(part => part is not (TurboPipingData or IntercoolerHoseData))
            )
            foreach (
                PartEntity entity in vehicle.GetPartEntities(part.GetType(), includeInherited: false).DefaultIfEmpty()!
            )
            {
                string what = $"{part.GetType().Name} of {name}";
                Assert.True(
                    entity is { Visible: true, gameObject.ActiveInTree: true, MeshRenderers.Count: > 0 },
                    what + " isn't shown."
                );
                Bounds box = entity.MeshRenderers.ToArray().GetBounds();
                // Tyres must touch the ground to within 15 cm, and other parts must begin more
                // than 20 cm above it, so one left at the origin is caught.
                Assert.True(
                    part is TyreData ? MathF.Abs(box.Min.Y) < 0.15f : box.Min.Y > 0.2f,
                    $"{what} begins at a height of {box.Min.Y}."
                );

                // Only the first list of a mesh gets into the combined engine.
                if (part is EngineData)
                    Assert.True(entity.MeshRenderers.All(renderer => renderer.SharedMaterials.Length == 1), what);
            }

            // Removed before the next sample is built, so that trucks don't pile up in the scene.
            vehicle.Destroy();
        }
    }

    [Fact]
    public void ADisplayVehicleContainsOnlyTheRequestedParts()
    {
        Type[] types = [typeof(BlockData), typeof(ChassisData), typeof(SuspensionData)]; // no part has the last as its own class
        var vehicle = RunUntilDone(
            VisualVehicle.Create(NewTruck(), types, 0, CancellationToken.None, Async.Priority.Background, false, null)
        );
        // The order counts as well: the chassis comes first in the tree although the block was
        // requested first.
        Assert.Equal(
            [typeof(ChassisEntity), typeof(BlockEntity)],
            vehicle.GetComponentsInChildren<PartEntity>().Select(entity => entity.GetType())
        );
    }

    [Fact]
    public void BuildingATruckWithoutAGearboxFailsCleanly()
    {
        Truck truck = NewTruck();
        truck.RemoveAll<GearboxData>(includeBound: true);
        int before = CountComponents();
        // The build wraps the error of the part in one of its own, so the message is read from the
        // inner exception.
        var error = Assert.Throws<InvalidOperationException>(() => Make(truck));
        Assert.Equal(
            "Attempted to generate part GearboxData but it was null, this part cannot be null",
            error.InnerException!.Message
        );
        // What was built before the gearbox failed must be gone again.
        Assert.Equal(before, CountComponents());
    }

    [Fact]
    public void CombiningTheEngineKeepsColoursAndCanBeUndone()
    {
        Truck record = NewTruck();
        // Set before the build, so that the colour is in the rocker's own material before the
        // engine is combined.
        record.Rockers!.BaseColor = Color.Red;
        VehicleTruck truck = Make(record, VehicleOptions.Display);
        MeshRenderer[] drawn = Drawn(truck);

        truck.SetEngineCombineState(true);
        // Leaves only what is drawn now and wasn't before, which must be one renderer for the
        // combined engine.
        MeshRenderer combined = Assert.Single(Drawn(truck).Except(drawn));
        Assert.Contains(combined.SharedMaterials, material => material!.Values.GetColor("_BaseColor") == Color.Red);
        Assert.DoesNotContain(Shown<BlockData>(truck).MeshRenderers, renderer => renderer.Enabled);
        // Catches an engine that is combined correctly but put in the wrong place.
        Assert.True(combined.Bounds.Contains(Shown<BlockData>(truck).BoundsSelf().Center));

        truck.SetEngineCombineState(false);
        // Undoing must bring back the same renderers in the same order, not copies of them.
        Assert.Equal(drawn, Drawn(truck));
        truck.SetVisibility(false); // also the transfer box, which the chassis has back
        Assert.DoesNotContain(Drawn(truck), renderer => renderer.SceneObject.Layer != LayerTable.Push);
    }

    [Theory]
    [InlineData(
        typeof(BlockData),
        new[]
        {
            typeof(HoodData),
            typeof(ChassisData),
            typeof(ExhaustData),
            typeof(SuspensionRearData),
            typeof(RadiatorData),
            typeof(TurbochargerData),
        },
        new[] { typeof(RockerData) }
    )]
    [InlineData(
        typeof(SuspensionFrontData),
        new[] { typeof(CabinData), typeof(BatteryData) },
        new[] { typeof(ChassisData), typeof(TyreFrontData) }
    )]
    [InlineData(typeof(ChassisData), new[] { typeof(CabinData) }, new[] { typeof(CockpitData) })]
    [InlineData(typeof(GearstickData), new[] { typeof(CabinData), typeof(ChassisData) }, new[] { typeof(SeatData) })]
    [InlineData(typeof(RadiatorData), new[] { typeof(FuelTankData), typeof(GrillData) }, new[] { typeof(BlockData) })]
    [InlineData(typeof(AxleFrontData), new Type[0], new[] { typeof(ChassisData), typeof(HoodData) })]
    public void FocusingOnAPartHidesWhatBlocksItEvenAfterARebuild(Type focus, Type[] hidden, Type[] shown)
    {
        VehicleTruck truck = Make(NewTruck(), VehicleOptions.Display);
        // An earlier focus must not add to the next one: what only the exhaust hides has to be
        // visible again after the switch.
        truck.TransparentForType(typeof(ExhaustData));
        truck.TransparentForType(focus);
        // The rebuild happens while the focus is set, and parts must come out of it as hidden or
        // visible as before.
        RunUntilDone(truck.Rebuild(CancellationToken.None, Async.Priority.Immediate));
        Assert.All(hidden, type => Assert.False(IsVisible(type), type.Name));
        Assert.All(shown.Append(focus), type => Assert.True(IsVisible(type), type.Name));

        truck.TransparentForType(null);
        Assert.All(hidden, type => Assert.True(IsVisible(type), type.Name));

        // Only entities of exactly this type count, and First throws if the truck has none, so a
        // missing part can't pass as a hidden one.
        bool IsVisible(Type type) => truck.GetPartEntities(type, includeInherited: false).First().Visible;
    }

    [Fact]
    public void PartPreviewsShowPaintWearAndDecalsAndBakeOnce()
    {
        Truck record = NewTruck();
        record.DecalData!.Insert(0, SampleDecals.Text("7", Vector3.UnitY * 8f, 1f, Color.White));
        record.Hood!.Wear = 0.4f;
        record.Hood.Paint!.Colour = Color.Blue;
        var loader = new AsyncPartDecalLoader(
            new PartResource(record.Hood, new UIPartNameResolver(record), 0),
            Make(record),
            new DecalTextureCache()
        );

        // Each call makes a whole new preview and reads the values of its first renderer that
        // takes decals. Inactive ones are searched too, so the preview needn't be switched on.
        RendererValues Load() =>
            ValuesOf(
                RunUntilDone(loader.LoadGameObject(CancellationToken.None, Async.Priority.Normal))!
                    .GetComponentsInChildren<MeshRenderer>(includeInactive: true)
                    .First(renderer => renderer.TakesDecals)
            );
        RendererValues values = Load();
        Assert.Equal((Color.Blue, 0.4f), (values.GetColor("_Color"), values.GetFloat("_RustStrength")));
        Assert.NotNull(values.GetTexture("_Decal"));
        // Both loads share one loader and its texture cache, so the second must get the very same
        // texture instead of baking again.
        Assert.Same(values.GetTexture("_Decal"), Load().GetTexture("_Decal"));
    }

    [Fact]
    public void APreviewThatIsCancelledOrFailsLeavesNothing()
    {
        int before = CountComponents();
        using var cancel = new CancellationTokenSource();
        var block = new PartResource(NewTruck().Block, new UIPartNameResolver(null), 0);
        var loading = new AsyncPartLoader(new PartResourceEmptyBody(), block, block).LoadGameObject(
            cancel.Token,
            Async.Priority.Background
        );
        // Cancelled before the test runs any frame for it. The load then ends with null, not with
        // an exception.
        cancel.Cancel();
        Assert.Null(RunUntilDone(loading));

        // An unknown name, by contrast, is an error that must reach the caller.
        var missing = new AsyncGameObjectLoader("Particles/Dust", "No such thing");
        Assert.Throws<KeyNotFoundException>(() =>
            RunUntilDone(missing.LoadGameObject(CancellationToken.None, Async.Priority.Background))
        );
        // One count covers both cases, so neither the cancelled load nor the failed one may leave
        // a component behind.
        Assert.Equal(before, CountComponents());
    }

    private static MeshRenderer[] Drawn(Vehicle vehicle) =>
        [.. vehicle.GetComponentsInChildren<MeshRenderer>().Where(renderer => renderer.Enabled)];
}
