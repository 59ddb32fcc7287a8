using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Geometry: vertices in several streams, and one triangle list per material. The solid side of a triangle is the one from
/// which its corners run clockwise. Arrays handed in are kept, not copied; hand one in again after changing it.
/// </summary>
public sealed class Mesh : EngineObject
{
    private readonly int[] versions = new int[(int)MeshStream.Count];
    private Streams? streams; // none while they are only on the graphics card, or in their file
    private (Vector3[] Positions, ShadowForm Form)? shadow; // what is left of them then
    private int vertexCountAway, listCountAway;
    private MeshBuffers? buffers;

    public Mesh(string name = "") => (Name, streams) = (name, new Streams());

    /// <summary>A mesh that is read when it is first drawn, or when somebody asks for its streams.</summary>
    internal Mesh(string name, Bounds bounds, int vertexCount, Func<Mesh> readAgain)
    {
        (Name, Bounds, vertexCountAway, ReadAgain) = (name, bounds, vertexCount, readAgain);
        for (var stream = MeshStream.Positions; stream < MeshStream.Count; stream++) Touch(stream);
    }

    public int VertexCount => streams?.Positions.Length ?? vertexCountAway;

    public Vector3[] Positions { get => ToGive.Positions; set => Set(ref ToGive.Positions, value, MeshStream.Positions); }

    /// <summary>Empty, or one for each position; so are all other streams.</summary>
    public Vector3[] Normals { get => ToGive.Normals; set => Set(ref ToGive.Normals, value, MeshStream.Normals); }

    /// <summary>The direction in which u rises; w is -1 where the texture is mirrored.</summary>
    public Vector4[] Tangents { get => ToGive.Tangents; set => Set(ref ToGive.Tangents, value, MeshStream.Tangents); }

