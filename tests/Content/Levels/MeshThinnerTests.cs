/*
 * Thins a crate joined with a tiny nail and expects the crate back whole, without the nail.
 */
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MeshThinnerTests
{
    [Fact]
    public void SmallThingsVanishAndLargeOnesKeepTheirShape()
    {
        var crate = new Prop().Add(Shapes.Box(0f, 0f, 0f, 2f, 2f, 2f), LevelMaterials.Wood, Color.White).Joined;
        var nail = new Prop()
            .Add(Shapes.Box(0.5f, 0.5f, 0.5f, 0.05f, 0.05f, 0.05f), LevelMaterials.Wood, Color.White)
            .Joined;
        // The nail's 0.05 is below the 0.2 asked for and the crate's 2 far above, so equal counts
        // mean that just the nail went.
        var thinned = MeshThinner.Thin(Mesh.Combine([(crate, Matrix4x4.Identity), (nail, Matrix4x4.Identity)]), 0.2f);
        Assert.Equal(crate.Triangles.Length, thinned.Triangles.Length);
        Assert.Equal(crate.Bounds, thinned.Bounds);
        Assert.Equal(crate.VertexCount, thinned.VertexCount);
    }
}
