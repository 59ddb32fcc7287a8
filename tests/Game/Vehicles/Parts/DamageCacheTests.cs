using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using FOZ.Damage;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DamageCacheTests
{
    private static readonly Mesh triangle = new()
    {
        Positions = [new(-1f, 0f, 0f), new(1f, 0f, 0f), new(0f, 0f, 9f)],
        Triangles = [0, 2, 1],
    };

    [Fact]
    public void AVertexBelongsToTheNearestNodeAndLiesOverTheSkeleton()
    {
        var skeleton = new DamageSkeleton(triangle, [new(0.5f, 2f, 1f), new(0f, 1f, 0f), new(3f, 0f, -1f)]);
        Assert.Equal(
            [
                [1],
                [0, 2],
                [],
            ],
            skeleton.Nodes.Select(node => node.Values)
        ); // halfway between two nodes, the first one wins
        Assert.True(Vectors.Same(new Vector3(0.5f, 0f, 1f), skeleton[1].ProjectedPositions[0]));
        Assert.Equal(0f, skeleton[1].Distances[1], 0.0001f);
    }

    /// <summary>A sheet 2 cm thick whose outside stands at x = 1, before a wall of the chassis.</summary>
    [Theory]
    [InlineData(0.8f, 3f, false, 0.15f, 0.18f)]
    [InlineData(0.8f, 3f, true, 0.2f, 0.18f)]
    [InlineData(0.97f, 3f, false, 0f, 0.01f)]
    [InlineData(0.2f, 3f, false, 0.25f, 0.3f)] // no deeper than the panel allows
    [InlineData(0.8f, 0.2f, false, 0.15f, 0.18f)] // a post behind its middle, far from all vertices
    public void DentsStopBeforeTheChassis(float wallX, float wallSize, bool ignoresGap, float outside, float inside)
    {
        var parameters = new DamageTargetParams { ignoreChassisDistanceOverride = ignoresGap };
        Mesh sheet = Box(0.98f, 1f, 1f);
        var built = DamageTargetCache.Build(sheet, parameters, triangle, [Box(0f, wallX, wallSize)]);
        parameters.damageCache = new DamageTargetCache { byteStorage = new TextAsset("", built.Encode()) };
        var cache = parameters.DamageCache!;

        foreach (var (side, limit) in ((float, float)[])[(1f, outside), (-1f, inside)])
            Assert.All(
                Enumerable.Range(0, sheet.VertexCount).Where(vertex => sheet.Normals[vertex].X == side),
                vertex =>
                {
                    Assert.Equal(limit, cache.DeformCache[0][vertex], 0.001f);
                    Assert.Equal(side < 0f || ignoresGap, cache.Inside[vertex]);
                    // The edge stays hard: no triangle of the rim has a say in this normal.
                    Assert.All(cache.VertexBufferTriangles[vertex], slot =>
                        Assert.Equal(side, sheet.Normals[cache.TrianglesShort[slot]].X)
                    );
                    Assert.NotEmpty(cache.VertexBufferTriangles[vertex]);
                }
            );
        Assert.Same(cache.Colors, parameters.DamageCache!.Colors); // a second look must not wash the mud off
        Assert.Empty(cache.UV2s);
    }

    [Fact]
    public void LoadingADamageCacheWithoutDataThrows() =>
        Assert.Throws<InvalidOperationException>(new DamageTargetCache().Load);

    private static Mesh Box(float fromX, float toX, float size) =>
        Mesher
            .Build(new ModelKit(0).Box(toX - fromX, size, size, Finish.Paint, 0f).Move((fromX + toX) / 2f, 0f, 0f), "")
            .Mesh;
}
