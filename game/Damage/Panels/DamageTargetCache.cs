using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Damage;

/// <summary>
/// All that denting a panel needs and that is too slow to work out in play. It is made with the content. Every panel in
/// the scene has its own, since damage and mud are written into its colours.
/// </summary>
public partial class DamageTargetCache
{
    // These come with the panel's template.
    [Stored]
    internal QuickLookUp lookup = new();

    [Stored]
    internal int totalTriangles,
        verticesLength;

    [Stored]
    internal float lowestPoint;

    [Stored]
    internal DamageSkeleton skeleton = new();

    [Stored]
    internal bool cacheGenerated;

    [Stored]
    internal TextAsset? byteStorage;

    // These lie packed in the byte storage until they are loaded.
    private Vector3[] vertices = [],
        normals = [];
    private Color32[] colors = [];
    private Vector2[] uvs = [],
        uv2s = [];
    private ushort[] trianglesShort = [];
    private bool[] inside = [];
    private List<float[]> deformCache = [];
    private ushort[][] vertexBufferTriangles = [];

    public bool IsLoaded { get; set; }

    /// <summary>Finds the nodes of the skeleton near a place.</summary>
    public QuickLookUp Lookup => lookup;

    public DamageSkeleton Skeleton => skeleton;
    public int VerticesLength => verticesLength;

    /// <summary>The number of corners in the triangle list, three for each triangle.</summary>
    public int TotalTriangles => totalTriangles;

    public float LowestPoint => lowestPoint;
    public Vector3[] Vertices => vertices;
    public Vector3[] Normals => normals;
    public Color32[] Colors => colors;
    public Vector2[] UVs => uvs;
    public Vector2[] UV2s => uv2s;
    public ushort[] TrianglesShort => trianglesShort;

    /// <summary>Whether a vertex faces the middle of the truck.</summary>
    public bool[] Inside => inside;

    /// <summary>For each upgrade stage of the chassis, how far each vertex may move.</summary>
    public List<float[]> DeformCache => deformCache;

    /// <summary>For each vertex, places in the triangle list: the triangles there give it its normal.</summary>
    public ushort[][] VertexBufferTriangles => vertexBufferTriangles;

    /// <summary>Unpacks the byte storage, once.</summary>
    public void Load()
    {
        if (IsLoaded)
            return;
        if (byteStorage == null)
            throw new InvalidOperationException(
                "The byte storage of a damage cache is absent: it was unloaded, or is missing from the panel's template."
            );
        var reader = new BytesReader(byteStorage.Bytes);
        vertices = reader.ReadArrayVector3UShort() ?? [];
        colors = reader.ReadArrayColor32() ?? [];
        normals = reader.ReadArrayVector3UShort() ?? [];
        uvs = reader.ReadArrayVector2UShort() ?? [];
        uv2s = reader.ReadArrayVector2UShort() ?? [];
        trianglesShort = reader.ReadArrayUInt16() ?? [];
        inside = reader.ReadArrayBool() ?? [];
        deformCache = (reader.ReadListArraySingle() ?? [])!;
        vertexBufferTriangles = (reader.ReadJaggedArrayUInt16() ?? [])!;
        IsLoaded = true;
        byteStorage = null;
    }

    /// <summary>Packs what <see cref="Load"/> reads.</summary>
    public byte[] Encode()
    {
        var writer = new BytesWriter();
        writer.WriteArrayVector3UShort(vertices);
        writer.WriteArrayColor32(colors);
        writer.WriteArrayVector3UShort(normals);
        writer.WriteArrayVector2UShort(uvs);
        writer.WriteArrayVector2UShort(uv2s);
        writer.WriteArrayUInt16(trianglesShort);
        writer.WriteArrayBool(inside);
        writer.WriteListArraySingle(deformCache!);
        writer.WriteJaggedArrayUInt16(vertexBufferTriangles);
        return writer.CopyBuffer();
    }
}
