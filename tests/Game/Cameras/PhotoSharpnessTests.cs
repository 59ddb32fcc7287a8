/*
 * Takes a photo of a glowing white box while the world is drawn at a quarter of its size, and
 * judges sharpness by the red values along the middle row.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PhotoSharpnessTests : WindowedTest
{
    /// <summary>Slow machines draw the world smaller than the window, which shows when a photo is looked at.</summary>
    [Fact]
    public void APhotoIsSharpEvenWhereTheWorldIsDrawnSmaller()
    {
        var box = new SceneObject("Box").AddComponent<MeshRenderer>();
        box.SceneObject.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Box;
        box.Placement.Position = new Vector3(0f, 0f, 4f);
        box.SharedMaterial = new Material("Standard");
        box.SharedMaterial.Values.SetColor("_EmissionColor", Color.White);
        (Quality.Effects, Quality.RenderScale) = (false, 0.25f);

        RenderTexture photo = new Photographer().TakeSnapshot(Camera);
        byte[] middleRow =
        [
            .. photo.Pixels.Skip(photo.Height / 2 * photo.Width).Take(photo.Width).Select(static pixel => pixel.r),
        ];
        int white = middleRow[photo.Width / 2];
        Assert.InRange(white, 150, 255);
        // Greys between black and white mark a blurred edge. With white at 200, shades from 21 to
        // 179 count, and two are allowed, enough for one at each side of the box.
        Assert.True(middleRow.Count(shade => shade > 20 && shade < white - 20) <= 2, string.Join(' ', middleRow));
    }
}
