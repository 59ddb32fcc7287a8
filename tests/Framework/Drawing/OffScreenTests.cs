/*
 * Renders small scenes and checks single pixels of the result, for object pictures, height maps
 * and projected shadows, and checks that warming up leaves an object in its place. Show builds the
 * objects in the scenes, with a glow as their colour, so that the expected pixel values hardly
 * depend on lighting. The picture and the height map are read from the returned texture, the
 * shadow from the camera's own view through PixelAt.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Pictures taken off screen, and the shadow that is made from one.</summary>
public sealed class OffScreenTests : WindowedTest
{
    [Fact]
    public void AHiddenObjectCanBeRenderedAndStaysHidden()
    {
        var ball = Show(MeshShapes.Sphere, new Vector3(50f, 0f, 0f), Vector3.One, Color.Red);
        ball.SetActive(false);
        var picture = GameObjectToTexture.Render(ball, LayerTable.AllLayers);
        Color32[] pixels = picture.Pixels;
        // Pixels lie row by row, so the middle is half the rows times the width, plus half a row.
        Color32 middle = pixels[picture.Height / 2 * picture.Width + picture.Width / 2];
        Assert.True(middle is { r: > 200, g: < 50, a: > 200 });
        // The corner lies outside the round ball and must stay transparent.
        Assert.Equal(0, pixels[0].a);
        Assert.False(ball.Active);
    }

    [Fact]
    public void AHeightMapIsBrighterWhereTheGroundIsHigher()
    {
        Show(MeshShapes.Box, new Vector3(0f, 0.5f, 0f), new Vector3(8f, 1f, 8f), Color.White); // up to 1 metre
        Show(MeshShapes.Box, new Vector3(3f, 1f, 3f), new Vector3(2f, 2f, 2f), Color.White); // up to 2
        float min = 0f,
            max = 0f;
        var map = HeightMapGenerator.Generate(
            new Bounds(new Vector3(0f, 1f, 0f), new Vector3(10f, 2f, 10f)),
            20,
            LayerTable.AllLayers,
            ref min,
            ref max
        );
        Assert.Equal((0f, 2f), (min, max));
        // The map covers -5 to 5 on both axes with 20 pixels, two to a metre: x = 3 gives column
        // (3 + 5) * 2 = 16, and z gives the row likewise.
        byte HeightAt(float x, float z) => map.Pixels[(int)((z + 5f) * 2f) * 20 + (int)((x + 5f) * 2f)].r;
        // A height of 1 in the range 0 to 2 is half of 255, about 127.
        Assert.InRange(HeightAt(-3f, 3f), 125, 130);
        Assert.InRange(HeightAt(3f, -3f), 125, 130);
        Assert.InRange(HeightAt(3f, 3f), 253, 255);
        // Both boxes end at 4, so there is no ground at 4.6.
        Assert.Equal(0, HeightAt(4.6f, 4.6f));
    }

    [Theory]
    [InlineData(ProjectedShadowMode.Simple)]
    [InlineData(ProjectedShadowMode.Distance)]
    [InlineData(ProjectedShadowMode.DistanceSoft)]
    public void AProjectedShadowFollowsItsObject(ProjectedShadowMode mode)
    {
        Show(MeshShapes.Box, new Vector3(0f, -0.5f, 0f), new Vector3(40f, 1f, 40f), Color.White);
        var crate = Show(MeshShapes.Box, new Vector3(-2f, 1f, 0f), Vector3.One * 2f, Color.White);
        crate.Layer = LayerTable.Shadow;
        var light = new SceneObject("Light").Placement;
        light.Rotation = Rotations.Look(-Vector3.UnitY, Vector3.UnitZ);
        Camera.Placement.SetPose(new Vector3(0f, 10f, 0f), light.Rotation);
        // The camera leaves out the crate's layer, so the crate itself can't be mistaken for its
        // shadow.
        Camera.LayerMask = ~(1 << LayerTable.Shadow);
        ProjectedShadow.Create(
            crate,
            light,
            256,
            8f,
            ignoreMask: 0,
            cullingMask: 1 << LayerTable.Shadow,
            mode,
            dontDestroyOnLoad: false
        );

        // Compares the ground at one side of the middle with open ground near the picture's edge:
        // 0 means equally bright, 1 black. Side -1 looks at 0.37 of the width, side 1 at 0.63.
        float Darkness(float side) => 1f - PixelAt(0.5f + side * 0.13f, 0.5f).g / (float)PixelAt(0.5f, 0.95f).g;
        Darkness(0f); // the shadow has its picture from the second frame on
        Assert.True(Darkness(-1f) > 0.1f && Darkness(1f) < 0.02f);
        crate.Placement.Position = new Vector3(2f, 1f, 0f);
        // Called for the frame it takes, not for its result, so that the shadow catches up with
        // the moved crate.
        Darkness(0f);
        Assert.True(Darkness(1f) > 0.1f && Darkness(-1f) < 0.02f);
    }

    [Fact]
    public void WarmingUpAnObjectDoesNotMoveIt()
    {
        // Fractions that floats hold only roughly: a position worked out again by adding and
        // subtracting could differ in its last bits, and the comparison below is exact.
        var place = new Vector3(1234.567f, -8.9f, 0.1f);
        var thing = Show(MeshShapes.Box, place, Vector3.One, Color.Red);
        PreLoader.WarmUp(thing, moveObjectToCamera: true);
        PreLoader.WarmUp([thing], moveObjectsToCamera: false);
        PreLoader.WarmUp(Array.Empty<SceneObject>(), moveObjectsToCamera: false);
        PreLoader.WarmUp(new Texture(2, 2, mipmaps: false));
        MaterialPreLoader.WarmUp(thing.GetComponent<MeshRenderer>()!.SharedMaterial!);
        Assert.Equal(place, thing.Placement.Position);
    }

    private static SceneObject Show(Mesh mesh, Vector3 position, Vector3 scale, Color glow)
    {
        var thing = new SceneObject("Thing");
        thing.Placement.Position = position;
        thing.Placement.LocalScale = scale;
        thing.AddComponent<MeshHolder>().SharedMesh = mesh;
        var material = new Material("Standard") { Color = Color.Black };
        material.Values.SetColor("_EmissionColor", glow);
        thing.AddComponent<MeshRenderer>().SharedMaterial = material;
        return thing;
    }
}
