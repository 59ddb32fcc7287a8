/*
 * Checks two mesh tools on shapes small enough to work out by hand: mud splats that end up in
 * vertex colours, and a strip of track built along a racing line. Both tests read the arrays of
 * the resulting Mesh directly.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MeshToolTests : HeadlessTest
{
    /// <summary>Along x, a vertex every metre; the mesh stands 10 m up and is turned round.</summary>
    [Fact]
    public void MudSticksMostWhereItHitsAndLessFurtherAway()
    {
        var body = new SceneObject("Body").AddComponent<MudBody>();
        // The half turn makes the mesh's x run towards the world's -x, so a splat at world (-1,
        // 10, 0) hits local (1, 0, 0), the second vertex.
        body.Placement.SetPose(Vector3.UnitY * 10f, Rotations.Euler(0f, 180f, 0f));
        body.SceneObject.AddComponent<MeshHolder>().Mesh = new Mesh
        {
            Positions = [.. Enumerable.Range(0, 5).Select(x => new Vector3(x, 0f, 0f))],
        };
        body.CarBounds = new Bounds(new Vector3(2f, 0f, 0f), new Vector3(4f, 1f, 1f));
        body.Init();
        body.Splat(new Vector3(-1f, 10f, 0f), size: 2f, power: 0.8f);
        body.Splat(new Vector3(-1f, 10f, 0f), size: 0.5f, power: 0.8f);
        body.CheckRefresh();
        // The hit vertex gets 0.8 twice and is capped at 255. Its neighbours are 1 m away: the
        // splat of size 2 gives them half of 0.8, which is 0.4 * 255 = 102, and the one of size
        // 0.5 doesn't reach them.
        Assert.Equal(
            [102, 255, 102, 0, 0],
            body.GetComponent<MeshHolder>()!.Mesh!.Colors.Select(color => (int)color.r)
        );
    }

    /// <summary>
    /// A square track round the origin, driven clockwise, 4 m wide to the left of its line and 1 m to the right.
    /// </summary>
    [Fact]
    public void TheTrackMeshShowsTheCoursesWidthAndSpeed()
    {
        var line = new SceneObject("Line").AddComponent<RacingLine>();
        Vector3[] corners = [new(-50f, 0f, -50f), new(-50f, 0f, 50f), new(50f, 0f, 50f), new(50f, 0f, -50f)];
        line.Nodes =
        [
            .. corners.Select(corner => new TrackNode(corner, left: 4f, right: 1f) { normalizedTargetSpeed = 0.5f }),
        ];
        line.RegenerateTrack();
        Mesh strip = RaceLineMaker.MakeTrackMesh(line, line.Nodes, null, [Color.Black, Color.White])!;
        int count = line.InterpolatedPoints.Length;
        for (int i = 0; i < count; i++)
        {
            // The strip lists the whole left edge first and then the right one, so partners are
            // count apart.
            Vector3 left = strip.Positions[i],
                right = strip.Positions[count + i];
            // The corners lie at height 0 but the strip at 20, so the check against the line below
            // leaves Y out.
            Assert.Equal((20f, 20f), (left.Y, right.Y));
            Assert.Equal(5f, Vector3.Distance(left, right), 0.01f);
            Assert.Equal(
                4f,
                Vector3.Distance(left with { Y = 0f }, line.InterpolatedPoints[i].Position with { Y = 0f }),
                0.01f
            );
        }
        // The track is closed: each point starts a quad of two triangles, the last one leading
        // back to the first.
        Assert.Equal(2 * count, strip.Triangles.Length / 3);
        Assert.All(strip.Normals, normal => Assert.True(normal.Y > 0.99f)); // it must be visible from above
        // Half speed lies midway between black and white, near 127.
        Assert.All(strip.Colors, color => Assert.InRange(color.r, 120, 135));
        // One node makes no track, so the mesh passed in comes back as the same object.
        Assert.Same(strip, RaceLineMaker.MakeTrackMesh(line, line.Nodes[..1], strip, []));
    }
}
