/*
 * Builds trucks with a chosen body, paint and wheels and poses them for pictures. Dress makes the
 * record; Show turns three of these into vehicles and adds their decals, while ShowPaints shows
 * one at a time without any. Both load their scene before they place trucks, and draw the picture
 * with CourseSheet.Expose. They are lazy: the picture is on the screen when a name is yielded, and
 * must be taken before the caller goes on.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Content.Places;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;
using static FOZ.SelfTest.SampleDecals;

namespace FOZ.Look;

/// <summary>Shows what players can make of a truck with the parts, paints and decals of the shops.</summary>
internal static class DressedViews
{
    public const string Name = "Dressed/Three",
        Paints = "Dressed/Paints";

    /// <summary>Shows three trucks in a row on the farm, for the picture in the README.</summary>
    public static IEnumerable<string> Show()
    {
        CourseDrive.UsePreset(QualityPreset.Advanced);
        Quality.ShadowMapSize = 4096;
        Quality.RenderScale = 2f;
        CourseDrive.Load(new Homestead().SceneOf(CourseKind.Freestyle));
        (Truck Truck, DecalPlacement[] Decals)[] row =
        [
            DressWithCanopy(),
            (
                Dress(TruckType.PickUp01, new GlossPaintData(Color.Hex(0x101014), default), 0xFF6A13, wheel: 12),
                [
                    Picture("Classic", Side(0.08f, 1.4f), 0.9f, isMirrored: true),
                    Picture("Chequers", Side(0.15f, -1.7f), 0.55f, isMirrored: true),
                    Picture("Classic", new Vector3(0f, 8f, 2f), 0.7f),
                    Text("77", Side(-0.05f, -0.25f), 0.24f, Color.White, isMirrored: true),
                ]
            ),
            (
                Dress(TruckType.Van01, new MattePaintData(Color.Hex(0x0258B0), default), 0xFFC93C, wheel: 5),
                [
                    Picture("Wave", Side(-0.1f, -0.6f), 0.55f, isMirrored: true),
                    Picture("Shark mouth", Side(-0.1f, 0.55f), 0.36f, isMirrored: true),
                    Text("BIG BITE", Side(0.75f, -1.3f), 0.25f, Color.Hex(0xFFC93C), isMirrored: true),
                ]
            ),
        ];
        // The row and the camera are both placed from this point and turned by heading, so they
        // move together if either is changed.
        var middle = new Vector3(56.2f, 0f, 46.2f);
        float heading = 30f; // in front of the barn
        Quaternion view = Rotations.Euler(0f, heading, 0f);
        foreach (var (place, (truck, decals)) in row.Index())
        {
            // Places 0, 1 and 2 stand at -5.9, 0 and 5.9 across the view. The middle truck is 2.2
            // nearer to the camera, which stands at -15.5.
            Vector3 spot = middle + view.Rotate(new Vector3((place - 1) * 5.9f, 0f, place == 1 ? -1.6f : 0.6f));
            // The headings fan out: 154, 161 and 168 degrees.
            VehicleTruck vehicle = TestTrucks.Make(truck, spot, heading + 124f + place * 7f);
            // Without the brake they could roll out of place during the steps below.
            vehicle.Hold(handbrake: 1f);
            AsyncErrorHandling.WrapErrors(
                vehicle.BuildAndApplyDecals(
                    new DecalCollectionData(0, [.. decals]),
                    saveDecalsToTruck: false,
                    CancellationToken.None,
                    Async.Priority.Immediate
                )
            );
        }

        for (int step = 0; step < 360; step++)
            EngineLoop.Frame(Clock.StepLength); // they settle on their springs
        CourseSheet.Expose(
            middle + view.Rotate(new Vector3(0f, 2.3f, -15.5f)),
            middle + Vector3.UnitY * 2.1f,
            lens: 26.5f
        );
        yield return Name;
    }

    /// <summary>
    /// Shows one truck in the three kinds of paint, where they are hardest to tell apart: in the shed, on a slow
    /// machine.
    /// </summary>
    public static IEnumerable<string> ShowPaints()
    {
        Color red = Color.Hex(0xC8101A);
        // The same red in each, so only the kind of paint differs; the pearlescent one adds a
        // yellow second colour.
        PaintData[] paints =
        [
            new GlossPaintData(red, default),
            new MattePaintData(red, default),
            new PearlescentPaintData(red, default, Color.Hex(0xFFC93C), default),
        ];
        CourseDrive.UsePreset(QualityPreset.Low);
        CourseDrive.Load(GarageDesign.Shed.Scene);
        Garage garage = Entity.First<Garage>()!;
        foreach (PaintData paint in paints)
        {
            SceneObject shown = SampleTrucks.Show(Dress(TruckType.PickUp01, paint, 0xFFC93C, wheel: 5));
            shown.Placement.SetPose(garage.VehicleSpawns[0].Position, garage.VehicleSpawns[0].Rotation);
            // Expose wants a point to aim at, so the direction of the garage's own camera is added
            // to its position.
            CourseSheet.Expose(
                garage.CameraPositions[0].Position,
                garage.CameraPositions[0].Position + garage.CameraPositions[0].Forward,
                lens: 50f
            );
            yield return Paints;
            // The next truck takes the same spot, so this one must go first.
            EngineObject.DestroyNow(shown);
        }
    }

    /// <summary>A truck with a canopy and the most expensive panels, in purple with green decals.</summary>
    public static (Truck Truck, DecalPlacement[] Decals) DressWithCanopy() =>
        (
            Dress(
                TruckType.CanopyTruck02,
                new PearlescentPaintData(Color.Hex(0x34107A), default, Color.Hex(0x0286CE), default),
                0x8CE020,
                wheel: 9
            ),
            [
                Picture("Toxic", Side(0.12f, 1.05f), 0.62f, isMirrored: true),
                Picture("Skull", Side(-0.02f, -0.3f), 0.33f, isMirrored: true),
            ]
        );

    /// <summary>
    /// The 6 starts a decal out beside the truck, and the other two move it over the flank:
    /// Side(0.08f, 1.4f) is (6, 0.08, 1.4).
    /// </summary>
    private static Vector3 Side(float up, float along) => new(6f, up, along);

    /// <param name="accent">The colour of the wheels.</param>
    private static Truck Dress(TruckType body, PaintData paint, uint accent, int wheel)
    {
        TruckGenerator.Initialize();
        // First throws if no record has this body.
        Truck truck = TruckGenerator.MakeNewTruck(
            Info.ByType<TruckInfo>().First(info => info.Truck == body),
            addDefaultPanels: true
        );
        truck.RemoveAll<BullbarData>(includeBound: true);
        truck.Tune(body == TruckType.Van01 ? ChassisType.Rear : ChassisType.Front);
        // The wheels must be chosen before the loop, which colours whatever is equipped by then.
        // One number picks both the front and the rear wheel.
        truck.With<WheelFrontData>(wheel).With<WheelRearData>(wheel);
        foreach (PartData part in truck.EquippedParts())
        {
            // A copy for each part, so a later change to the paint of one leaves the others and
            // the caller's paint alone.
            if (part.IsPaintable())
                part.Paint = (PaintData)paint.Clone();
            // Comes after the paint, so the accent has the last word on channel 0. Wheels without
            // colour channels are passed over.
            if (part is WheelData and IChanelColorable rim)
                rim.SetColor(0, Color.Hex(accent), default);
        }
        return truck;
    }
}
