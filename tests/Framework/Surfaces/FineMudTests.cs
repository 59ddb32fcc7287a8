/*
 * Checks how FineMud divides a muddy ground mesh into smaller triangles and draws them where the
 * mud was touched. MakeGround builds flat square grids whose red colour channel holds the mud; the
 * tests hand them to FineMud and inspect the Mesh it offers. Touch marks a point, and the drawn
 * triangles are read after Show. The helpers at the end turn index arrays into forms that can be
 * compared, whatever the order of triangles or corners.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class FineMudTests
{
    // Mud in the middle of firm ground, with triangles of which one, two and three edges are halved.
    private readonly Mesh coarse = MakeGround(9, place => Vector2.Distance(place, new(4f, 4f)) < 2.5f ? 1f : 0f);

    [Fact]
    public void FineMudHasNoGapsAndJoinsOnToTheGroundAroundIt()
    {
        Mesh fine = new FineMud(coarse).Mesh;
        Assert.Equal(coarse.Positions, fine.Positions.Take(coarse.VertexCount)); // the ground under wheels finds its mud by these numbers
        // An edge halved on one side only would leave the whole edge and its halves with one
        // triangle each, so they would appear among the borders.
        Assert.Equal(Borders(coarse.Triangles), Borders(fine.Triangles));
        Assert.True(fine.Triangles.Length > coarse.Triangles.Length * 3 / 2);
        // An upward normal proves that a triangle kept the winding of the ground and has some
        // area; a flipped or flat one gives zero or less.
        Assert.All(fine.Triangles.Chunk(3), corners =>
            Assert.True(
                Vector3
                    .Cross(
                        fine.Positions[corners[1]] - fine.Positions[corners[0]],
                        fine.Positions[corners[2]] - fine.Positions[corners[0]]
                    )
                    .Y > 0f
            )
        );
    }

    [Fact]
    public void OnlyTouchedMudIsDrawnInFineTriangles()
    {
        var mud = new FineMud(coarse);
        // Taken before the first Show, while the mesh still lists the complete fine set.
        int[] all = mud.Mesh.Triangles;
        mud.Show();
        Assert.Equal(coarse.Triangles, DrawnOf(mud));
        for (int point = 0; point < mud.Mesh.VertexCount; point++)
        {
            var one = new FineMud(coarse);
            one.Touch(point);
            one.Show();
            int[] drawn = DrawnOf(one);
            Assert.Equal(Around(point, all), Around(point, drawn));
            Assert.Equal(Borders(coarse.Triangles), Borders(drawn));
            // Lengths count corners, so one touched point may add 24 triangles, or 72 numbers, at
            // most.
            Assert.True(
                drawn.Length <= coarse.Triangles.Length + 3 * 24,
                $"{drawn.Length / 3} triangles for point {point}"
            );

            mud.Touch(point);
            mud.Show();
            Assert.Equal(Borders(coarse.Triangles), Borders(DrawnOf(mud)));
        }
        Assert.Equal(all, DrawnOf(mud));
    }

    // More triangles than a patch can tell apart would leave it without any mud.
    [Fact]
    public void TheShallowestMudOfALargePitStaysCoarse()
    {
        // The coarse grid alone has 149 * 149 * 2 = 44,402 triangles. Mud rises with X, and the
        // added vertices, which follow the first Side * Side, must lie beyond X = 37.
        const int Side = 150;
        Mesh fine = new FineMud(MakeGround(Side, place => place.X / Side)).Mesh;
        Assert.InRange(fine.Triangles.Length / 3, 60_000, 65_536);
        Assert.True(fine.Positions.Skip(Side * Side).Min(middle => middle.X) > Side / 4);
    }

    // However much of it stayed coarse, it would never fit.
    [Fact]
    public void APitThatIsTooLargeEvenWhenCoarseIsRefused()
    {
        // 182 * 182 * 2 = 66,248 triangles before one is divided; a side of 182 would give 65,522.
        Mesh pit = MakeGround(183, _ => 1f);
        Assert.Contains("65536 triangles, not 66248", Assert.Throws<ArgumentException>(() => new FineMud(pit)).Message);
    }

    private static Mesh MakeGround(int side, Func<Vector2, float> mudAt)
    {
        // With a side of 9, point 13 lies at X 4 and Z 1. The last row and column start no square,
        // so 64 squares remain.
        Vector3[] points = [.. Enumerable.Range(0, side * side).Select(i => new Vector3(i % side, 0f, i / side))];
        return new Mesh
        {
            Positions = points,
            Normals = [.. points.Select(_ => Vector3.UnitY)],
            Uvs = [.. points.Select(point => point.XZ())],
            Colors = [.. points.Select(point => new Color32((byte)(mudAt(point.XZ()) * 255f), 0, 0))],
            Triangles =
            [
                .. Enumerable
                    .Range(0, side * (side - 1))
                    .Where(i => i % side < side - 1)
                    .SelectMany(i => (int[])[i, i + side, i + side + 1, i, i + side + 1, i + 1]),
            ],
        };
    }

    // The rest of the array is full of zeros, and waits for more triangles.
    private static int[] DrawnOf(FineMud mud) =>
        [.. mud.Mesh.Triangles.Chunk(3).Where(corners => corners.Any(corner => corner != 0)).SelectMany(c => c)];

    /// <summary>
    /// Corners are sorted within a triangle and then the triangles themselves, so (5, 9, 2) and (2,
    /// 5, 9) both read "2 5 9".
    /// </summary>
    private static IEnumerable<string> Around(int point, int[] triangles) =>
        triangles
            .Chunk(3)
            .Where(corners => corners.Contains(point))
            .Select(corners => string.Join(" ", corners.Order()))
            .Order();

    // Edges of only one triangle: an open seam within the mud would be among them.
    private static IEnumerable<(int, int)> Borders(int[] triangles) =>
        triangles
            .Chunk(3)
            .SelectMany(c => ((int A, int B)[])[(c[0], c[1]), (c[1], c[2]), (c[2], c[0])])
            .GroupBy(edge => edge.A < edge.B ? edge : (edge.B, edge.A))
            .Where(edges => edges.Count() == 1)
            .Select(edges => edges.Key)
            .Order();
}
