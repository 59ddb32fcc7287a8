using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A triangle list in patches, each with its box and the ways that its triangles face. What lies outside a view or turns its back on it
/// needn't go through the card, nor through the one thread that sets up triangles in a software driver. See <see cref="Mesh.SortPatches"/>.
/// </summary>
internal sealed class MeshPatches
{
    /// <summary>Triangles in a patch; the last one of a list may have fewer.</summary>
    public const int Size = 32;

    // From so many metres things are mostly seen. Two triangles as far apart are as different as two that face ways 60 degrees apart.
    private const float UsualDistance = 15f;

    private readonly Patch[] patches;

    public MeshPatches(Vector3[] positions, ReadOnlySpan<int> triangles)
    {
        patches = new Patch[(triangles.Length / 3 + Size - 1) / Size];
        for (int i = 0; i < patches.Length; i++)
        {
            int first = i * Size * 3;
            patches[i] = new Patch(positions, triangles[first..Math.Min(first + Size * 3, triangles.Length)]);
        }
    }

    public int Count => patches.Length;

    /// <summary>Puts triangles that are near each other and face much the same way next to each other, and their corners in the order of their use.</summary>
    public static void Sort(Mesh mesh)
    {
        var order = new List<int>(mesh.VertexCount);
        var places = new Dictionary<int, int>(mesh.VertexCount);
        for (int list = 0; list < mesh.TriangleListCount; list++)
        {
            int[] triangles = Sort(mesh.Positions, mesh.GetTriangles(list));
            for (int i = 0; i < triangles.Length; i++)
            {
                int corner = triangles[i];
                if (!places.TryGetValue(corner, out triangles[i]))
                {
                    places[corner] = triangles[i] = order.Count;
                    order.Add(corner);
                }
            }
            mesh.SetTriangles(list, triangles);
        }
        (mesh.Positions, mesh.Normals, mesh.Tangents) = (Taken(mesh.Positions), Taken(mesh.Normals), Taken(mesh.Tangents));
        (mesh.Colors, mesh.BoneWeights) = (Taken(mesh.Colors), Taken(mesh.BoneWeights));
        for (int set = 0; set < 4; set++) mesh.SetUvs(set, Taken(mesh.GetUvs(set)));

        T[] Taken<T>(T[] stream) => stream.Length == 0 ? stream : [.. order.Select(corner => stream[corner])];
    }

    private static int[] Sort(Vector3[] positions, int[] triangles)
    {
        int count = triangles.Length / 3;
        if (count <= Size) return (int[])triangles.Clone();
        var order = new int[count];
        var centres = new Vector3[count];
        var normals = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            var (a, b, c) = (positions[triangles[i * 3]], positions[triangles[i * 3 + 1]], positions[triangles[i * 3 + 2]]);
            (order[i], centres[i], normals[i]) = (i, (a + b + c) / (3f * UsualDistance), Vectors.Normalise(Vector3.Cross(b - a, c - a)));
        }
        Split(order, new float[count]);
        var sorted = new int[triangles.Length];
        for (int i = 0; i < count; i++) triangles.AsSpan(order[i] * 3, 3).CopyTo(sorted.AsSpan(i * 3));
        return sorted;

        // Halves them where they differ most, until each half is one patch.
        void Split(Span<int> part, Span<float> keys)
        {
            if (part.Length <= Size)
            {
                part.Sort(); // as they were made, neighbours share their corners
                return;
            }
            Vector3 place = Spread(part, centres), side = Spread(part, normals);
            var (values, widths) = MaxOf(place) >= MaxOf(side) ? (centres, place) : (normals, side);
            int axis = widths.X == MaxOf(widths) ? 0 : widths.Y == MaxOf(widths) ? 1 : 2;
            for (int i = 0; i < part.Length; i++) keys[i] = values[part[i]][axis];
            keys.Sort(part);
            int half = (part.Length + Size - 1) / Size / 2 * Size;
            Split(part[..half], keys[..half]);
            Split(part[half..], keys[half..]);
        }

        static float MaxOf(Vector3 v) => MathF.Max(v.X, MathF.Max(v.Y, v.Z));

