using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

/// <summary>Finds the vertices of a mesh by where they lie, seen from above.</summary>
public class MeshVertexLookup : MeshGrid
{
    private readonly int[][] table;

    /// <summary>Creates an empty lookup.</summary>
    public MeshVertexLookup()
        : base(default, 1f) => table = [];

    public MeshVertexLookup(Bounds bounds, Vector3[] verts, float bucketSize)
        : base(bounds, bucketSize)
    {
        var buckets = new List<int>[XBuckets * ZBuckets].FillWith(() => new List<int>());
        for (int i = 0; i < verts.Length; i++)
            buckets[BucketOf(verts[i])].Add(i);
        table = Array.ConvertAll(buckets, bucket => bucket.ToArray());
    }

    public float XMaz => XEnd;

    /// <summary>The vertices in the bucket at a point, in ascending order. Read only.</summary>
    public int[] GetVertexIndexes(Vector3 point) => table[BucketOf(point)];

    public int[] GetVertexIndexes(int x, int y) => table[x + y * XBuckets];

    /// <summary>Forgets the vertices on the open border of the mesh.</summary>
    public void IgnoreEdges(int[] tris)
    {
        var border = new MeshEdgeLookup(tris);
        for (int i = 0; i < table.Length; i++)
            table[i] = table[i].Where(vertex => !border.Contains(vertex)).ToArray();
    }
}
