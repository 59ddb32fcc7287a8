/*
 * Checks how AssetStore finds, loads, closes and reads again the assets in packages. The
 * constructor has a Workshop build the packages that the tests share: texts, pictures and a data
 * asset in the default one, a mesh in "all_parts" and a broken picture in "torn". Loads that run
 * in the background finish only while the engine loop is stepped, so tests run frames until a load
 * is done. Tests that need decoding ahead or uploads start the engine with a window first.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AssetStoreTests : HeadlessTest
{
    /// <summary>
    /// The corners span 0 to 1 in x and y, which gives the bounds their centre at (0.5, 0.5, 0).
    /// The alpha values 0, 1 and 2 differ, so a lost alpha channel would be noticed.
    /// </summary>
    private readonly Mesh triangle = new("Triangle")
    {
        Positions = [Vector3.Zero, Vector3.UnitY, Vector3.UnitX],
        Colors = [new(255, 0, 0, 0), new(0, 255, 0, 1), new(0, 0, 255, 2)],
        Uvs = [Vector2.Zero, Vector2.UnitY, Vector2.UnitX],
        Triangles = [0, 1, 2],
    };

    public AssetStoreTests()
    {
        // The three bytes of Torn.png are no picture, so packing it succeeds and only decoding
        // fails.
        new Workshop(Folders.Packages, [new("Texts", bench =>
                {
                    bench.AddText("UI/Motto", "mud");
                    bench.AddText("UI/Deep/Rule", "dust");
                    // Its name begins with the letters of the UI folder but it doesn't lie in it,
                    // so loading all of "ui" must leave it out.
                    bench.AddText("UInot", "no");
                }), new("Torn", bench => bench.AddFile("Icons/Torn.png", [1, 2, 3]), "torn"), new("Icons", bench =>
                {
                    // The first pixel is fully clear and yet red, to show whether clear pixels
                    // keep their colour.
                    Color32[] pixels = [new(255, 0, 0, 0), new(1, 2, 3), new(4, 5, 6), new(7, 8, 9)];
                    bench.AddPicture("Icons/Logo", pixels, 2, 2);
                    // The sheet is cut into its left and right column, each 1 wide and 2 high.
                    // Only the right one has a border, whose third value comes back as Border.Z.
                    bench.AddSprites(
                        "Icons/Pad",
                        pixels,
                        2,
                        2,
                        [new("left", new(0, 0, 1, 2)), new("right", new(1, 0, 1, 2), new(0, 0, 1, 0))]
                    );
                }), new("Wheel", bench => bench.AddMesh("Assets/Parts/Wheel.prefab", triangle, "Spare"), "all_parts"), new("Colours", bench => bench.AddData("Configs/Colours", new Paint { shade = 7, spots = [1f, 2f] }))]).Make();
    }

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    [Theory]
    [InlineData("Assets/Parts/Wheel.prefab")]
    [InlineData("assets/parts/wheel.PREFAB")]
    [InlineData("Wheel.prefab")]
    [InlineData("spare")]
    public void APackagedMeshAnswersToItsNames(string name)
    {
        // The names tried are the full path, the path in other case, the bare file name, and the
        // extra name given to AddMesh, also in other case.
        var mesh = AssetStore.Load<Mesh>("all_parts", name)!;
        Assert.Equal(triangle.Positions, mesh.Positions);
        Assert.Equal(triangle.Colors, mesh.Colors);
        Assert.Equal(triangle.Uvs, mesh.Uvs);
        Assert.Equal([0, 1, 2], mesh.Triangles);
        Assert.Equal(new Vector3(0.5f, 0.5f, 0f), mesh.Bounds.Center);
        // Different names must lead to one shared object, not to a copy for each name.
        Assert.Same(mesh, AssetStore.Load<Mesh>("all_parts", "Spare"));
    }

    // Leaving a screen closes its package, while the pictures of that screen may still be loading.
    [Fact]
    public void ClosingAPackageCancelsItsPendingLoads()
    {
        var load = AssetStore.LoadAsync<Mesh>("all_parts", "Wheel");
        // No frame has run since the load began, so it is still pending here. It must then end
        // with null instead of keeping its caller waiting forever.
        AssetStore.Close("all_parts", withObjects: true);
        while (load.keepWaiting)
            EngineLoop.Frame(0.02);
        Assert.Null(load.Asset);
        Assert.False(AssetStore.IsOpen("all_parts"));
    }

    [Fact]
    public void AMissingOrWronglyTypedAssetLoadsAsNull()
    {
        Assert.Equal("mud", AssetStore.Load<TextAsset>("UI/Motto")!.Text);
        Assert.Null(AssetStore.Load<Mesh>("UI/Motto"));
        Assert.Null(AssetStore.Load<TextAsset>("Motto")); // bare names are for named packages
        // A path can't lead out of its package and counts as missing. A package that isn't found
        // is an error instead, so the next line expects an exception and not null.
        Assert.Null(AssetStore.Load<TextAsset>("../resources"));
        Assert.Throws<FileNotFoundException>(() => AssetStore.Load<Mesh>("../all_parts", "Wheel"));
    }

    // Pictures are decoded ahead, so a damaged one has often failed before its package is mended.
    [Fact]
    public void AnAssetThatFailedBeforeItsPackageWasMendedLoadsAfterwards()
    {
        StartEngine(StartKind.Window);
        var load = AssetStore.LoadAsync<Texture>("torn", "Icons/Torn");
        while (load.keepWaiting)
            EngineLoop.Frame(0.02);
        Assert.Null(load.Asset);
        // The new task takes the place of the one that made the broken picture, so the rebuilt
        // package holds a good picture under the same name.
        new Workshop(
            Folders.Packages,
            [new("Whole", bench => bench.AddPicture("Icons/Torn", [new(1, 2, 3)], 1, 1), "torn")]
        ).Make();
        // The store has used the damaged package already. After Reopen, it must read the new file
        // and not answer with the earlier failure.
        AssetStore.Reopen("torn");
        Assert.True(AssetStore.Load<Texture>("torn", "Icons/Torn").Exists());
    }

    // Developers may keep the packages once for several copies of the game.
    [Fact]
    public void APackageCanBeALink()
    {
        string text = new('a', 5000);
        new Workshop(Folders.Packages, [new("Long", bench => bench.AddText("Long", text), "long")]).Make();
        string file = IOPath.Combine(PackagesFolder, "long.zip");
        // The link holds only the short relative path "l", which is resolved from the link's own
        // folder. A size taken from the link instead of its target would be far too small.
        File.Move(file, IOPath.Combine(PackagesFolder, "l"));
        File.CreateSymbolicLink(file, "l");
        Assert.Equal(text, AssetStore.Load<TextAsset>("long", "Long")!.Text);
    }

    [Fact]
    public void ADamagedFileIsNamedInTheError() =>
        Assert.Contains(
            "Icons/Torn.png",
            Assert.Throws<InvalidDataException>(() => AssetStore.Load<Texture>("torn", "Icons/Torn")).Message
        );

    [Fact]
    public void PicturesLoadAsTexturesAndSprites()
    {
        var texture = AssetStore.Load<Texture>("Icons/Logo")!;
        Assert.Equal([new(255, 0, 0, 0), new(1, 2, 3), new(4, 5, 6), new(7, 8, 9)], texture.Pixels); // clear pixels keep their colour
        Assert.Equal(new Vector2(2f), AssetStore.Load<Sprite>("Icons/Logo")!.Size);
        var sheet = AssetStore.LoadAll<Sprite>("Icons/Pad");
        Assert.Equal(["left", "right"], sheet.Select(sprite => sprite.Name));
        // Sprites of a sheet share its whole texture, so pixel 3 is the same as in the logo, and
        // only Rect says which part is theirs.
        Assert.Equal(
            (new Rect(1, 0, 1, 2), 1f, texture.Pixels[3]),
            (sheet[1].Rect, sheet[1].Border.Z, sheet[1].Texture.Pixels[3])
        );
        // One sprite comes from the logo and two from the pad, as all that lies below the path
        // counts.
        Assert.Equal(3, AssetStore.LoadAll<Sprite>("Icons").Length);
    }

    [Fact]
    public void AllAssetsUnderAPathLoadTogether()
    {
        var load = AssetStore.LoadAllAsync<TextAsset>(AssetStore.Resources, "ui");
        // Even without a window, the load isn't finished at once, so callers can rely on waiting
        // for it.
        Assert.False(load.Done);
        EngineLoop.Advance(0.1f);
        Assert.True(load.Done);
        // The results come in the order of their paths: UI/Deep/Rule before UI/Motto.
        Assert.Equal(["dust", "mud"], load.All.Select(text => text.Text));
    }

    [Fact]
    public void AssetsLoadInTheBackgroundWithAWindow()
    {
        StartEngine(StartKind.Window);
        var sprites = AssetStore.LoadAllAsync<Sprite>(AssetStore.Resources, "Icons");
        // The path exists but holds a picture, so this load must finish with null; otherwise the
        // loop below would never end.
        var missing = AssetStore.LoadAsync<Mesh>("Icons/Logo");
        while (!sprites.Done || !missing.Done)
            EngineLoop.Frame(0.01);
        Assert.Equal(["Logo", "left", "right"], sprites.All.Select(sprite => sprite.Name));
        Assert.Null(missing.Asset);
    }

    /// <summary>
    /// Data that the graphics card has is not kept a second time, and data that it doesn't show is not kept at all.
    /// Other code must not notice.
    /// </summary>
    [Fact]
    public void PictureAndMeshDataCanBeReadAfterUpload()
    {
        StartEngine(StartKind.Window);
        // The graphics card gets the picture without its largest level, so the full four pixels
        // can't simply be read back from there.
        Texture.DroppedMipLevels = 1;
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.Clear = CameraClear.Color;
        camera.IsOrthographic = true;
        camera.HalfHeight = 0.5f;
        // The camera looks at (0.2, 0.2), which is inside the triangle, as 0.2 + 0.2 is less than
        // 1. The middle of the screen therefore shows the mesh.
        camera.Placement.Position = new Vector3(0.2f, 0.2f, -1f);
        var thing = new SceneObject("Thing").AddComponent<MeshRenderer>();
        var mesh = AssetStore.ReadMesh("all_parts", "Spare", whenNeeded: true)!;
        // The vertex count and the bounds must be known although the mesh is to be read only when
        // needed.
        Assert.Equal((3, new Vector3(0.5f, 0.5f, 0f)), (mesh.VertexCount, mesh.Bounds.Center));
        thing.SceneObject.AddComponent<MeshHolder>().SharedMesh = mesh;
        thing.SharedMaterial = new Material("Standard") { MainTexture = AssetStore.Load<Texture>("Icons/Logo") };
        Assert.NotEqual((Color32)camera.ClearColor, Shown());

        Assert.Equal(
            [new(255, 0, 0, 0), new(1, 2, 3), new(4, 5, 6), new(7, 8, 9)],
            thing.SharedMaterial.MainTexture!.Pixels
        );
        Assert.Equal(triangle.Colors, mesh.Clone().Colors);
        Assert.Equal(triangle.Positions, mesh.Positions);
        // Nine units to the right is far outside a view that is 1 high, so seeing the clear colour
        // proves that changed positions are uploaded again.
        mesh.Positions = [.. mesh.Positions.Select(point => point + Vector3.UnitX * 9f)];
        Assert.Equal((Color32)camera.ClearColor, Shown());

        static Color32 Shown()
        {
            EngineLoop.Frame(0.02);
            EngineLoop.Frame(0.02);
            // With 64 pixels to a row, this is column 32 of row 24, at index 1568.
            return EngineLayer.Drawing.ReadScreen()[24 * 64 + 32];
        }
    }

    [Fact]
    public void AnUnloadedDataAssetIsReadAgain()
    {
        var paint = AssetStore.Load<Paint>("Configs/Colours")!;
        Assert.Equal((7, 2), (paint.shade, paint.spots.Count));
        paint.shade = 9;
        Assert.Same(paint, AssetStore.Load<Paint>("Configs/Colours"));
        // Unloading cuts the tie between the name and this object. The next load reads the stored
        // 7, while the old object keeps its 9 for whoever still holds it.
        AssetStore.Unload(paint);
        Assert.Equal(7, AssetStore.Load<Paint>("Configs/Colours")!.shade);
        Assert.Equal(9, paint.shade);
    }

    [Fact]
    public void AnUnloadedMeshIsFreedOnceNothingShowsIt()
    {
        var shown = AssetStore.Load<Mesh>("all_parts", "Wheel.prefab")!;
        var holder = new SceneObject("wheel").AddComponent<MeshHolder>();
        holder.SharedMesh = shown;
        // The holder still shows the mesh, so closing the package must not free it. It goes once
        // the holder is destroyed and another frame has run.
        AssetStore.Close("all_parts", withObjects: true);
        EngineLoop.Frame(0.02);
        Assert.True(shown.Exists());
        EngineObject.Destroy(holder.SceneObject);
        EngineLoop.Frame(0.02);
        Assert.False(shown.Exists());
        Assert.True(AssetStore.Load<Mesh>("all_parts", "Wheel.prefab").Exists());
    }

    /// <summary>
    /// The defaults differ from the stored 7 and two spots, so an asset that was never filled can't
    /// pass for one that was read.
    /// </summary>
    public sealed class Paint : DataAsset
    {
        public int shade = 1;
        public List<float> spots = [];
    }
}
