using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SliverTests : HeadlessTest
{
    // The triangles around a sphere's pole have almost no area: a ray could seem to hit them at any distance.
    [Theory]
    [InlineData(0f)]
    [InlineData(0.00001f)]
    [InlineData(0.01f)]
    public void ARayHitsASphereMeshAtItsPole(float aside)
    {
        var ball = new SceneObject("ball");
        ball.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Sphere;
        var collider = ball.AddComponent<MeshCollider>();
        Assert.True(collider.Raycast(new Ray(new Vector3(aside, 5f, 0f), -Vector3.UnitY), 100f, out RayHit hit));
        Assert.Equal(4.5f, hit.Distance, 2);
        Assert.True(hit.Normal.Y > 0.9f);
    }
}
