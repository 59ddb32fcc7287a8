/*
 * Checks the spatial lookups over vertices, triangles and edges, and the operations that split,
 * weld and measure meshes. The lookups sort points into flat buckets along X and Z, and the tests
 * ask for single buckets, for rings around a bucket or for all points near a position. Small
 * meshes are written out so that every index can be followed by hand, while the search for nearby
 * vertices is compared with a plain scan of them all. The bounds tests use objects made by `Box`.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MeshTests : HeadlessTest
{
    [Fact]
    public void VerticesAndTrianglesAreFoundByTheirBucket()
    {
        Vector3[] vertices = [new(0, 0, 0), new(10, 0, 0), new(0, 0, 10), new(10, 0, 10), new(5, 0, 5)];
        var box = Bounds.Around(vertices);
        var lookup = new MeshVertexLookup(box, vertices, 1f);
        // The numbers fit a position scaled by the bucket count less one and rounded down: 5 / 10
        // * 9 = 4.5 gives bucket 4, and only the far edge at 10 reaches bucket 9. Positions
        // outside the box go to the nearest bucket.
        Assert.Equal(
            (10, 4, 9, 0, 9),
            (
                lookup.XBuckets,
                lookup.GetXBucket(5f),
                lookup.GetXBucket(10f),
                lookup.GetXBucket(-3f),
                lookup.GetXBucket(14f)
            )
        );
        // The height of 9 plays no part, since buckets extend only along X and Z.
        Assert.Equal([4], lookup.GetVertexIndexes(new Vector3(5f, 9f, 5f)));
        Assert.Equal(new Vector2(0.5f, 9.5f), lookup.GetBucketCenter(0, 9));
        // The four triangles form a fan around vertex 4. Each outer side belongs to one triangle
        // only, so the corners 0 to 3 lie on the border and are dropped, while vertex 4 stays.
        lookup.IgnoreEdges([0, 2, 4, 2, 3, 4, 3, 1, 4, 1, 0, 4]);
        Assert.Empty(lookup.GetVertexIndexes(0, 0));
        Assert.Equal([4], lookup.GetVertexIndexes(4, 4));

        var triangles = new MeshTriangleLookup(box, vertices, [0, 2, 4, 1, 3, 4], 5f);
        // Two buckets a side put a centre at x = 8.33 into bucket 0, as 0.83 is rounded down.
        Assert.Equal([0, 1], triangles.GetTriIndexes(0, 0)); // both centres lie before the far edge
        // That makes 65537 triangles, one more than a 16-bit index can number.
        Assert.Throws<ArgumentException>(() => new MeshTriangleLookup(box, vertices, new ushort[3 * 65537], 5f));
    }

    /// <summary>
    /// The search leaves out the starting bucket and goes outwards for five rings. From bucket 9
    /// the triangle in bucket 4 is five away and is found; from bucket 10 it is six away, so the
    /// call returns false and the index is -1.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 1)] // of two in the first ring, the nearer
    [InlineData(2, 3, 0)] // not what lies in the bucket itself
    [InlineData(9, 3, 0)] // the fifth ring
    [InlineData(10, 3, -1)]
    public void TheNearestTriangleIsFoundInSurroundingBuckets(int x, int z, int expected)
    {
        // The centres of the two triangles lie in the buckets 4, 3 and 2, 3.
        Vector3[] corners =
        [
            new(4.9f, 0f, 3.5f),
            new(5.1f, 0f, 3.5f),
            new(5f, 1f, 3.7f),
            new(2.8f, 0f, 3.5f),
            new(3f, 0f, 3.5f),
            new(2.9f, 1f, 3.7f),
        ];
        ushort[] triangles = [0, 1, 2, 3, 4, 5];
        var lookup = new MeshTriangleLookup(Bounds.FromMinMax(Vector3.Zero, new Vector3(20f)), corners, triangles, 1f);
        int found = -1;
        // The tuple is evaluated from left to right, so `found` is read after the call has set it.
        Assert.Equal(
            (expected >= 0, expected),
            (lookup.GetClosestTriangle(x, z, ref corners, ref triangles, ref found), found)
        );
        // The 3 is a position in the index array, where the second triangle starts, and not a
        // triangle number.
        Assert.Equal(1f, lookup.GetTriangleBounds(3, ref corners, ref triangles).Height);
    }

    [Fact]
    public void RadialNormalsPointTowardsTheCentreOfAHollow()
    {
        // The curve rises from -2 in the centre to 0 at 2, a slope of 1, so the normal leans
        // inwards by 45 degrees. The centre is not at the origin, which shows that directions are
        // taken relative to it.
        var normals = new RadialCurveNormals(KeyCurve.Straight((0f, -2f), (2f, 0f)), intervals: 360, resolution: 8);
        foreach (Vector3 outwards in (Vector3[])[Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            Vector3 normal = normals[Vector3.One, Vector3.One + outwards * 3f, 5f];
            Assert.InRange(Vector3.Distance(Vector3.Normalize(Vector3.UnitY - outwards), normal), 0f, 0.02f);
        }
    }

    [Fact]
    public void BorderEdgesBelongToOnlyOneTriangle()
    {
        var border = new MeshEdgeLookup([0, 1, 2, 2, 1, 3]);
        // The side between 1 and 2 belongs to both triangles and is left out. `Edges` holds pairs
        // of vertices, and `Inner` holds for each pair the third corner of its triangle: 2 for the
        // pair 0, 1.
        Assert.Equal([0, 1, 2, 0, 1, 3, 3, 2], border.Edges);
        Assert.Equal([2, 1, 2, 1], border.Inner);
        Assert.All(Enumerable.Range(0, 4), vertex => Assert.True(border.Contains(vertex)));
    }

    // Compares with every pair of search point and vertex.
    [Fact]
    public void AQuickLookupFindsAllNearbyVertices()
    {
        var random = new SeededRandom(9);
        Vector3[] vertices = Enumerable
            .Range(0, 300)
            .Select(_ => random.InsideSphere() * new Vector3(3f, 1f, 5f))
            .ToArray();
        var lookup = new QuickLookUp(vertices, Bounds.Around(vertices), 0.5f);
        for (int i = 0; i < 200; i++)
        {
            Vector3 point = random.InsideSphere() * 6f,
                nearest = lookup.Closest(point);
            // Distances count from the point that `Closest` returns and not from the search point,
            // which may lie far outside the box.
            Assert.Equal(
                Enumerable
                    .Range(0, 300)
                    .Where(v => Vector3.Distance(vertices[v], nearest) < 0.75f)
                    .Select(v => (ushort)v),
                lookup.SearchPoints(point)
            );
        }
        // A lookup without vertices, over a box of no size, must still answer.
        Assert.Equal(new Vector3(0f, 0.02f, 0f), new QuickLookUp([], default, 9f).Closest(new Vector3(0f, 5f, 0f)));
    }

    [Fact]
    public void ASubmeshCanBeExtractedAsItsOwnMesh()
    {
        var mesh = new Mesh("truck")
        {
            Positions = Enumerable.Range(0, 8).Select(i => new Vector3(i, 0, 0)).ToArray(),
            Uvs = Enumerable.Range(0, 8).Select(i => new Vector2(i, 0)).ToArray(),
            TriangleListCount = 2,
        };
        // The second list uses only the vertices 4 to 7. In the extracted mesh they become 0 to 3,
        // and `original` leads from a new index back to the old one.
        mesh.SetTriangles(1, [4, 5, 6, 6, 5, 7]);
        Mesh part = mesh.GetSubmesh(1, out int[] original)!;
        Assert.Equal([4, 5, 6, 7], original);
        Assert.Equal([0, 1, 2, 2, 1, 3], part.Triangles);
        Assert.Equal(7f, part.GetUVs(0)[3].X);
        // The part has a colour for each vertex although the source mesh was given none.
        Assert.Equal(("truck", 4), (part.Name, part.Colors.Length));
        // Two lists have the numbers 0 and 1, so 2 gives null, whereas an unknown UV channel
        // throws.
        Assert.Null(mesh.GetSubmesh(2));
        Assert.Equal("Invalid UV channel: 4", Assert.Throws<Exception>(() => mesh.GetUVs(4)).Message);
    }

    [Fact]
    public void AutoWeldMergesCloseVertices()
    {
        var mesh = new Mesh
        {
            Positions = [new(0, 0, 0), new(0.005f, 0, 0), new(1, 0, 0), new(0, 0, 1), new(0.999f, 0, 0)],
            Triangles = [0, 3, 2, 1, 3, 4],
            Normals = new Vector3[5].FillWith(Vector3.UnitY),
            Colors = new Color32[5],
            Uvs = [new(0, 0), new(0, 0), new(1, 0), new(0, 1), new(1, 0)],
        };
        // Vertices 0 and 1 are 0.005 apart and merge, which fits a limit on the squared distance:
        // 0.000025 is below 0.0001. The last vertex has the same normal, colour and UV as vertex
        // 2, so only the cell border at 1 separates them. The old indices 0 to 4 become 0, 0, 1,
        // 2, 3.
        mesh.AutoWeld(0.0001f, 0.5f);
        Assert.Equal([0, 2, 1, 0, 2, 3], mesh.Triangles); // a border between two cells keeps the last pair apart
        Assert.Equal(4, mesh.VertexCount);
        Assert.Equal(4, mesh.Tangents.Length);
    }

    /// <summary>
    /// The mesh has two opposite corners and no triangles, enough for bounds two units wide. The
    /// position is in world space even below a parent: a child placed at 20 under a parent at 10
    /// spans 19 to 21.
    /// </summary>
    private static MeshRenderer Box(string name, Vector3 position, Placement? parent = null)
    {
        var thing = new SceneObject(name);
        thing.Placement.SetParent(parent);
        thing.Placement.Position = position;
        thing.AddComponent<MeshHolder>().SharedMesh = new Mesh { Positions = [new(-1, -1, -1), new(1, 1, 1)] };
        return thing.AddComponent<MeshRenderer>();
    }

    [Fact]
    public void BoundsEncloseAnObjectsRenderers()
    {
        MeshRenderer a = Box("a", new(10, 0, 0)),
            b = Box("b", new(20, 0, 0), a.Placement);
        var empty = new SceneObject("empty").AddComponent<EmptyBehaviour>();
        b.SceneObject.SetActive(false);

        // The inactive child counts here, so the bounds run from 9 to 21. With `enabledOnly`, and
        // in `CalculateCombinedBounds`, only the parent's 9 to 11 remain.
        Assert.Equal(new Bounds(new(15, 0, 0), new(12, 2, 2)), a.Placement.Bounds());
        Assert.Equal(new Bounds(new(10, 0, 0), new(2, 2, 2)), a.Placement.Bounds(enabledOnly: true));
        Assert.Equal(new Bounds(new(10, 0, 0), new(2, 2, 2)), a.SceneObject.CalculateCombinedBounds());
        Assert.Equal(new Bounds(new(5.5f, 0, 0), new(11, 2, 2)), new Component[] { empty, a }.GetRendererBounds()); // starts at the origin
        // Mesh bounds are local, so the object's position does not show.
        Assert.Equal(new Bounds(default, new(2, 2, 2)), a.GetMeshBounds());
        Assert.Equal(default, a.GetMeshBounds(excludeLayers: 1));
        Assert.Equal(
            new Bounds(new(15, 0, 0), new(12, 2, 2)),
            new[] { a.Placement }.GetWorldBounds(includeInactive: true)
        );

        Bounds far = new(new(1, 2, 3), default);
        // The first bounds are kept although they have no size. The second are left out; otherwise
        // the result would stretch to the origin.
        Assert.Equal(new Bounds(new(1, 2, 3), default), new[] { far, default }.Encapsulate(includeZeroSize: false));
        Assert.Equal(
            [new(0, 0, 0), new(0, 0, 3), new(0, 2, 0)],
            Bounds.FromMinMax(default, new(1, 2, 3)).ExtentPoints().Take(3)
        );
    }
}
