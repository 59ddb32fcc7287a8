/*
 * Checks that a mesh drawn in patches looks the same as when drawn whole, and that sorting it into
 * patches loses nothing. Both tests use a village of random boxes from a fixed seed, so each run
 * sees the same mesh.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests.Drawing;

/// <summary>Large meshes of which only what a view may see is drawn.</summary>
public sealed class MeshPatchesTests : WindowedTest
{
    [Theory]
    [InlineData(false, 1f, 1f)]
    [InlineData(false, -1f, 0.5f)] // mirrored and flattened
    [InlineData(true, 1f, 1f)]
    [InlineData(true, -1f, 2f)]
    public void NothingIsMissingFromAnyView(bool isOrthographic, float width, float height)
    {
        Mesh village = Village();
        village.SortPatches();
        // The copy is taken after sorting but before IsInPatches is set. Both meshes thus have the
        // same triangles in the same order, and a difference in the pictures can only come from
        // leaving patches out.
        Mesh whole = village.Clone();
        village.IsInPatches = true;
        var thing = new SceneObject("Village");
        var holder = thing.AddComponent<MeshHolder>();
        thing.AddComponent<MeshRenderer>().SharedMaterial = new Material("Game/Tools/VertexColorAlpha");
        thing.Placement.SetPose(new Vector3(3f, 1f, -2f), Rotations.Euler(0f, 25f, 0f));
        // A negative width mirrors the mesh, which turns the winding of its triangles around.
        thing.Placement.LocalScale = new Vector3(width, height, 1f);

        (Camera.Target, Camera.Enabled, Camera.IsOrthographic, Camera.HalfHeight) = (new RenderTexture(160, 100, depthBits: 24), false, isOrthographic, 9f);
        var random = new SeededRandom(5);
        for (int i = 0; i < 40; i++)
        {
            var eye = new Vector3(random.Next(-35f, 35f), random.Next(1f, 15f), random.Next(-35f, 35f));
            var goal = new Vector3(random.Next(-20f, 20f), 0f, random.Next(-20f, 20f));
            Camera.Placement.SetPose(eye, Rotations.Look(goal - eye, Vector3.UnitY));
            Assert.Equal(PictureOf(whole), PictureOf(village));
        }

        Color32[] PictureOf(Mesh mesh)
        {
            holder.SharedMesh = mesh;
            Camera.RenderNow();
            return Camera.Target!.Pixels;
        }
    }

    [Fact]
    public void SortingKeepsEveryTriangleAndAllThatItsCornersHold()
    {
        Mesh village = Village(), sorted = village.Clone();
        sorted.SortPatches();
        // This makes sure that sorting moved something; the next check compares the triangles
        // regardless of their order, counting duplicates.
        Assert.NotEqual(Told(village), Told(sorted));
        Assert.Equal(Told(village).Order(), Told(sorted).Order());

        static string[] Told(Mesh mesh) => [.. mesh.Triangles.Chunk(3)
            .Select(triangle => string.Join(' ', triangle.Select(corner => $"{mesh.Positions[corner]} {mesh.Normals[corner]} {mesh.Colors[corner].r}")))];
    }

    // Crooked boxes, whose sides all differ in colour.
    private static Mesh Village()
    {
        var random = new SeededRandom(1);
        Mesh village = Mesh.Combine([.. Enumerable.Range(0, 150).Select(_ => (MeshShapes.Box,
            Matrix4x4.CreateScale(random.Next(0.2f, 4f), random.Next(0.2f, 6f), random.Next(0.2f, 4f)) * Matrix4x4.CreateRotationY(random.Next(0f, 6f))
            * Matrix4x4.CreateTranslation(random.Next(-30f, 30f), 0f, random.Next(-30f, 30f))))]);
        // Four vertices in a row share a colour. The cast keeps the lowest 8 bits: vertex 28
        // belongs to side 7, and 7 * 37 = 259 becomes a red of 3.
        village.Colors = [.. Enumerable.Range(0, village.VertexCount).Select(i => new Color32((byte)(i / 4 * 37), (byte)(i / 4), 128, 255))];
        return village;
    }
}
