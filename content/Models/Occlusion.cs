using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.Content.Models;

/// <summary>
/// Works out how open each vertex is to the light around it, and keeps that in the alpha of its colour; the other
/// channels belong to mud, scratches and dents.
/// </summary>
public sealed class Occlusion
{
    private const int RayCount = 20; // at each corner of a triangle; a vertex has several
    private const float Reach = 1.1f; // what is further away shades too softly to be seen

    private static readonly Vector3[] directions = Spread();

    private readonly RayTree shades;

    /// <param name="shades">Everything that throws shade, with its place.</param>
    public Occlusion(IEnumerable<(Mesh Mesh, Matrix4x4 Place)> shades) =>
        this.shades = new RayTree([
            .. shades.SelectMany(shade =>
                shade.Mesh.Triangles.Select(vertex => Vector3.Transform(shade.Mesh.Positions[vertex], shade.Place))
            ),
        ]);

    public void Bake(Mesh mesh, Matrix4x4 place)
    {
        var positions = Array.ConvertAll(mesh.Positions, position => Vector3.Transform(position, place));
        var normals = Array.ConvertAll(mesh.Normals, normal =>
            Vectors.Normalise(Vector3.TransformNormal(normal, place))
        );
        int[] triangles = mesh.Triangles;
        var sums = new float[triangles.Length];
        Parallel.For(0, triangles.Length / 3, triangle =>
        {
            int first = triangle * 3;
            Vector3 middle =
                (positions[triangles[first]] + positions[triangles[first + 1]] + positions[triangles[first + 2]]) / 3f;
            for (int i = first; i < first + 3; i++)
            {
                // A step into the triangle: the end of a bar is often hidden in its neighbour, the rest of it isn't.
                Vector3 normal = normals[triangles[i]];
                sums[i] = Openness(Vector3.Lerp(positions[triangles[i]], middle, 0.3f) + normal * 0.004f, normal, i);
            }
        });

        var total = new float[positions.Length];
        var count = new int[positions.Length];
        for (int i = 0; i < triangles.Length; i++)
        {
            total[triangles[i]] += sums[i];
            count[triangles[i]]++;
        }
        mesh.Colors =
        [
            .. mesh.Colors.Select(
                (color, i) =>
                    color with
                    {
                        a = (byte)(count[i] == 0 ? 255 : Math.Clamp((int)(total[i] / count[i] * 255f), 8, 255)),
                    }
            ),
        ];
    }

    /// <param name="turn">
    /// Turns the bundle of rays, so that the corners at one vertex don't all look the same ways.
    /// </param>
    private float Openness(Vector3 from, Vector3 normal, int turn)
    {
        Vector3 side = Rotations.About(normal, turn * 137 % 360).Rotate(Vectors.AnyPerpendicular(normal)),
            up = Vector3.Cross(normal, side);
        float open = 0f;
        foreach (var direction in directions)
        {
            float distance = Reach;
            int hit = shades.Hit(from, side * direction.X + up * direction.Y + normal * direction.Z, ref distance);
            open += hit < 0 ? 1f : distance / Reach * 0.5f;
        }
        return open / directions.Length;
    }

    /// <summary>Directions round +z, denser where light counts more.</summary>
    private static Vector3[] Spread()
    {
        var result = new Vector3[RayCount];
        for (int i = 0; i < RayCount; i++)
        {
            float radius = MathF.Sqrt((i + 0.5f) / RayCount),
                turn = i * 2.3999632f; // the golden angle
            result[i] = new Vector3(
                MathF.Cos(turn) * radius,
                MathF.Sin(turn) * radius,
                MathF.Sqrt(1f - radius * radius)
            );
        }
        return result;
    }
}
