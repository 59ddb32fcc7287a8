using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Geometry: vertices in several streams, and one triangle list per material. The solid side of a triangle is the one
/// from which its corners run clockwise. Arrays handed in are kept, not copied; hand one in again after changing it.
/// </summary>
public sealed partial class Mesh : EngineObject
{
    private readonly int[] versions = new int[(int)MeshStream.Count];

    public Mesh(string name = "") => (Name, streams) = (name, new Streams());

    /// <summary>A mesh that is read when it is first drawn, or when somebody asks for its streams.</summary>
    internal Mesh(string name, Bounds bounds, int vertexCount, Func<Mesh> readAgain)
    {
        Name = name;
        Bounds = bounds;
        vertexCountAway = vertexCount;
        ReadAgain = readAgain;
        for (var stream = MeshStream.Positions; stream < MeshStream.Count; stream++)
            Touch(stream);
    }

    public int VertexCount => streams?.Positions.Length ?? vertexCountAway;

    public Vector3[] Positions
    {
        get => ToGive.Positions;
        set => Set(ref ToGive.Positions, value, MeshStream.Positions);
    }

    /// <summary>Empty, or one for each position; so are all other streams.</summary>
    public Vector3[] Normals
    {
        get => ToGive.Normals;
        set => Set(ref ToGive.Normals, value, MeshStream.Normals);
    }

    /// <summary>The direction in which u rises; w is -1 where the texture is mirrored.</summary>
    public Vector4[] Tangents
    {
        get => ToGive.Tangents;
        set => Set(ref ToGive.Tangents, value, MeshStream.Tangents);
    }

    public Color32[] Colors
    {
        get => ToGive.Colors;
        set => Set(ref ToGive.Colors, value, MeshStream.Colors);
    }
    public BoneWeight[] BoneWeights
    {
        get => ToGive.BoneWeights;
        set => Set(ref ToGive.BoneWeights, value, MeshStream.BoneWeights);
    }
    public Vector2[] Uvs
    {
        get => GetUvs(0);
        set => SetUvs(0, value);
    }

    /// <summary>The triangles of all lists, one after another.</summary>
    public int[] Triangles
    {
        get => ToGive.Triangles is [var only] ? only : Data.Triangles.SelectMany(list => list).ToArray();
        set
        {
            ToGive.Triangles.Clear();
            Data.Triangles.Add(value);
            TouchTriangles();
        }
    }

    /// <summary>One list for each material of the renderer.</summary>
    public int TriangleListCount
    {
        get => streams is null && listCountAway > 0 ? listCountAway : Data.Triangles.Count;
        set
        {
            var lists = ToGive.Triangles;
            if (value == lists.Count)
                return;
            while (lists.Count > value)
                lists.RemoveAt(lists.Count - 1);
            while (lists.Count < value)
                lists.Add([]);
            TouchTriangles();
        }
    }

    /// <summary>The box around all positions. Call <see cref="RecalculateBounds"/> after moving vertices.</summary>
    public Bounds Bounds { get; set; }

    /// <summary>Meshes that change often are kept where the graphics card takes new data fastest.</summary>
    public bool IsDynamic { get; set; }

    /// <summary>Increases with every change of any stream.</summary>
    internal int ChangeCount { get; private set; }

    public Vector2[] GetUvs(int set) => ToGive.Uvs[set];

    public void SetUvs(int set, Vector2[] values) => Set(ref ToGive.Uvs[set], values, MeshStream.Uvs0 + set);

    public int[] GetTriangles(int list) => ToGive.Triangles[list];

    public void SetTriangles(int list, int[] triangles)
    {
        ToGive.Triangles[list] = triangles;
        TouchTriangles();
    }

    /// <summary>
    /// The triangles that cast the mesh's shadow at the lowest quality; null for all of them, as after any change to
    /// them.
    /// </summary>
    public ShadowForm? ShadowForm
    {
        get => ToLookAt.ShadowForm;
        set => ToGive.ShadowForm = value;
    }

    public Mesh Clone()
    {
        Streams own = ToGive; // what is copied once will be copied again
        var copy = new Mesh(Name)
        {
            Positions = (Vector3[])own.Positions.Clone(),
            Normals = (Vector3[])own.Normals.Clone(),
            Tangents = (Vector4[])own.Tangents.Clone(),
            Colors = (Color32[])own.Colors.Clone(),
            BoneWeights = (BoneWeight[])own.BoneWeights.Clone(),
            TriangleListCount = own.Triangles.Count,
            Bounds = Bounds,
            IsDynamic = IsDynamic,
        };
        for (int set = 0; set < own.Uvs.Length; set++)
            copy.SetUvs(set, (Vector2[])own.Uvs[set].Clone());
        for (int list = 0; list < own.Triangles.Count; list++)
            copy.SetTriangles(list, (int[])own.Triangles[list].Clone());
        copy.ShadowForm = own.ShadowForm;
        return copy;
    }

    internal int VersionOf(MeshStream stream) => versions[(int)stream];

    private void Set<T>(ref T[] stream, T[] value, MeshStream which)
    {
        if (which == MeshStream.Positions && value.Length != VertexCount && Bounds == default)
        {
            stream = value;
            RecalculateBounds();
        }
        stream = value;
        Touch(which);
    }

    private void TouchTriangles()
    {
        Data.ShadowForm = null;
        Touch(MeshStream.Triangles);
    }

    private void Touch(MeshStream stream)
    {
        versions[(int)stream]++;
        ChangeCount++;
    }

    private sealed class Streams
    {
        public Vector3[] Positions = [],
            Normals = [];
        public Vector4[] Tangents = [];
        public Color32[] Colors = [];
        public BoneWeight[] BoneWeights = [];
        public readonly Vector2[][] Uvs =
        [
            [],
            [],
            [],
            [],
        ];
        public readonly List<int[]> Triangles =
        [
            [],
        ];
        public ShadowForm? ShadowForm;

        public ShadowForm Shadow => ShadowForm ??= ShadowForm.Whole(Positions.Length, [.. Triangles]);
    }
}
