/*
 * Checks how assets are found in bundles and how a graphics profile is chosen for the machine. The
 * constructor packs a text asset into a bundle and a table of preferred profiles into the general
 * resources. One test then loads and unloads the bundle by name; the other ranks the nested
 * Profile types, first with the table and then without it.
 */
using System;
using System.IO;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using JUXFramework;
using Xunit;
using LibraryAssets = Assets;

namespace FOZ.UnitTests;

public sealed class AssetTests : HeadlessTest
{
    public AssetTests() =>
        new Workshop(
            Folders.Packages,
            [
                new("Table", bench => bench.AddText("default_graphics_profile_by_devicename", """{"":"Low"}""")), // without a card, its name is empty
                new("Art", bench => bench.AddText("Assets/Art/cover", "cover"), "album_art"),
            ]
        ).Make();

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    [Fact]
    public void AssetBundlesOpenOnDemandAndCanBeUnloaded()
    {
        Assert.Equal("cover", LibraryAssets.LoadAsset<TextAsset>("album_art", "cover.txt")!.Text);
        // The bare file name and the full path below Assets both find the text; a partial path, as
        // in the loop below, is refused with an exception instead of a null result.
        Assert.Equal("cover", LibraryAssets.LoadAsset<TextAsset>("album_art", "Assets/Art/cover.txt")!.Text);
        Assert.Null(LibraryAssets.LoadAsset<TextAsset>("album_art", "gone.txt"));
        foreach (string path in new[] { "Art/cover.txt", @"Art\cover.txt" })
            Assert.EndsWith(
                "(Passed in: " + path,
                Assert.Throws<Exception>(() => LibraryAssets.LoadAsset<TextAsset>("album_art", path)).Message
            );
        // An unknown bundle throws on loading, whereas unloading one further down is harmless.
        Assert.Throws<FileNotFoundException>(() => LibraryAssets.LoadAllAssets<TextAsset>("nothing"));

        var request = LibraryAssets.LoadAssetAsync<TextAsset>("album_art", "cover");
        // The request needs the loop to move on before its asset is read.
        EngineLoop.Advance(0.1f);
        Assert.Equal("cover", request.asset!.Text);
        LibraryAssets.UnloadBundle("nothing", true);
        LibraryAssets.UnloadAllBundles(true);
        Assert.False(AssetStore.IsOpen("album_art"));
        // Loading by name opens the bundle again after it was unloaded.
        Assert.Single(LibraryAssets.LoadAllAssets<TextAsset>("album_art"));
        LibraryAssets.UnloadAllBundles(false);
    }

    public abstract class Profile(string name, int priority, bool isStrongEnough = true, bool isHere = true)
        : GraphicsProfile<AssetTests>
    {
        /// <summary>
        /// Choosing a profile must get by without its data, so asking for it fails the test.
        /// </summary>
        public override AssetTests GetData() => throw new NotSupportedException();

        public override string Name => name;
        public override int Priority => priority;

        public override bool IsCapabilityMatch() => isStrongEnough;

        public override bool IsPlatformMatch() => isHere;
    }

    public sealed class Low() : Profile("Low", 1);

    public sealed class Ultra() : Profile("Ultra", 9, isStrongEnough: false);

    public sealed class Phone() : Profile("Phone", 8, isHere: false);

    public sealed class High() : Profile("High", 5);

    [Fact]
    public void TheProfileListedForAGraphicsCardIsPreferred()
    {
        // Names the test assembly as the place to look, so that the nested profiles below are
        // among the candidates.
        Types.GetSubclassesOf(typeof(GraphicsProfile<AssetTests>), typeof(AssetTests).Assembly);
        // The table maps the empty device name to Low, which wins although High has the greater
        // priority.
        Assert.Equal("Low", GraphicsProfile<AssetTests>.GetSystemDefaultProfile()!.Name);
        // The list is sorted by rising priority: 1, 5, 9. Phone is left out for its platform, but
        // Ultra stays in, as capability isn't considered here.
        Assert.Equal(
            ["Low", "High", "Ultra"],
            GraphicsProfile<AssetTests>.GetPlatformProfiles().Select(profile => profile.Name)
        );
        System.IO.File.Delete(IOPath.Combine(PackagesFolder, "resources.zip"));
        // The file is gone, but an open store could still answer from it. Once closed, the table
        // can't be found and the choice falls to High, the best of those that match both platform
        // and capability.
        AssetStore.Close(AssetStore.Resources, withObjects: true);
        Assert.Equal("High", GraphicsProfile<AssetTests>.GetSystemDefaultProfile()!.Name);
    }
}
