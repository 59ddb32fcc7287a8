/*
 * Checks the ground that levels stand on: its meshes close up and keep to its heights, roughening
 * stays within bounds, and paths and profiles give the right numbers. Each test builds a small
 * ground, path or profile of its own, so the tests share no state and can run in any order.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using Xunit;

namespace FOZ.UnitTests;

public sealed class GroundTests
{
    [Fact]
    public void MeshesFollowTheGroundWithoutGaps()
    {
        const float tolerance = 0.05f;
        var ground = new Ground(new Rect(-16f, -16f, 32f, 32f), 0.5f).Ramp(
            GroundPath.Straight(new(-8f, -5f), 35f, 12f),
            3f,
            new FOZ.Content.Levels.Profile((0f, 0f), (12f, 2.5f)).WithLip()
        );
        // Holds each directed edge until its neighbour turns up. Two triangles that share an edge
        // run along it in opposite directions, so the second removes what the first added. The
        // corners are compared exactly, so those on the seam of two tiles must be equal, not just
        // close.
        var edges = new Dictionary<(Vector3, Vector3), int>();
        float area = 0f;
        foreach (var mesh in GroundMesher.Build(ground, tileCells: 16, [tolerance]).Select(tile => tile.Forms[0]))
            for (int i = 0; i < mesh.Triangles.Length; i += 3)
            {
                Vector3 a = mesh.Positions[mesh.Triangles[i]],
                    b = mesh.Positions[mesh.Triangles[i + 1]],
                    c = mesh.Positions[mesh.Triangles[i + 2]];
                // Half the upward part of the cross product is the area seen from above. That is
                // why the sum must be 32 x 32 even with a ramp on it: holes make it smaller,
                // overlaps larger.
                float size = Vector3.Cross(b - a, c - a).Y / 2f;
                Assert.True(size > 0f, "A triangle faces down.");
                area += size;
                Vector3 middle = (a + b) / 2f;
                // Half a cell of 0.5 m by 0.5 m has 0.125 square metres, just under this limit.
                if (size > 0.13f) // smaller ones have no point of the ground between their corners
                    Assert.InRange(
                        ground.At(new Vector2(middle.X, middle.Z)).Height - middle.Y,
                        -2f * tolerance,
                        2f * tolerance
                    );
                foreach (var (from, to) in ((Vector3, Vector3)[])[(a, b), (b, c), (c, a)])
                    if (!edges.Remove((to, from)))
                        edges[(from, to)] = 1;
            }
        Assert.Equal(32f * 32f, area, 0.1f);
        foreach (var (from, to) in edges.Keys) // what has no neighbour lies on the border
            Assert.True(
                MathF.Abs(from.X) == 16f && from.X == to.X || MathF.Abs(from.Z) == 16f && from.Z == to.Z,
                $"A gap at {from}."
            );
    }

    /// <summary>Otherwise tyres would hover over the ground, or planks vanish in it.</summary>
    [Fact]
    public void VisibleRoughnessStaysCloseToTheDrivableGround()
    {
        var ground = new Ground(new Rect(-24f, -24f, 48f, 48f), 0.5f)
            .All((Vector2 _, ref GroundSpot spot) => spot.Loose = 1f)
            .Track(GroundPath.Straight(new(0f, -24f), 0f, 48f), 5.5f, 0.06f, seed: 1f)
            .Bog(GroundPath.Straight(new(0f, -20f), 0f, 14f), 5f, 1f)
            .Cover(new Pose(0f, 8f, 0f), length: 6f, width: 8f);
        // 48 m in steps of 0.5 m make 96 places a side.
        Vector2[] places = [.. Enumerable.Range(0, 96 * 96).Select(i => ground.PlaceOf(i % 96, i / 96))];
        // Read before Roughen, which changes this same ground.
        GroundSpot[] felt = [.. places.Select(ground.At)];
        ground.Roughen(softness: 1f);
        foreach (var (place, spot) in places.Zip(felt))
        {
            // Covered and patched places mustn't move at all. Near the track the height may change
            // by -0.09 to 0.12 m, elsewhere by -0.375 to 0.5 m.
            float most =
                spot.IsCovered || spot.Patch > 0 ? 0f
                : MathF.Abs(place.X) < 4f ? 0.12f
                : 0.5f;
            Assert.InRange(ground.At(place).Height - spot.Height, -most * 0.75f, most);
        }
        // Without this, a Roughen that does nothing would pass.
        Assert.Contains(places.Zip(felt), pair => ground.At(pair.First).Height - pair.Second.Height > 0.1f);
    }

    [Fact]
    public void APathLocatesAPlaceByDistanceAndOffset()
    {
        // It runs 10 m along z, then 10 m along x, and offsets count to the right. (4, 13) is 10 +
        // 4 along and 3 to the left; places before the start or past the end continue the first or
        // last stretch.
        var path = new GroundPath(new(0f, 0f), new(0f, 10f), new(10f, 10f));
        Assert.Equal((4f, 2f), path.Locate(new(2f, 4f)));
        Assert.Equal((14f, -3f), path.Locate(new(4f, 13f)));
        Assert.Equal((-5f, 0f), path.Locate(new(0f, -5f)));
        Assert.Equal((22f, 1f), path.Locate(new(12f, 9f)));
    }

    [Fact]
    public void ProfilesNeverSwingBeyondTheirPoints()
    {
        // Flat stretches next to a steep one are where a smooth curve would overshoot. The loop
        // also asks before the first point and after the last.
        var profile = new FOZ.Content.Levels.Profile((0f, 0f), (1f, 0f), (2f, 3f), (3f, 3f), (9f, 0f));
        for (float at = -1f; at < 11f; at += 0.05f)
            Assert.InRange(profile.At(at), 0f, 3f);
    }
}
