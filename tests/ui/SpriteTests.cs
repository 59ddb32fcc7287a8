/*
 * Builds a small package with one picture and a sheet that names two parts of it, then loads both
 * through AssetStore and checks rectangles, borders and lookup by name.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.UnitTests.Engine;
using Xunit;

namespace FOZ.UnitTests.Ui;

public sealed class SpriteTests : HeadlessTest
{
    /// <summary>
    /// The base constructor reads this before any constructor body here runs; DataFolder is already
    /// set by then, as field initializers come first.
    /// </summary>
    protected override string PackagesFolder => System.IO.Path.Combine(DataFolder, "packages");

    [Fact]
    public void ASheetNamesThePartsOfItsTexture()
    {
        new Workshop(Folders.Packages,
        [
            new("Icons", bench =>
            {
                bench.AddPicture("Sprites/Icons_Picture", new Color32[8 * 4], 8, 4);
                bench.AddFile("Sprites/Icons.sheet", """
                    { "Texture": "Sprites/Icons_Picture", "Sprites": [
                        { "Name": "coin", "Width": 4, "Height": 4 },
                        { "Name": "frame", "X": 4, "Width": 4, "Height": 2, "Left": 1 } ] }
                    """u8.ToArray());
            }),
        ]).Make();
        var sheet = AssetStore.Load<SpriteSheet>("Sprites/Icons")!;
        var frame = sheet.Find("FRAME")!;
        // Values the sheet leaves out, such as Y and the other borders, become 0.
        Assert.Equal((new Rect(4f, 0f, 4f, 2f), new Vector4(1f, 0f, 0f, 0f)), (frame.Rect, frame.Border));
        Assert.Same(sheet.Find("coin")!.Texture, frame.Texture);
        Assert.Null(sheet.Find("gear"));
        // The picture also loads as a sprite of its own, 8 / 4 = 2.
        Assert.Equal(2f, AssetStore.Load<Sprite>("Sprites/Icons_Picture")!.Aspect);
    }
}
