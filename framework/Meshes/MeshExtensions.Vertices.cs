/*
 * Holds a mesh's vertex data as one list per kind, so that a new mesh can be built vertex by
 * vertex. GetSubmesh loads a source set from the mesh, adds each vertex it needs to an empty set,
 * and then assigns that set to the new mesh. One index means the same vertex in every list that
 * has elements, so those lists must stay equally long.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static partial class MeshExtensions
{
    /// <summary>
    /// The vertices of a mesh as lists that can grow. A list that the mesh doesn't have is null or empty.
    /// </summary>
    public class Vertices
    {
        public List<Vector3>? verts,
            normals;
        public List<Vector2>? uv1,
            uv2,
            uv3,
            uv4;
        public List<Vector4>? tangents;
        public List<Color32>? colors;
        public List<BoneWeight>? boneWeights;

        /// <summary>
        /// The other lists stay null until Copy first has an element for them, so data that the
        /// source lacks is never assigned.
        /// </summary>
        public Vertices() => verts = [];

        public Vertices(Mesh mesh)
        {
            verts = CreateList(mesh.Positions);
            uv1 = CreateList(mesh.GetUvs(0));
            uv2 = CreateList(mesh.GetUvs(1));
            uv3 = CreateList(mesh.GetUvs(2));
            uv4 = CreateList(mesh.GetUvs(3));
            normals = CreateList(mesh.Normals);
            tangents = CreateList(mesh.Tangents);
            colors = CreateList(mesh.Colors);
            boneWeights = CreateList(mesh.BoneWeights);
        }

        /// <summary>
        /// Copies the elements, so that growing the list leaves the array alone. Null stays null,
        /// and an empty array gives an empty list.
        /// </summary>
        public static List<T>? CreateList<T>(T[]? array) => array is null ? null : [.. array];

        /// <summary>Appends one element of the source, if it has any.</summary>
        public static void Copy<T>(ref List<T>? dest, List<T>? source, int index)
        {
            // The list may be created here, which is why it comes in by reference.
            if (source is { Count: > 0 })
                (dest ??= []).Add(source[index]);
        }

        /// <summary>Appends one vertex of another set and returns its index here.</summary>
        public int Add(Vertices other, int index)
        {
            // Must be read before the position is appended: with 5 vertices here, the new one gets
            // index 5.
            int added = verts!.Count;
            Copy(ref verts, other.verts, index);
            Copy(ref uv1, other.uv1, index);
            Copy(ref uv2, other.uv2, index);
            Copy(ref uv3, other.uv3, index);
            Copy(ref uv4, other.uv4, index);
            Copy(ref normals, other.normals, index);
            Copy(ref tangents, other.tangents, index);
            Copy(ref colors, other.colors, index);
            Copy(ref boneWeights, other.boneWeights, index);
            return added;
        }

        public void AssignTo(Mesh mesh)
        {
            // Null lists are skipped, while empty ones are still assigned. Triangles aren't
            // touched; GetSubmesh sets them afterwards, from the indices that Add returned.
            mesh.Positions = verts!.ToArray();
            if (uv1 is not null)
                mesh.SetUvs(0, uv1.ToArray());
            if (uv2 is not null)
                mesh.SetUvs(1, uv2.ToArray());
            if (uv3 is not null)
                mesh.SetUvs(2, uv3.ToArray());
            if (uv4 is not null)
                mesh.SetUvs(3, uv4.ToArray());
            if (normals is not null)
                mesh.Normals = normals.ToArray();
            if (tangents is not null)
                mesh.Tangents = tangents.ToArray();
            if (colors is not null)
                mesh.Colors = colors.ToArray();
            if (boneWeights is not null)
                mesh.BoneWeights = boneWeights.ToArray();
        }
    }
}