    public Color32[] Colors { get => ToGive.Colors; set => Set(ref ToGive.Colors, value, MeshStream.Colors); }
    public BoneWeight[] BoneWeights { get => ToGive.BoneWeights; set => Set(ref ToGive.BoneWeights, value, MeshStream.BoneWeights); }
    public Vector2[] Uvs { get => GetUvs(0); set => SetUvs(0, value); }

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
            if (value == lists.Count) return;
            while (lists.Count > value) lists.RemoveAt(lists.Count - 1);
            while (lists.Count < value) lists.Add([]);
            TouchTriangles();
        }
    }

    /// <summary>The box around all positions. Call <see cref="RecalculateBounds"/> after moving vertices.</summary>
    public Bounds Bounds { get; set; }

    /// <summary>Meshes that change often are kept where the graphics card takes new data fastest.</summary>
    public bool IsDynamic { get; set; }

    public Vector2[] GetUvs(int set) => ToGive.Uvs[set];

    public void SetUvs(int set, Vector2[] values) => Set(ref ToGive.Uvs[set], values, MeshStream.Uvs0 + set);

    public int[] GetTriangles(int list) => ToGive.Triangles[list];

    public void SetTriangles(int list, int[] triangles)
    {
        ToGive.Triangles[list] = triangles;
        TouchTriangles();
    }

    /// <summary>What throws its shadow on plain settings; null for all its triangles, as after any change of them.</summary>
    public ShadowForm? ShadowForm { get => ToLookAt.ShadowForm; set => ToGive.ShadowForm = value; }

    public void RecalculateBounds() => Bounds = Bounds.Around(Data.Positions);

    /// <summary>Smooth normals, weighted by triangle size. Vertices must be doubled where an edge is to look sharp.</summary>
    public void RecalculateNormals()
    {
        Vector3[] positions = Data.Positions;
        var sums = new Vector3[positions.Length];
        foreach (int[] triangles in Data.Triangles)
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                int a = triangles[i], b = triangles[i + 1], c = triangles[i + 2];
                Vector3 normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
                sums[a] += normal;
                sums[b] += normal;
                sums[c] += normal;
            }
        for (int i = 0; i < sums.Length; i++) sums[i] = Vectors.Normalise(sums[i]);
        Normals = sums;
    }

    /// <summary>From positions, normals and the first texture coordinates.</summary>
    public void RecalculateTangents()
    {
        var (positions, normals, uv) = (Data.Positions, Data.Normals, Data.Uvs[0]);
        if (uv.Length != positions.Length || normals.Length != positions.Length)
            throw new InvalidOperationException($"Mesh \"{Name}\" needs normals and texture coordinates before tangents.");
        var along = new Vector3[positions.Length];
        var across = new Vector3[positions.Length];
        foreach (int[] triangles in Data.Triangles)
            for (int i = 0; i + 2 < triangles.Length; i += 3)
            {
                int a = triangles[i], b = triangles[i + 1], c = triangles[i + 2];
                Vector3 p1 = positions[b] - positions[a], p2 = positions[c] - positions[a];
                Vector2 t1 = uv[b] - uv[a], t2 = uv[c] - uv[a];
                float area = t1.X * t2.Y - t2.X * t1.Y;
                if (MathF.Abs(area) < 1e-12f) continue;
                Vector3 u = (p1 * t2.Y - p2 * t1.Y) / area, v = (p2 * t1.X - p1 * t2.X) / area;
                along[a] += u;
                along[b] += u;
                along[c] += u;
                across[a] += v;
                across[b] += v;
                across[c] += v;
            }
        var result = new Vector4[positions.Length];
        for (int i = 0; i < result.Length; i++)
        {
            Vector3 tangent = Vectors.Normalise(along[i] - normals[i] * Vector3.Dot(normals[i], along[i]));
            if (tangent == Vector3.Zero) tangent = Vectors.AnyPerpendicular(normals[i]);
            result[i] = new Vector4(tangent, Vector3.Dot(Vector3.Cross(normals[i], tangent), across[i]) < 0f ? -1f : 1f);
        }
        Tangents = result;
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
        for (int set = 0; set < own.Uvs.Length; set++) copy.SetUvs(set, (Vector2[])own.Uvs[set].Clone());
        for (int list = 0; list < own.Triangles.Count; list++) copy.SetTriangles(list, (int[])own.Triangles[list].Clone());
        copy.ShadowForm = own.ShadowForm;
        return copy;
    }

    /// <summary>Joins meshes, each moved by its matrix; mirrored ones are turned right side out again.</summary>
    /// <param name="intoOneList">False keeps one triangle list for each list of each source.</param>
    public static Mesh Combine(IReadOnlyList<(Mesh Mesh, Matrix4x4 Matrix)> sources, bool intoOneList = true)
    {
        Streams[] streams = [.. sources.Select(source => source.Mesh.ToLookAt)];
        int total = streams.Sum(s => s.Positions.Length);
        var result = new Mesh();
        Streams into = result.Data;
        into.Positions = new Vector3[total];
        if (streams.Any(s => s.Normals.Length > 0)) into.Normals = new Vector3[total];
        if (streams.Any(s => s.Tangents.Length > 0)) into.Tangents = new Vector4[total];
        if (streams.Any(s => s.Colors.Length > 0)) into.Colors = new Color32[total];
        for (int set = 0; set < 4; set++)
            if (streams.Any(s => s.Uvs[set].Length > 0)) into.Uvs[set] = new Vector2[total];

        List<int[]> lists = [], shadowLists = [];
        var corners = new List<int>();
        int first = 0;
        for (int source = 0; source < streams.Length; source++)
        {
            Streams own = streams[source];
            Matrix4x4 matrix = sources[source].Matrix;
            bool isMirrored = matrix.GetDeterminant() < 0f;
            if (!Matrix4x4.Invert(matrix, out var inverse)) inverse = Matrix4x4.Identity;
            var forNormals = Matrix4x4.Transpose(inverse);
            for (int i = 0; i < own.Positions.Length; i++)
            {
                into.Positions[first + i] = Vector3.Transform(own.Positions[i], matrix);
                if (own.Normals.Length > 0)
                    into.Normals[first + i] = Vectors.Normalise(Vector3.TransformNormal(own.Normals[i], forNormals));
                if (own.Tangents.Length > 0)
                {
                    Vector4 t = own.Tangents[i];
                    Vector3 turned = Vectors.Normalise(Vector3.TransformNormal(new Vector3(t.X, t.Y, t.Z), matrix));
                    into.Tangents[first + i] = new Vector4(turned, isMirrored ? -t.W : t.W);
                }
                if (into.Colors.Length > 0) into.Colors[first + i] = own.Colors.Length > 0 ? own.Colors[i] : new Color32(255, 255, 255);
            }
            for (int set = 0; set < 4; set++)
                if (own.Uvs[set].Length > 0) own.Uvs[set].CopyTo(into.Uvs[set], first);
            foreach (int[] triangles in own.Triangles) lists.Add(Moved(triangles, first, isMirrored));
            foreach (int[] triangles in own.Shadow.Triangles) shadowLists.Add(Moved(triangles, corners.Count, isMirrored));
            foreach (int corner in own.Shadow.Corners) corners.Add(corner + first);
            first += own.Positions.Length;
        }

        into.Triangles.Clear();
        if (intoOneList) into.Triangles.Add(lists.SelectMany(list => list).ToArray());
        else into.Triangles.AddRange(lists);
        into.ShadowForm = new ShadowForm([.. corners], intoOneList ? [[.. shadowLists.SelectMany(list => list)]] : [.. shadowLists]);
        for (var stream = MeshStream.Positions; stream < MeshStream.Count; stream++) result.Touch(stream);
        result.RecalculateBounds();
        return result;
    }

    private static int[] Moved(int[] triangles, int first, bool isMirrored)
    {
        var moved = new int[triangles.Length];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            moved[i] = triangles[i] + first;
            moved[i + 1] = triangles[isMirrored ? i + 2 : i + 1] + first;
            moved[i + 2] = triangles[isMirrored ? i + 1 : i + 2] + first;
        }
        return moved;
    }

    /// <summary>Where the streams can be had anew. With it they are let go once they are on the card.</summary>
    internal Func<Mesh>? ReadAgain { get; set; }

    /// <summary>Whether its shadow form stays in memory for plain settings.</summary>
    internal bool ThrowsShadows { get; set; }

    /// <summary>Its shadow form with the positions that this refers to, also where everything else is on the card alone.</summary>
    internal (Vector3[] Positions, ShadowForm Form) Shadow
    {
        get
        {
            // It will soon be seen as well. Sent now, it is read only once.
            if (streams is null && shadow is null) Buffers.Bind(this);
            return streams is { } own ? (own.Positions, own.Shadow) : shadow ??= ReadAgain!().ShadowAlone;
        }
    }

    /// <summary>The card has all streams now.</summary>
    /// <param name="readAgain">As it was before they were asked for.</param>
    internal void LetGo(Func<Mesh>? readAgain)
    {
        if (readAgain is null) return;
        (vertexCountAway, listCountAway) = (VertexCount, TriangleListCount);
        shadow = ThrowsShadows && Quality.Step == 0 ? ShadowAlone : null;
        (streams, ReadAgain) = (null, readAgain);
    }

    /// <summary>Takes it off the card if it could be had anew and has not been drawn since that frame.</summary>
    internal void LeaveCard(int frame)
    {
        if (streams is not null || buffers is null || buffers.DrawnInFrame >= frame) return;
        buffers.Dispose();
        buffers = null;
    }

    /// <summary>Rises with every change of any stream.</summary>
    internal int ChangeCount { get; private set; }

    /// <summary>The mesh on the graphics card, made when it is first drawn.</summary>
    internal MeshBuffers Buffers
    {
        get
        {
            if (buffers is null || buffers.Generation != GraphicsDevice.Generation) buffers = new MeshBuffers();
            return buffers;
        }
    }

    private protected override void WhenRemoved() => buffers?.Dispose();

    internal int VersionOf(MeshStream stream) => versions[(int)stream];

    private Streams Data => streams ??= ReadAgain!().Data;

    private Streams ToLookAt => streams ?? ReadAgain!().Data;

    // Whoever is given a stream may change it, or ask again.
    private Streams ToGive
    {
        get
        {
            var given = Data;
            ReadAgain = null;
            return given;
        }
    }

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

    private (Vector3[] Positions, ShadowForm Form) ShadowAlone => Data.Shadow.Without(Data.Positions);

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
        public Vector3[] Positions = [], Normals = [];
        public Vector4[] Tangents = [];
        public Color32[] Colors = [];
        public BoneWeight[] BoneWeights = [];
        public readonly Vector2[][] Uvs = [[], [], [], []];
        public readonly List<int[]> Triangles = [[]];
        public ShadowForm? ShadowForm;

        public ShadowForm Shadow => ShadowForm ??= ShadowForm.Whole(Positions.Length, [.. Triangles]);
    }
}
