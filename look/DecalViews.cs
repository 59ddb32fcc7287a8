/*
 * Lays out decals to be judged by eye. Show photographs one truck with projectors hung on its
 * anchor and then with the same collection baked in, ShowModes bakes three decals anew for each
 * colour mode, and SaveAll writes the icons into one sheet without a scene. The first two are
 * lazy, so the caller must take each picture before it asks for the next.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using EngineLayer;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Look;

/// <summary>
/// Shows the same decals projected live onto an old, dirty truck and then baked into its paint, from both sides. The
/// two must look alike, or players would pay for something else than they saw.
/// </summary>
internal static class DecalViews
{
    public const string Name = "Decals/LiveAndBaked",
        All = "Decals/All",
        Modes = "Decals/Modes";

    /// <summary>Stops at each picture.</summary>
    public static IEnumerable<string> Show()
    {
        SceneCamera camera = Studio.Prepare();
        camera.Enabled = false;
        // Only the renderer goes off: the ground stays in the scene, unseen.
        ProvingGround.Make().GetComponent<MeshRenderer>()!.Enabled = false;
        Truck record = SampleTrucks.All()[SampleTrucks.Folder + "Body-Truck04"]();
        foreach (PartData part in record.AllParts())
            part.Wear = 0.8f;
        VehicleTruck truck = TestTrucks.Make(record, Vector3.Zero, heading: 180f);
        WreckViews.Cover(truck, mud: 0.5f, wetness: 0f);
        var decals = new DecalCollectionData(
            0,
            [
                SampleDecals.Text(
                    "MUD KING",
                    new Vector3(6f, 0.05f, 0f),
                    scale: 0.18f,
                    Color.Hex(0x101418),
                    isMirrored: true
                ),
                SampleDecals.Text("88", new Vector3(0f, 8f, 1.6f), scale: 0.4f, Color.Hex(0xFFC93C)),
                SampleDecals.Text("LEFT", new Vector3(-6f, 0.25f, -1.7f), scale: 0.16f, Color.Hex(0x1FB5EC)),
                SampleDecals.Picture("Shark mouth", new Vector3(6f, 0.25f, 1.6f), scale: 0.22f, isMirrored: true),
            ]
        );

        Bake(truck, new DecalCollectionData(0, [SampleDecals.Text("", Vector3.UnitY, 0f, Color.Clear)])); // takes the place of a livery
        // Made at once and kept, since the very projectors that are photographed must be destroyed
        // below; going through a lazy sequence again would make new ones. Four decals, two of them
        // mirrored, give six projectors.
        DecalProjector[] live = [.. decals.SelectMany(decal => Project(decal, truck.DecalAnchor))];
        foreach (string view in Photograph(camera))
            yield return view;

        // The live decals must go before the baking, or the second pair of pictures would show
        // both kinds on top of each other.
        foreach (DecalProjector projector in live)
            projector.Destroy();
        Bake(truck, decals);
        foreach (string view in Photograph(camera))
            yield return view;
    }

    /// <summary>Shows a van with three decals in each way of colouring them.</summary>
    public static IEnumerable<DecalProjectorColorMode> ShowModes()
    {
        SceneCamera camera = Studio.Prepare();
        ProvingGround.Make().GetComponent<MeshRenderer>()!.Enabled = false;
        VehicleTruck truck = TestTrucks.Make(
            SampleTrucks.All()[SampleTrucks.Folder + "Body-Van01"](),
            Vector3.Zero,
            heading: 180f
        );
        camera.Placement.Position = new Vector3(-6f, 2.7f, 0f);
        camera.Placement.LookAt(new Vector3(0f, 2.6f, 0f));
        foreach (var mode in Enum.GetValues<DecalProjectorColorMode>())
        {
            DecalPlacement[] decals =
            [
                SampleDecals.Picture("Tiger", new Vector3(6f, 0.6f, -1.3f), scale: 0.4f),
                SampleDecals.Picture("Classic", new Vector3(6f, -0.1f, 0.3f), 0.35f),
                SampleDecals.Picture("Holler Oil", new Vector3(6f, 0.05f, -0.8f), scale: 0.2f),
            ];
            // The tint is the same in each round, so only the mode differs between the pictures.
            foreach (DecalPlacement decal in decals)
                (decal.ProjectorColorMode, decal.Color) = (mode, Color.Hex(0x1FB5EC));
            Bake(truck, new DecalCollectionData(0, [.. decals]));
            for (int frame = 0; frame < 2; frame++)
                EngineLoop.Frame(0.0);
            yield return mode;
        }
    }

    /// <summary>Draws the icons of all decals on grey.</summary>
    public static void SaveAll(string path)
    {
        const int columns = 16;
        Texture[] icons = [.. Info.ByType<DecalInfo>().Select(info => new DecalPlacement(info).GetIconTexture()!)];
        // The first icon sets the cell, so the icons must be square and of one size. Rows are
        // rounded up: 33 icons take (33 + 15) / 16 = 3.
        int size = icons[0].Width,
            width = columns * size,
            height = (icons.Length + columns - 1) / columns * size;
        Color ground = Color.Hex(0x505660);
        Color32[] sheet = [.. Enumerable.Repeat<Color32>(ground, width * height)];
        // Icons fill the sheet from its high rows down: with a size of 64 and 3 rows, icon 17
        // starts at row 192 - 128 = 64 and column 64. The icon's alpha only weighs the blend; the
        // colour itself is made opaque first, so the sheet has no transparent pixels.
        foreach (var (number, icon) in icons.Index())
        foreach (var (at, pixel) in icon.Pixels.Index())
            sheet[(height - (number / columns + 1) * size + at / size) * width + number % columns * size + at % size] =
                Color.Lerp(ground, pixel with { a = 255 }, pixel.a / 255f);
        PictureFile.Save(path, sheet, width, height);
    }

    /// <summary>
    /// Callers get nothing back to await; they go straight on to draw frames.
    /// </summary>
    private static void Bake(Vehicle truck, DecalCollectionData decals) =>
        AsyncErrorHandling.WrapErrors(
            truck.BuildAndApplyDecals(
                decals,
                saveDecalsToTruck: false,
                CancellationToken.None,
                Async.Priority.Immediate
            )
        );

    /// <summary>
    /// Yields one projector, or two for a mirrored decal. The second is set up just like the first
    /// before it is mirrored.
    /// </summary>
    private static IEnumerable<DecalProjector> Project(DecalPlacement decal, Placement anchor)
    {
        Shader.GlobalKeywords.Set(DecalUtility.AngleCutoffKeyword, true);
        for (int side = 0; side < (decal.IsMirrored ? 2 : 1); side++)
        {
            DecalProjector projector = DecalUtility.CreateProjector(null);
            projector.ProjectorIgnoreLayerMask = 1 << LayerTable.Axle; // the tyres
            DecalUtility.SetupProjectorForDecal(projector, decal, decal.GetDecalTexture()!, anchor);
            if (side == 1)
                DecalUtility.MirrorProjector(projector, decal, anchor);
            yield return projector;
        }
    }

    /// <summary>
    /// Takes the truck from x = -6 and then from x = 6, under the same name. Show runs this twice,
    /// so its four pictures are live, live, baked, baked.
    /// </summary>
    private static IEnumerable<string> Photograph(SceneCamera camera)
    {
        camera.Enabled = true;
        foreach (float x in (float[])[-6f, 6f])
        {
            camera.Placement.Position = new Vector3(x, 5f, -2f);
            camera.Placement.LookAt(new Vector3(0f, 2.2f, 0f));
            EngineLoop.Frame(0.0);
            EngineLoop.Frame(0.0);
            yield return Name;
        }
    }
}
