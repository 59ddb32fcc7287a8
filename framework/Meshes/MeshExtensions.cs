using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static partial class MeshExtensions
{
    /// <summary>The box around all meshes in their own coordinates; a zero box when there are none.</summary>
    public static Bounds GetBounds(this IEnumerable<Mesh?>? meshes) =>
        (meshes ?? []).Where(mesh => mesh.Exists()).Select(mesh => mesh!.Bounds).Encapsulate();

    /// <summary>
    /// One triangle list as a mesh of its own, with only the vertices it uses; null when there is no such list.
    /// </summary>
    public static Mesh? GetSubmesh(this Mesh mesh, int subMeshIndex, string name = "") =>
        mesh.GetSubmesh(subMeshIndex, out _, name);

    /// <param name="originalIndicies">For each new vertex, the old one it came from.</param>
    public static Mesh? GetSubmesh(this Mesh mesh, int subMeshIndex, out int[] originalIndicies, string name = "")
    {
        originalIndicies = [];
        if (subMeshIndex < 0 || subMeshIndex >= mesh.TriangleListCount)
            return null;
        int[] old = mesh.GetTriangles(subMeshIndex),
            triangles = new int[old.Length];
        var source = new Vertices(mesh);
        var target = new Vertices();
        var moved = new Dictionary<int, int>();
        for (int i = 0; i < old.Length; i++)
            triangles[i] = moved.GetValueOrInsert(old[i], () => target.Add(source, old[i]));

        var result = new Mesh(string.IsNullOrEmpty(name) ? mesh.Name : name);
        target.AssignTo(result);
        result.Triangles = triangles;
        if (result.Colors.Length == 0)
            result.Colors = new Color32[result.VertexCount];
        originalIndicies = moved.Keys.ToArray(); // in the order of their first use
        return result;
    }

    /// <summary>
    /// Joins vertices that lie (almost) on one point. The mesh must have colours, normals and first texture
    /// coordinates.
    /// </summary>
    /// <param name="threshold">The square of the distance below which two vertices become one.</param>
    /// <param name="bucketStep">
    /// The size of the cells within which they are compared; neighbours across a border stay apart.
    /// </param>
    public static void AutoWeld(this Mesh mesh, float threshold, float bucketStep)
    {
        Vector3 min = mesh.Positions.Length == 0 ? default : mesh.Positions.Aggregate(Vector3.Min);
        int uvSets = 1;
        while (uvSets < 4 && mesh.GetUvs(uvSets).Length > 0)
            uvSets++;

        var kept = new List<int>(); // the old index of each vertex that stays
        var replacements = new int[mesh.VertexCount];
        var cells = new Dictionary<(int, int, int), List<int>>();
        for (int i = 0; i < replacements.Length; i++)
        {
            Vector3 position = mesh.Positions[i],
                cell = (position - min) / bucketStep;
            var inCell = cells.GetValueOrInsert(
                (Numbers.FloorToInt(cell.X), Numbers.FloorToInt(cell.Y), Numbers.FloorToInt(cell.Z)),
                () => []
            );
            int near = inCell.FindIndex(other =>
                Vector3.DistanceSquared(mesh.Positions[kept[other]], position) < threshold
            );
            if (near >= 0)
            {
                replacements[i] = inCell[near];
                continue;
            }
            replacements[i] = kept.Count;
            inCell.Add(kept.Count);
            kept.Add(i);
        }

        for (int list = 0; list < mesh.TriangleListCount; list++)
            mesh.SetTriangles(list, Array.ConvertAll(mesh.GetTriangles(list), index => replacements[index]));
        mesh.Colors = Keep(mesh.Colors);
        mesh.Normals = Keep(mesh.Normals);
        for (int set = 0; set < 4; set++)
            mesh.SetUvs(set, set < uvSets ? Keep(mesh.GetUvs(set)) : []);
        mesh.BoneWeights = [];
        mesh.Positions = Keep(mesh.Positions);
        mesh.RecalculateBounds();
        mesh.RecalculateTangents();

        T[] Keep<T>(T[] stream) => kept.Select(index => stream[index]).ToArray();
    }

    public static Vector2[] GetUVs(this Mesh mesh, int channel) => mesh.GetUvs(CheckedChannel(channel));

    public static void SetUVs(this Mesh mesh, int channel, Vector2[] uvs) => mesh.SetUvs(CheckedChannel(channel), uvs);

    /// <summary>The box around the texture coordinates; z is 0.</summary>
    public static Bounds GetUVBounds(this Mesh mesh, int channel)
    {
        Vector2[] uvs = mesh.GetUVs(channel);
        return Bounds.FromMinMax(uvs.Aggregate(Vector2.Min).MapXY(), uvs.Aggregate(Vector2.Max).MapXY());
    }

    private static int CheckedChannel(int channel) =>
        channel is >= 0 and <= 3 ? channel : throw new Exception($"Invalid UV channel: {channel}");
}
