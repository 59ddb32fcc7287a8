using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

/// <summary>The triangles of a mesh by where their centres lie, seen from above. Wheels ask it for the mud below them in every step.</summary>
public class MeshTriangleLookup : MeshGrid
{
    private const int MaxTriangles = ushort.MaxValue + 1;

    private readonly List<ushort>[] table;

    /// <param name="tris">The mesh's triangle list; the lookup counts whole triangles in it.</param>
    public MeshTriangleLookup(Bounds bounds, Vector3[] verts, ushort[] tris, float bucketSize) : base(bounds, bucketSize)
    {
        if (tris.Length / 3 > MaxTriangles)
            throw new ArgumentException($"The lookup takes at most {MaxTriangles} triangles, not {tris.Length / 3}.", nameof(tris));
        table = new List<ushort>[XBuckets * ZBuckets].FillWith(() => new List<ushort>());
        for (int offset = 0; offset + 2 < tris.Length; offset += 3)
        {
            Vector2 center = GetTriangleCenter(offset, ref verts, ref tris);
            table[BucketOf(center.MapXZ())].Add((ushort)(offset / 3));
        }
    }

    public float XMax => XEnd;

    /// <summary>The numbers of the triangles in the bucket at a point. Read only.</summary>
    public List<ushort> GetTriIndexes(Vector3 point) => table[BucketOf(point)];
    public List<ushort> GetTriIndexes(int x, int y) => table[x + y * XBuckets];

    /// <param name="triOffset">Where the triangle's first corner stands in the list.</param>
    public Vector2 GetTriangleCenter(int triOffset, ref Vector3[] verts, ref ushort[] tris) =>
        ((verts[tris[triOffset]] + verts[tris[triOffset + 1]] + verts[tris[triOffset + 2]]) / 3f).XZ();
}