        static Vector3 Spread(ReadOnlySpan<int> part, Vector3[] values)
        {
            Vector3 low = values[part[0]], high = low;
            foreach (int i in part) (low, high) = (Vector3.Min(low, values[i]), Vector3.Max(high, values[i]));
            return high - low;
        }
    }

    /// <summary>Finds the runs of patches that a view may see.</summary>
    /// <param name="hidesBacks">Whether triangles are seen from their solid side only.</param>
    /// <param name="sway">Metres that the shader may move corners, which then also turn.</param>
    /// <returns>How many runs there are, each with its first triangle and their count.</returns>
    public int Find(View view, in Matrix4x4 toWorld, bool hidesBacks, float sway, Span<(int First, int Count)> runs)
    {
        Span<Vector4> planes = stackalloc Vector4[View.PlaneCount];
        view.PlanesFor(toWorld, planes);
        hidesBacks &= Matrix4x4.Invert(toWorld, out var toLocal) && sway == 0f;
        Vector3 eye = view.IsOrthographic ? Vector3.TransformNormal(view.Forward, toLocal) : Vector3.Transform(view.Position, toLocal);
        int found = 0, end = -1;
        for (int i = 0; i < patches.Length; i++)
        {
            ref readonly Patch patch = ref patches[i];
            if (hidesBacks && patch.TurnsItsBack(eye, view.IsOrthographic) || !patch.IsWithin(planes, sway)) continue;
            if (i == end) runs[found - 1].Count += Size;
            else runs[found++] = (i * Size, Size);
            end = i + 1;
        }
        return found;
    }

    private readonly struct Patch
    {
        private readonly Vector3 centre, half;

        // All its triangles face away from whoever stands in a cone: its tip, the way into it, and the squared sine of half its angle.
        private readonly Vector3 tip, back;
        private readonly float squaredSine = 1f;

        public Patch(Vector3[] positions, ReadOnlySpan<int> triangles)
        {
            Vector3 low = positions[triangles[0]], high = low, sum = Vector3.Zero;
            for (int i = 0; i < triangles.Length; i += 3)
            {
                var (a, b, c) = (positions[triangles[i]], positions[triangles[i + 1]], positions[triangles[i + 2]]);
                low = Vector3.Min(Vector3.Min(low, a), Vector3.Min(b, c));
                high = Vector3.Max(Vector3.Max(high, a), Vector3.Max(b, c));
                sum += Vectors.Normalise(Vector3.Cross(b - a, c - a));
            }
            (centre, half, back) = ((low + high) * 0.5f, (high - low) * 0.5f, -Vectors.Normalise(sum));

            float least = 1f, depth = 0f;
            for (int i = 0; i < triangles.Length; i += 3)
            {
                var (a, b, c) = (positions[triangles[i]], positions[triangles[i + 1]], positions[triangles[i + 2]]);
                Vector3 normal = Vectors.Normalise(Vector3.Cross(b - a, c - a));
                if (normal == Vector3.Zero) continue;
                float along = -Vector3.Dot(normal, back);
                if (along < 0.1f) return; // they face all ways
                least = MathF.Min(least, along);
                depth = MathF.Max(depth, Vector3.Dot(centre - a, normal) / along);
            }
            tip = centre + back * depth;
            squaredSine = MathF.Min(1f - least * least + 0.0001f, 1f);
        }

        public bool TurnsItsBack(Vector3 eye, bool isDirection)
        {
            if (squaredSine >= 1f) return false;
            Vector3 way = isDirection ? -eye : eye - tip;
            float along = Vector3.Dot(way, back);
            return along > 0f && along * along > squaredSine * way.LengthSquared();
        }

        public bool IsWithin(ReadOnlySpan<Vector4> planes, float sway)
        {
            foreach (ref readonly Vector4 plane in planes)
            {
                var normal = new Vector3(plane.X, plane.Y, plane.Z);
                if (Vector3.Dot(normal, centre) + Vector3.Dot(Vector3.Abs(normal), half + new Vector3(sway)) + plane.W < 0f) return false;
            }
            return true;
        }
    }
}
