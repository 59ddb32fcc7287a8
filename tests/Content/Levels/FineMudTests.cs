using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Levels;

public sealed class FineMudTests
{
    // Mud in the middle of firm ground, with triangles of which one, two and three edges are halved.
    [Fact]
    public void FineMudHasNoGapsAndJoinsOnToTheGroundAroundIt()
    {
        const int Side = 7;
        Vector3[] points = [.. Enumerable.Range(0, Side * Side).Select(i => new Vector3(i % Side, 0f, i / Side))];
        var coarse = new Mesh
        {
            Positions = points,
            Normals = [.. points.Select(_ => Vector3.UnitY)],
            Uvs = [.. points.Select(point => point.XZ())],
            Colors = [.. points.Select(point => new Color32((byte)(Vector2.Distance(point.XZ(), new(3f, 3f)) < 1.5f ? 255 : 0), 0, 0))],
            Triangles = [.. Enumerable.Range(0, Side * (Side - 1)).Where(i => i % Side < Side - 1)
                .SelectMany(i => (int[])[i, i + Side, i + Side + 1, i, i + Side + 1, i + 1])],
        };
        Mesh fine = FineMud.Of(coarse);

        Assert.Equal(points, fine.Positions.Take(points.Length)); // the ground under wheels finds its mud by these numbers
        Assert.Equal(Borders(coarse).Order(), Borders(fine).Order());
        Assert.True(fine.Triangles.Length > coarse.Triangles.Length * 3 / 2);
        Assert.All(fine.Triangles.Chunk(3), corners => Assert.True(Vector3.Cross(
            fine.Positions[corners[1]] - fine.Positions[corners[0]], fine.Positions[corners[2]] - fine.Positions[corners[0]]).Y > 0f));
    }

    // Edges of only one triangle: an open seam within the mud would be among them.
    private static IEnumerable<(int, int)> Borders(Mesh mesh) => mesh.Triangles.Chunk(3)
        .SelectMany(c => ((int A, int B)[])[(c[0], c[1]), (c[1], c[2]), (c[2], c[0])])
        .GroupBy(edge => edge.A < edge.B ? edge : (edge.B, edge.A)).Where(edges => edges.Count() == 1).Select(edges => edges.Key);
}
