using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// Leaves out the parts of a solid that can't be seen from anywhere: the end of a bar inside a tube, the foot of a lug
/// on its tyre.
/// </summary>
public static class HiddenFaces
{
    private const int RayCount = 64; // from each point of a triangle
    private const float Spacing = 0.04f; // metres between these points
    private const int MostSteps = 8; // along an edge

    private const float LeastShare = 0.01f; // of the rays that must get away; a crack as narrow as that is dark

    private static readonly Vector3[] directions = Spread();

    /// <returns>The mesh that is left. It has the bounds of the whole, by which the game measures parts.</returns>
    public static Mesh Without(Mesh mesh)
    {
        var solid = new RayTree(Array.ConvertAll(mesh.Triangles, vertex => mesh.Positions[vertex]));
        int[][] lists =
        [
            .. Enumerable.Range(0, mesh.TriangleListCount).Select(list => Seen(mesh, mesh.GetTriangles(list), solid)),
        ];
        int[] kept = [.. lists.SelectMany(list => list).Distinct().Order()];
        var rest = new Mesh(mesh.Name)
        {
            Positions = Array.ConvertAll(kept, vertex => mesh.Positions[vertex]),
            Normals = Array.ConvertAll(kept, vertex => mesh.Normals[vertex]),
            Tangents = Array.ConvertAll(kept, vertex => mesh.Tangents[vertex]),
            Uvs = Array.ConvertAll(kept, vertex => mesh.Uvs[vertex]),
            Colors = Array.ConvertAll(kept, vertex => mesh.Colors[vertex]),
            TriangleListCount = lists.Length,
            Bounds = mesh.Bounds,
        };
        for (int list = 0; list < lists.Length; list++)
            rest.SetTriangles(list, Array.ConvertAll(lists[list], vertex => Array.BinarySearch(kept, vertex)));
        return rest;
    }

    private static int[] Seen(Mesh mesh, int[] triangles, RayTree solid)
    {
        var isSeen = new bool[triangles.Length / 3];
        Parallel.For(0, isSeen.Length, i =>
            isSeen[i] = IsSeen(
                solid,
                mesh.Positions[triangles[i * 3]],
                mesh.Positions[triangles[i * 3 + 1]],
                mesh.Positions[triangles[i * 3 + 2]]
            )
        );
        return [.. triangles.Where((_, corner) => isSeen[corner / 3])];
    }

    private static bool IsSeen(RayTree solid, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a,
            ac = c - a,
            normal = Vectors.Normalise(Vector3.Cross(ab, ac));
        Vector3 side = Vectors.AnyPerpendicular(normal),
            up = Vector3.Cross(normal, side),
            middle = (a + b + c) / 3f;
        int steps = Math.Clamp(
            (int)(MathF.Max(MathF.Max(ab.Length(), ac.Length()), Vector3.Distance(b, c)) / Spacing),
            2,
            MostSteps
        );
        int rays = 0,
            free = 0;
        for (int along = 0; along <= steps; along++)
        for (int across = 0; across <= steps - along; across++)
        {
            // The very edge may lie inside a neighbour.
            Vector3 from = Vector3.Lerp(a + (ab * along + ac * across) / steps, middle, 0.04f) + normal * 0.0005f;
            foreach (Vector3 direction in directions)
            {
                float distance = float.PositiveInfinity;
                rays++;
                if (solid.Hit(from, side * direction.X + up * direction.Y + normal * direction.Z, ref distance) < 0)
                    free++;
            }
        }
        return free > rays * LeastShare;
    }

    /// <summary>
    /// Directions to all places above the ground, where z is up; the highest come first, since most rays that get away
    /// are among them.
    /// </summary>
    private static Vector3[] Spread()
    {
        var result = new Vector3[RayCount];
        for (int i = 0; i < RayCount; i++)
        {
            float height = 1f - (i + 0.5f) / RayCount,
                turn = i * 2.3999632f; // the golden angle
            float radius = MathF.Sqrt(1f - height * height);
            result[i] = new Vector3(MathF.Cos(turn) * radius, MathF.Sin(turn) * radius, height);
        }
        return result;
    }
}
