/*
 * Checks that a track finds its album art by the name of its source, and gets the placeholder
 * picture when the bundle has none of that name. The test packs both pictures into a bundle, loads
 * through AudioTrack and compares the sprite's name and size.
 */
using EngineLayer;
using FOZ.Content;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AlbumArtTests : HeadlessTest
{
    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    [Theory]
    [InlineData("Dustbowl", "Dustbowl")]
    [InlineData("Nowhere", "Art_Missing")]
    public void EverySongHasAlbumArtOrAPlaceholder(string source, string picture)
    {
        new Workshop(
            Folders.Packages,
            [
                new(
                    "Art",
                    bench =>
                    {
                        // Two pixels in a 2 by 1 picture give the expected Rect of (0, 0, 2, 1).
                        bench.AddPicture("Dustbowl", [new(255, 0, 0), new(0, 255, 0)], 2, 1);
                        bench.AddPicture("Art_Missing", [new(9, 9, 9), new(9, 9, 9)], 2, 1);
                    },
                    "album_art"
                ),
            ]
        ).Make();
        try
        {
            var art = new AudioTrack("song", "Song", "Band", "Album", source).LoadAlbumArt();
            Assert.Equal((picture, new Rect(0f, 0f, 2f, 1f)), (art.Name, art.Rect));
        }
        finally
        {
            // The bundle is released even when an assertion fails, so that the next data row
            // doesn't meet one left open.
            global::Assets.UnloadBundle("album_art", unloadAllLoadedObject: true);
        }
    }
}
