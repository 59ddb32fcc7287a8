/*
 * Checks the samples that RacingLine makes from its nodes and the queries that rest on them:
 * respawn places, nearest points, the path to the finish and the offsets of DistortedRacingLine.
 * MakeLine builds the course; a change passed to it runs after the default nodes are set and
 * before RegenerateTrack, so the samples take it in. Sample i lies at z = 5i, up to sample 24 at
 * 120 m, which turns the indices in the checks into metres.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework.Noise;
using Xunit;

namespace FOZ.UnitTests;

public sealed class RacingLineTests : PhysicsTest
{
    /// <summary>
    /// Makes a line along z, with a node every 20 m and a sample every 5; a jump leads from 40 to 60 m, and the ground
    /// is steep round 90 m.
    /// </summary>
    private static RacingLine MakeLine(Action<RacingLine>? change = null)
    {
        // The ground is 2 m high, climbs another 2 m within 4 m and then stays level. The nodes
        // are at height 0, so a sample height of 2 m must come from the ground.
        var ground = MakeGrid(260, (_, z) => 2f + Numbers.Clamp(z - 88f, 0f, 4f) * 0.5f);
        Make<MeshCollider>(new Vector3(0.3f, 0f, 0.4f), solid => solid.Mesh = ground, LayerTable.T4m);
        Make<BoxCollider>(new Vector3(0f, 3f, 25f), layer: LayerTable.Destructable);
        var line = new SceneObject().AddComponent<RacingLine>();
        line.Nodes =
        [
            .. Enumerable.Range(0, 7).Select(i => new TrackNode(new Vector3(0f, 0f, i * 20f), left: 2f, right: 6f)),
        ];
        // Each node gets imagined neighbours 20 m before and behind it, so the tangents at both
        // ends also run straight along z.
        foreach (var node in line.Nodes)
            node.CalculateTangents(node.position - Vector3.UnitZ * 20f, node.position + Vector3.UnitZ * 20f);
        (line.Nodes[2].isJumpStart, line.Nodes[3].isJumpEnd) = (true, true);
        change?.Invoke(line);
        line.RegenerateTrack();
        return line;
    }

    [Fact]
    public void LineSamplesKnowTheGroundJumpsAndRespawnPlaces()
    {
        var line = MakeLine(line => line.Nodes[1].normalizedTargetSpeed = 0.5f);
        string Marks(Func<InterpolatedPoint, bool> holds) =>
            string.Concat(line.InterpolatedPoints.Select(point => holds(point) ? 'x' : '.'));

        // Samples 9 to 12 are in the jump, from 45 to 60 m: the landing counts, the take-off at 40
        // m does not.
        Assert.Equal(".........xxxx............", Marks(point => point.InsideJump));
        // Respawning is barred one sample beyond the jump's nodes on either side, from 35 to 65 m,
        // and at sample 18 on the slope.
        Assert.Equal("xxxxxxx.......xxxx.xxxxxx", Marks(point => point.Respawnable));
        Assert.Equal(2f, line.InterpolatedPoints[5].WorldHeight, 0.001f); // not on the prop that stands there
        // Node 1 asks for half of 120, and the speed eases between nodes by 3t² - 2t³. At 5 m, t
        // is 0.25 and the weight 0.15625, which gives 120 - 60 * 0.15625 = 110.625.
        Assert.Equal(
            [120f, 110.625f, 90f, 69.375f, 60f],
            line.InterpolatedPoints[..5].Select(point => point.TargetSpeed)
        );
    }

    [Theory]
    [InlineData(50f, true, 30f)]
    [InlineData(50f, false, 70f)]
    [InlineData(21f, true, 20f)]
    public void ATruckIsPutBackOutsideTheJump(float progress, bool lookBehind, float z) =>
        Assert.Equal(z, MakeLine().GetClosestRespawnNode(progress, lookBehind).Position.Z, 0.001f);

    [Theory]
    [InlineData(4, 79f, 70f)] // with its nose before the line
    [InlineData(4, 62f, 60f)] // from the landing it only has to roll
    [InlineData(5, 65f, 30f)] // but here the steep ground comes before the line, and needs a run-up
    public void NearTheFinishATruckRespawnsInPlaceUnlessItMustClimb(int finish, float progress, float z)
    {
        var line = MakeLine(line => line.Nodes[finish].isFinishLine = true);
        // The cap matters in the first case: 79 m alone would allow the sample at 75 m, too close
        // to the line at 80 m.
        var place = line.GetClosestRespawnNode(MathF.Min(progress, line.LastRespawnProgress), lookBehind: true);
        Assert.Equal(z, place.Position.Z, 0.001f);
    }

    [Fact]
    public void TheNearestRespawnPointMayLieAhead()
    {
        var line = MakeLine();
        var inJump = new Vector3(1f, 9f, 56f);
        Assert.Equal(11, line.GetInterpolatedPointIndex(line.GetClosestPoint(inJump)));
        // The respawnable sample at 70 m is 14 m ahead, the one at 30 m is 26 m behind.
        Assert.Equal(14, line.GetInterpolatedPointIndex(line.GetClosestRespawnPoint(inJump)));
        // The second line is built alike, yet it refuses a sample that belongs to the first.
        Assert.Throws<ArgumentException>(() => MakeLine().GetInterpolatedPointIndex(line.InterpolatedPoints[0]));
    }

    [Fact]
    public void ALoopClosesOnItsFirstNodeAndTheGuideEndsAtTheFinish()
    {
        var line = MakeLine(line =>
            (line.looped, line.Nodes[1].isSplit, line.Nodes[4].isFinishLine) = (true, true, true)
        );
        // Sample 24 sits on the last node and still belongs to the stretch ending there; later
        // samples fill the stretch from node 6 back to node 0.
        Assert.Equal((5, 6), (line.InterpolatedPoints[24].PrevNodeID, line.InterpolatedPoints[24].NextNodeID));
        Assert.All(line.InterpolatedPoints[25..], point => Assert.Equal((6, 0), (point.PrevNodeID, point.NextNodeID)));
        Assert.Equal(80f, line.GetPreFinishLinePath(false).Length, 0.001f);
        Assert.Equal(2, line.SplitCount);
    }

    [Theory]
    [InlineData(0.5f, 0f, 2f)] // the middle of the track is not on the line
    [InlineData(0f, 30f, 0f)]
    [InlineData(1f, 30f, 4f)]
    public void ADistortedLineKeepsToItsShareOfTheTrack(float noise, float distance, float x)
    {
        // The track spans x = -2 to 6, with its middle at 2. A share of 0.5 leaves 2 m on either
        // side of that, so noise 0 gives 0 and noise 1 gives 4.
        var place = new DistortedRacingLine(MakeLine(), new Constant(noise), 0.5f, 0.1f).GetOffsetPosition(distance);
        Assert.True(Vector3.Distance(new Vector3(x, 0f, distance), place) < 0.001f, $"It lies at {place.position}.");
        Assert.True(Vectors.Same(Vector3.UnitZ, place.forward) && Vectors.Same(Vector3.UnitX, place.right));
        Assert.Equal(distance + 7f, (place + 7f).position.Z, 0.001f);
    }

    /// <summary>
    /// Returns one value for any coordinates, so that a test case can choose the offset exactly.
    /// </summary>
    private sealed class Constant(float value) : INoise
    {
        public float GetNoise(float x) => value;

        public float GetNoise(float x, float y) => value;

        public float GetNoise(float x, float y, float z) => value;
    }
}
