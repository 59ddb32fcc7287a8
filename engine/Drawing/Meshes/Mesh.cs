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
    private Vector3[] positions = [], normals = [];
    private Vector4[] tangents = [];
    private Color32[] colors = [];
    private BoneWeight[] boneWeights = [];
    private readonly Vector2[][] uvs = [[], [], [], []];
    private readonly List<int[]> triangleLists = [[]];
    private readonly int[] versions = new int[(int)MeshStream.Count];
    private MeshBuffers? buffers;

    public Mesh(string name = "") => Name = name;

    public int VertexCount => positions.Length;

    public Vector3[] Positions { get => positions; set => Set(ref positions, value, MeshStream.Positions); }

    /// <summary>Empty, or one for each position; so are all other streams.</summary>
    public Vector3[] Normals { get => normals; set => Set(ref normals, value, MeshStream.Normals); }

    /// <summary>The direction in which u rises; w is -1 where the texture is mirrored.</summary>
    public Vector4[] Tangents { get => tangents; set => Set(ref tangents, value, MeshStream.Tangents); }

    public Color32[] Colors { get => colors; set => Set(ref colors, value, MeshStream.Colors); }
    public BoneWeight[] BoneWeights { get => boneWeights; set => Set(ref boneWeights, value, MeshStream.BoneWeights); }
    public Vector2[] Uvs { get => uvs[0]; set => SetUvs(0, value); }

    /// <summary>The triangles of all lists, one after another.</summary>
    public int[] Triangles
    {
        get => triangleLists.Count == 1 ? triangleLists[0] : triangleLists.SelectMany(list => list).ToArray();
        set
        {
            triangleLists.Clear();
            triangleLists.Add(value);
            Touch(MeshStream.Triangles);
        }
    }

    /// <summary>One list for each material of the renderer.</summary>
    public int TriangleListCount
    {
        get => triangleLists.Count;
        set
        {
            while (triangleLists.Count > value) triangleLists.RemoveAt(triangleLists.Count - 1);
            while (triangleLists.Count < value) triangleLists.Add([]);
            Touch(MeshStream.Triangles);
        }
    }

    /// <summary>The box around all positions. Call <see cref="RecalculateBounds"/> after moving vertices.</summary>
    public Bounds Bounds { get; set; }

    /// <summary>Meshes that change often are kept where the graphics card takes new data fastest.</summary>
    public bool IsDynamic { get; set; }

    /// <summary>
    /// Only the patches that a view may see are drawn: for large things that stand still, whose triangles <see cref="SortPatches"/> has sorted.
    /// </summary>
    public bool IsInPatches { get; set; }

    public Vector2[] GetUvs(int set) => uvs[set];

    public void SetUvs(int set, Vector2[] values) => Set(ref uvs[set], values, MeshStream.Uvs0 + set);

    public int[] GetTriangles(int list) => triangleLists[list];

    public void SetTriangles(int list, int[] triangles)
    {
        triangleLists[list] = triangles;
        Touch(MeshStream.Triangles);
    }

    public void RecalculateBounds() => Bounds = Bounds.Around(positions);

    /// <summary>Sorts triangles by where they are and which way they face, so that a view can leave out many at once. Corners get new numbers.</summary>
    public void SortPatches() => MeshPatches.Sort(this);

    /// <summary>Smooth normals, weighted by triangle size. Vertices must be doubled where an edge is to look sharp.</summary>
    public void RecalculateNormals()
    {
        var sums = new Vector3[positions.Length];
        foreach (int[] triangles in triangleLists)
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
        Vector2[] uv = uvs[0];
        if (uv.Length != positions.Length || normals.Length != positions.Length)
            throw new InvalidOperationException($"Mesh \"{Name}\" needs normals and texture coordinates before tangents.");
        var along = new Vector3[positions.Length];
        var across = new Vector3[positions.Length];
        foreach (int[] triangles in triangleLists)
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
        var copy = new Mesh(Name)
        {
            Positions = (Vector3[])positions.Clone(),
            Normals = (Vector3[])normals.Clone(),
            Tangents = (Vector4[])tangents.Clone(),
            Colors = (Color32[])colors.Clone(),
            BoneWeights = (BoneWeight[])boneWeights.Clone(),
            TriangleListCount = triangleLists.Count,
            Bounds = Bounds,
            IsDynamic = IsDynamic,
        };
        for (int set = 0; set < uvs.Length; set++) copy.SetUvs(set, (Vector2[])uvs[set].Clone());
        for (int list = 0; list < triangleLists.Count; list++) copy.SetTriangles(list, (int[])triangleLists[list].Clone());
        return copy;
    }

    /// <summary>Joins meshes, each moved by its matrix; mirrored ones are turned right side out again.</summary>
    /// <param name="intoOneList">False keeps one triangle list for each list of each source.</param>
    public static Mesh Combine(IReadOnlyList<(Mesh Mesh, Matrix4x4 Matrix)> sources, bool intoOneList = true)
    {
        int total = sources.Sum(source => source.Mesh.VertexCount);
        var result = new Mesh { positions = new Vector3[total] };
        if (sources.Any(s => s.Mesh.normals.Length > 0)) result.normals = new Vector3[total];
        if (sources.Any(s => s.Mesh.tangents.Length > 0)) result.tangents = new Vector4[total];
        if (sources.Any(s => s.Mesh.colors.Length > 0)) result.colors = new Color32[total];
        for (int set = 0; set < 4; set++)
            if (sources.Any(s => s.Mesh.uvs[set].Length > 0)) result.uvs[set] = new Vector2[total];

        var lists = new List<int[]>();
        int first = 0;
        foreach (var (mesh, matrix) in sources)
        {
            bool isMirrored = matrix.GetDeterminant() < 0f;
            if (!Matrix4x4.Invert(matrix, out var inverse)) inverse = Matrix4x4.Identity;
            var forNormals = Matrix4x4.Transpose(inverse);
            for (int i = 0; i < mesh.positions.Length; i++)
            {
                result.positions[first + i] = Vector3.Transform(mesh.positions[i], matrix);
                if (mesh.normals.Length > 0)
                    result.normals[first + i] = Vectors.Normalise(Vector3.TransformNormal(mesh.normals[i], forNormals));
                if (mesh.tangents.Length > 0)
                {
                    Vector4 t = mesh.tangents[i];
                    Vector3 turned = Vectors.Normalise(Vector3.TransformNormal(new Vector3(t.X, t.Y, t.Z), matrix));
                    result.tangents[first + i] = new Vector4(turned, isMirrored ? -t.W : t.W);
                }
                if (result.colors.Length > 0) result.colors[first + i] = mesh.colors.Length > 0 ? mesh.colors[i] : new Color32(255, 255, 255);
            }
            for (int set = 0; set < 4; set++)
                if (mesh.uvs[set].Length > 0) mesh.uvs[set].CopyTo(result.uvs[set], first);
            foreach (int[] triangles in mesh.triangleLists)
            {
                var moved = new int[triangles.Length];
                for (int i = 0; i < triangles.Length; i += 3)
                {
                    moved[i] = triangles[i] + first;
                    moved[i + 1] = triangles[isMirrored ? i + 2 : i + 1] + first;
                    moved[i + 2] = triangles[isMirrored ? i + 1 : i + 2] + first;
                }
                lists.Add(moved);
            }
            first += mesh.VertexCount;
        }

        result.triangleLists.Clear();
        if (intoOneList) result.triangleLists.Add(lists.SelectMany(list => list).ToArray());
        else result.triangleLists.AddRange(lists);
        for (var stream = MeshStream.Positions; stream < MeshStream.Count; stream++) result.Touch(stream);
        result.RecalculateBounds();
        return result;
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

    private void Set<T>(ref T[] stream, T[] value, MeshStream which)
    {
        if (which == MeshStream.Positions && value.Length != positions.Length && Bounds == default)
        {
            stream = value;
            RecalculateBounds();
        }
        stream = value;
        Touch(which);
    }

    private void Touch(MeshStream stream)
    {
        versions[(int)stream]++;
        ChangeCount++;
    }
}
