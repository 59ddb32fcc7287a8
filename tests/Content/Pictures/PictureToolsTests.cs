/*
 * Checks the picture tools on small examples whose pixels can be worked out by hand. Masks must
 * tile, a layer must show in colour, gloss and normals at once, artwork must reach the right
 * pixels of a mesh, and box mapping must keep its scale. Pixels are read from flat arrays, as row
 * times width plus column.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Content.Pictures;
using SkiaSharp;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PictureToolsTests
{
    private const int Size = 64;

    public static TheoryData<string, Func<Mask>> Tiles =>
        new()
        {
            { "noise", () => Mask.Noise(Size, Size, 5, 3) },
            { "cells", () => Mask.Cells(Size, Size, 5, 3) },
            { "blurred scratches", () => Mask.Scratches(Size, Size, 20, 0.6f).Blurred(2) },
        };

    /// <summary>
    /// Delegates can't be serialized, so the rows are listed when the test runs and not when tests
    /// are discovered.
    /// </summary>
    [Theory]
    [MemberData(nameof(Tiles), DisableDiscoveryEnumeration = true)]
    public void GeneratedTexturesTileSeamlessly(string name, Func<Mask> make)
    {
        var mask = make();
        // The mean difference between two columns plus that between the two rows of the same
        // numbers, so a seam in either direction raises it.
        float Step(int from, int to) =>
            Enumerable
                .Range(0, Size)
                .Average(i => MathF.Abs(mask[from, i] - mask[to, i]) + MathF.Abs(mask[i, from] - mask[i, to]));
        float usual = Enumerable.Range(0, Size - 1).Average(i => Step(i, i + 1));
        // An even mask would pass the seam check with 0 against 0, so it has to be ruled out
        // first.
        Assert.True(usual > 0.0001f, name + " is empty");
        // The last line meets the first when the picture repeats. That step may be at most 2.5
        // times the mean step between neighbours.
        Assert.InRange(Step(Size - 1, 0), 0f, usual * 2.5f);
    }

    [Fact]
    public void ALayerChangesColourGlossAndNormalsInTheSamePlace()
    {
        // A raised stripe over columns 32 to 47: column 40 lies well inside it, 10 well outside,
        // and 31 and 48 just beyond its edges.
        var plate = Mask.From(Size, Size, (x, _) => x >= 32 && x < 48 ? 1f : 0f);
        var skin = new Skin(Size, Size, new Substance(Color.White, 0.5f)).Lay(
            new Substance(Color.Black, 1f, 1f),
            plate,
            4f
        );
        int At(int x) => 20 * Size + x;
        Assert.Equal((0, 255), (skin.ColorPixels()[At(40)].r, skin.ColorPixels()[At(10)].r));
        Assert.Equal((191, 255), (skin.GlossPixels()[At(40)].r, skin.GlossPixels()[At(40)].b));
        Assert.Equal(new Color32(128, 128, 128), skin.GlossPixels()[At(10)]); // changes nothing
        var normals = skin.NormalPixels();
        // Inside the stripe the height is even, so the normal points straight out although the
        // layer is raised.
        Assert.Equal(new Color32(128, 128, 255), normals[At(40)]);
        Assert.True(
            normals[At(31)].r < 60 && normals[At(48)].r > 190,
            "the left edge looks left, the right edge looks right"
        );
    }

    [Fact]
    public void ArtworkLandsWhereItIsDrawn()
    {
        var art = new Artwork(Rect.FromMinMax(new Vector2(-1f, 0f), new Vector2(1f, 2f)), 32f, canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.Red };
            canvas.DrawRect(0.5f, 1.5f, 0.5f, 0.5f, paint); // the upper right quarter of the upper right quarter
        });
        // The wall covers the same 2 by 2 area as the artwork, and its UVs run from 0 to 1 across
        // it.
        var wall = Mesher
            .Build(
                ModelKit
                    .Surface(
                        2,
                        2,
                        (u, v) => new Vector3(u * 2f - 1f, v * 2f, 0f),
                        Finish.Paint,
                        (u, v) => new Vector2(u, v)
                    )
                    .Thicken(0.1f, 0.01f),
                "wall"
            )
            .Mesh;
        // Only the side facing down the z axis takes the artwork; the back and the rim of the
        // thickened sheet get a clear colour.
        var pixels = new SurfaceMap(Size, [(wall, 0)]).Paint(
            (point, normal) => normal.Z < -0.5f ? art.At(new Vector2(point.X, point.Y)) : Color.Clear
        );
        // The middle of pixel 56 is at 56.5 / 64 of the width, so x is about 0.77 and y about
        // 1.77, inside the red square. The next two pixels leave it downwards and to the left.
        Assert.Equal(new Color32(255, 0, 0), pixels[56 * Size + 56]); // row 0 is the lowest
        Assert.Equal(0, pixels[8 * Size + 56].a);
        Assert.Equal(0, pixels[56 * Size + 40].a);
    }

    [Fact]
    public void RepeatingPicturesKeepTheirSizeOnEveryFace()
    {
        var kit = new ModelKit(0);
        var steel = new Finish("Gear", 0);
        Shape crate = kit.Box(1f, 2f, 3f, steel, 0f).MapBox(0.5f);
        foreach (var face in crate.Faces)
            for (int i = 0; i < 4; i++)
            {
                // The picture repeats every 0.5 m, so an edge of 3 m must span 6 in UV. The
                // remainder leads from the last corner back to the first.
                float metres = Vector3.Distance(crate.Points[face.Corners[i]], crate.Points[face.Corners[(i + 1) % 4]]);
                Assert.Equal(metres * 2f, Vector2.Distance(face.Uvs![i], face.Uvs[(i + 1) % 4]), 0.01f);
            }
    }
}
