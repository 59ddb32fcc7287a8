/*
 * Assembles the garage as a tree of placements under one root and hands the Garage component its
 * spawn points, cameras and effects. Build runs in steps: it lays out the room from the plan at
 * design.Path, marks the bays, then hangs tools, belts, photos and lamps on the same root.
 * Furnishings are placed in the space of the root or of a marker under it, so moving the root
 * carries them along. The values written to Surroundings don't hang on the root, so SetMood must
 * subtract the first bay's position itself.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Records;
using static FOZ.Content.Places.GarageDesign;

namespace FOZ.Content.Places;

/// <summary>Builds a garage: its room, its light, and all that the garage mode looks for in it.</summary>
public sealed class GarageScene(GarageDesign design) : ISceneBuilder
{
    /// <summary>
    /// Path of the effect profile that Build passes to Markers.Effects, which loads it by this
    /// name.
    /// </summary>
    public const string Effects = "PostProcessing/DefaultPostProcGarage";

    /// <summary>
    /// AddPhotos centres its row for three frames, with i - 1 as the offset. A fourth would hang at
    /// x = 4.1 with nothing to balance it on the left.
    /// </summary>
    private const int PhotoCount = 3;

    /// <summary>
    /// Both points are in the space of a bay, so one pair serves each bay whatever its heading. The
    /// camera stands about 7 units from the aim and looks down only slightly, from 2.45 to 2.
    /// </summary>
    private static readonly Vector3 cameraInBay = new(-4.7f, 2.45f, -5.1f),
        aimInBay = new(0f, 2f, 0f);

    /// <summary>
    /// Uses the same path that Build loads, so the two must change together.
    /// </summary>
    public void Prepare() => PlacePlan.Prepare(design.Path);

    /// <summary>
    /// Runs lazily: each step waits until the caller asks for the next value. Belts, photos and
    /// light come after the last yield, so a caller that stops at 0.9 gets a garage without them.
    /// </summary>
    public IEnumerable<float> Build(Scene scene)
    {
        var garage = new SceneObject("Garage").AddComponent<Garage>();
        Placement root = garage.Placement;
        // With the first bay at (4, 0, 6), the root goes to (-4, 0, -6), and that bay's marker
        // ends up at the world's origin.
        root.Position = -design.Bay(0).Position; // the cameras' shell begins round the origin
        // The plan's own progress is squeezed into the first 0.8, which leaves room for the 0.9
        // reported after the tools.
        foreach (float done in PlacePlan.Load<PlacePlan>(design.Path).Build(root))
            yield return done * 0.8f;
        Markers.Floor(root, design.Middle, design.Right - Left, Back - design.Front);

        Placement[] bays =
        [
            .. Enumerable
                .Range(0, design.Bays)
                .Select(design.Bay)
                .Select(bay => Markers.Add(root, "Bay", bay.Position, bay.Heading)),
        ];
        // The three arrays are made from bays in its order, so one index means the same bay in
        // each of them. The spawn is turned half round against its bay.
        garage.vehicleSpawns = Array.ConvertAll(bays, bay => Markers.Add(bay, "Spawn", heading: 180f));
        garage.cameraPostions = Array.ConvertAll(bays, bay => Markers.View(bay, "Camera", cameraInBay, aimInBay));
        // The target sits at the very point that the bay's camera was aimed at; change one and the
        // other must follow.
        garage.cameraTargets = Array.ConvertAll(bays, bay => Markers.Add(bay, "Target", aimInBay));
        (garage.cameraFarClip, garage.shadowDistance) = (90f, 24f);
        garage.postProcessVolume = Markers.Effects(root, Effects);
        Markers.Add(root, "Probe", aimInBay).SceneObject.AddComponent<ReflectionProbeEntity>();

        AddTools(root);
        yield return 0.9f;
        AddBelts(root);
        AddPhotos(root);
        AddLight(root, bays);
    }

    /// <summary>The closed dome under the lamps that cameras don't leave.</summary>
    internal static Mesh Restrictor() =>
        Mesher
            .Build(
                new ModelKit(0)
                    .Turned(
                        Outline.Line(
                            (0f, -0.5f),
                            (CameraReach, -0.5f),
                            (CameraReach, 3.4f),
                            (CameraReach * 0.9f, 5.2f),
                            (CameraReach * 0.62f, Eaves - 0.6f),
                            (0f, Eaves - 0.5f)
                        ),
                        Joinery.Any,
                        48
                    )
                    .Upright(),
                "Restrictor"
            )
            .Mesh;

    private void AddTools(Placement root)
    {
        Placement tools = Markers.Add(root, "Tools");
        tools.SceneObject.AddComponent<UpgradeCollectionEntity>();
        // The place in GarageTools.All picks the spot, so reordering that list moves the tools
        // about the room.
        foreach (var (number, tool) in GarageTools.All.Index())
        {
            var (position, heading) = design.ToolSpot(number);
            Placement spot = Markers.Add(tools, tool.Name, position, heading);
            var upgrade = spot.SceneObject.AddComponent<GarageUpgrade>();
            upgrade.upgradeType = tool.Use;
            upgrade.upgradeLevel = tool.Level;
            upgrade.item = TemplateStore.Make(tool.Path, spot).Placement;
            // Higher levels get a camera further off, along the same line of sight. A level with
            // the value 2 gives 1.44, which moves the camera from z = -2.2 to about -3.17 and
            // lifts its aim from 0.65 to about 0.94.
            float size = 1f + 0.22f * (int)tool.Level;
            upgrade.cameraTarget = Markers.View(
                spot,
                "Camera",
                new Vector3(0.9f, 1.15f, -2.2f) * size,
                new Vector3(0f, 0.65f, 0f) * size
            );
        }
    }

    private void AddBelts(Placement root)
    {
        var wall = Markers.Add(root, "Belts", design.Belts, 90f).SceneObject.AddComponent<CareerBeltCollectionEntity>();
        wall.cameraPosition = Markers.View(
            wall.Placement,
            "Camera",
            new Vector3(0f, 0.15f, -5.2f), // high enough for the flight there to pass over the trucks
            new Vector3(0f, -1.25f, 0f)
        );
        // Gathered into an array first because the number of careers is needed to lay out the
        // hooks.
        CareerInfo[] careers = [.. GameRecords.All().OfType<CareerInfo>()];
        // Zip pairs careers and hooks in order and stops at the shorter list, so BeltHooks must
        // give at least as many hooks as there are careers.
        wall.careerBelts = [.. careers.Zip(BeltHooks(careers.Length), (career, at) =>
            {
                Placement hook = Markers.Add(wall.Placement, career.Name, at.Place);
                hook.LocalScale = new Vector3(at.Size);
                return Belt(hook, career.Id);
            })];
    }

    /// <summary>
    /// Hangs four finishes of the same belt on one hook, so they share its place and scale. The
    /// paths come from Prizes.BeltPath, which also names the models in Prizes.All.
    /// </summary>
    private static CareerBeltEntity Belt(Placement hook, int careerId)
    {
        var belt = hook.SceneObject.AddComponent<CareerBeltEntity>();
        Placement Variant(Finish metal) => TemplateStore.Make(Prizes.BeltPath(metal), hook).Placement;
        belt.goldBelt = Variant(PlaceMaterials.Gold);
        belt.silverBelt = Variant(PlaceMaterials.Silver);
        belt.bronzeBelt = Variant(PlaceMaterials.Bronze);
        belt.lockedBelt = Variant(PlaceMaterials.Dull);
        belt.careerId = careerId;
        belt.OutlineSize = 0.025f;
        belt.OutlineColor = Color.Hex(0xFF6A13);
        belt.SetUnlockLevel(-1);
        return belt;
    }

    private static void AddPhotos(Placement root)
    {
        var wall = Markers.Add(root, "Photos", Photos, -90f).SceneObject.AddComponent<PhotoFrameCollectionEntity>();
        wall.cameraPosition = Markers.View(wall.Placement, "Camera", new Vector3(0f, 0f, -4.4f), Vector3.Zero);
        wall.frames =
        [
            .. Enumerable
                .Range(0, PhotoCount)
                .Select(i =>
                {
                    // The middle frame hangs higher than its neighbours: the three stand at
                    // (-2.05, -0.3), (0, 0.35) and (2.05, -0.3).
                    Placement nail = Markers.Add(
                        wall.Placement,
                        "Photo",
                        new Vector3((i - 1) * 2.05f, i == 1 ? 0.35f : -0.3f, -0.06f)
                    );
                    var frame = nail.SceneObject.AddComponent<PhotoFrameEntity>();
                    (frame.Aspect4_3Holder, frame.Aspect4_3Renderer) = Frame(nail, PhotoFrameEntity.RATIO_4_3);
                    (frame.Aspect16_9Holder, frame.Aspect16_9Renderer) = Frame(nail, PhotoFrameEntity.RATIO_16_9);
                    (frame.Aspect2_1Holder, frame.Aspect2_1Renderer) = Frame(nail, PhotoFrameEntity.RATIO_2_1);
                    // Frame returns its holders switched off, so without this line the nail would
                    // show no frame at all. Just one of the three shapes is on at the start.
                    frame.Aspect16_9Holder.SetActive(true);
                    return frame;
                }),
        ];
    }

    private static (SceneObject Holder, MeshRenderer Picture) Frame(Placement nail, float ratio)
    {
        SceneObject holder = TemplateStore.Make(Prizes.FramePath(ratio), nail);
        holder.SetActive(false);
        // The name must match the part that Prizes.Frame adds. The ! marks check nothing when this
        // runs, so a renamed part shows up only as a failure here or later, where the renderer is
        // used.
        return (holder, holder.Placement.FindChild("Picture")!.GetComponent<MeshRenderer>()!);
    }

    private void AddLight(Placement root, Placement[] bays)
    {
        // One light from above stands for all the long lamps: it gives every truck its firm shadow.
        Markers.Sun(root, height: 62f, heading: 20f, 0xFFF4E6, 1.7f);
        foreach (Placement bay in bays)
        {
            // Lamps under a bay turn and move with it, so each truck is lit from the same sides.
            Markers.Lamp(bay, new Vector3(-4.2f, 3.4f, -5.2f), 0xDCE8FF, 34f, 11f);
            Markers.Lamp(bay, new Vector3(2.5f, 4.2f, 7.2f), 0xFFB060, 22f, 10f);
        }
        // These offsets are in the root's space, not the wall's. The x therefore changes sign
        // between belts and photos, whose walls are turned 90 and -90 degrees.
        Markers.Lamp(root, design.Belts + new Vector3(-2.6f, 1f, -1.5f), 0xFFD0A0, 14f, 8f);
        Markers.Lamp(root, Photos + new Vector3(2.6f, 1f, -1.5f), 0xFFD0A0, 14f, 8f);
        SetMood();
    }

    private void SetMood()
    {
        // Must come before the assignments, or it would undo them.
        Surroundings.Reset();
        Surroundings.SkyHigh = Color.Hex(0x8E98A8);
        Surroundings.SkyLow = Color.Hex(0x9A9690);
        Surroundings.Ground = Color.Hex(design.Floor) * 1.3f;
        Surroundings.HazeColor = Color.Hex(0x5A5048);
        Surroundings.HazeDensity = 0.005f;
        Surroundings.CloudCover = 0f;
        Surroundings.ReflectionPoint = new Vector3(-2.6f, 2.6f, -2.6f); // beside the first truck, not in it
        // The root was shifted by the first bay's position, so the same shift turns the plan's
        // middle into a point in the world. A centre at Eaves / 2 with a height of Eaves makes the
        // box reach from 0 up to the eaves.
        Surroundings.Room = new Bounds(
            (design.Middle - design.Bay(0).Position) with
            {
                Y = Eaves / 2f,
            },
            new Vector3(design.Right - Left, Eaves, Back - design.Front)
        );
    }
}
