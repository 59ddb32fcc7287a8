/*
 * Builds five simple meshes in code, each on the first read of its property and then kept in a
 * static field, so that later reads return the same object. The makers fill positions, normals,
 * texture coordinates and triangle indices, and pass the mesh through Finish for its bounds and
 * tangents. Corners are listed so that Cross(b - a, c - a) points to the visible side, which is
 * how MeshPatches tells the way a triangle faces; reversing an order turns that triangle round.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>Ready-made meshes, shared by all callers. Clone one before changing it.</summary>
public static class MeshShapes
{
    /// <summary>
    /// Lazy runs its function once even when threads race for it, and keeps an exception to throw
    /// again at later reads.
    /// </summary>
    private static readonly Lazy<Mesh> quad = new(MakeQuad),
        plane = new(MakePlane),
        box = new(MakeBox);
    private static readonly Lazy<Mesh> sphere = new(() => MakeRound("Sphere", 0f)),
        capsule = new(() => MakeRound("Capsule", 0.5f));

    /// <summary>A 1 x 1 square, facing back along z as a picture does.</summary>
    public static Mesh Quad => quad.Value;

    /// <summary>Level ground of 10 x 10, in 10 steps a side.</summary>
    public static Mesh Plane => plane.Value;

    /// <summary>A cube with sides of 1.</summary>
    public static Mesh Box => box.Value;

    /// <summary>A sphere 1 across.</summary>
    public static Mesh Sphere => sphere.Value;

    /// <summary>A capsule 1 across and 2 high.</summary>
    public static Mesh Capsule => capsule.Value;

    private static Mesh MakeQuad() =>
        Finish(
            new Mesh("Quad")
            {
                Positions = [new(-0.5f, -0.5f, 0f), new(-0.5f, 0.5f, 0f), new(0.5f, 0.5f, 0f), new(0.5f, -0.5f, 0f)],
                Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
                Uvs = [new(0f, 0f), new(0f, 1f), new(1f, 1f), new(1f, 0f)],
                Triangles = [0, 1, 2, 0, 2, 3],
            }
        );

    private static Mesh MakePlane()
    {
        // Must stay even: steps / 2 is an integer division, and an odd number would put the ground
        // off centre.
        const int steps = 10;
        var positions = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<int>();
        for (int z = 0; z <= steps; z++)
        for (int x = 0; x <= steps; x++)
        {
            positions.Add(new Vector3(x - steps / 2, 0f, z - steps / 2));
            uvs.Add(new Vector2(x, z) / steps);
            // The last row and column only close the squares before them, so 11 x 11 vertices make
            // 10 x 10 squares.
            if (x == steps || z == steps)
                continue;
            // Rows are steps + 1 vertices long: x = 3, z = 2 gives 25, and its square has the
            // corners 25, 36, 37 and 26.
            int corner = z * (steps + 1) + x;
            triangles.AddRange([
                corner,
                corner + steps + 1,
                corner + steps + 2,
                corner,
                corner + steps + 2,
                corner + 1,
            ]);
        }
        return Finish(
            new Mesh("Plane")
            {
                Positions = [.. positions],
                Uvs = [.. uvs],
                Triangles = [.. triangles],
                Normals = positions.ConvertAll(_ => Vector3.UnitY).ToArray(),
            }
        );
    }

    private static Mesh MakeBox()
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<int>();
        foreach (
            var outwards in new[]
            {
                Vector3.UnitX,
                -Vector3.UnitX,
                Vector3.UnitY,
                -Vector3.UnitY,
                Vector3.UnitZ,
                -Vector3.UnitZ,
            }
        )
        {
            // For the top and bottom UnitY would be parallel to outwards, making the cross product
            // zero and the face a line.
            Vector3 up = outwards.Y == 0f ? Vector3.UnitY : Vector3.UnitZ;
            Vector3 right = Vector3.Cross(up, -outwards); // as seen from outside
            int first = positions.Count;
            foreach (
                var corner in new[]
                {
                    new Vector2(0f, 0f),
                    new Vector2(0f, 1f),
                    new Vector2(1f, 1f),
                    new Vector2(1f, 0f),
                }
            )
            {
                // Maps 0 and 1 to -1 and 1, then halves the sum. On the UnitX face right is UnitZ,
                // so corner (1, 0) lands on (0.5, -0.5, 0.5). Faces share no vertices, as each
                // needs its own normals.
                positions.Add((outwards + right * (corner.X * 2f - 1f) + up * (corner.Y * 2f - 1f)) * 0.5f);
                normals.Add(outwards);
                uvs.Add(corner);
            }
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return Finish(
            new Mesh("Box")
            {
                Positions = [.. positions],
                Normals = [.. normals],
                Uvs = [.. uvs],
                Triangles = [.. triangles],
            }
        );
    }

    /// <param name="stretch">How far the upper and the lower half are each moved away from the middle.</param>
    private static Mesh MakeRound(string name, float stretch)
    {
        const int around = 32,
            high = 17; // an odd number of rows doubles the middle one
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<int>();
        for (int y = 0; y <= high; y++)
        for (int x = 0; x <= around; x++)
        {
            // Rows 8 and 9 both get ring 8, where rise is 0. Stretch moves them apart into the
            // capsule's straight side; in the sphere they coincide and the band between them has
            // no area.
            int ring = y <= high / 2 ? y : y - 1;
            float rise = (ring / (high - 1f) - 0.5f) * MathF.PI,
                turn = x * MathF.Tau / around;
            var normal = new Vector3(
                MathF.Cos(rise) * MathF.Sin(turn),
                MathF.Sin(rise),
                MathF.Cos(rise) * MathF.Cos(turn)
            );
            positions.Add(normal * 0.5f + new Vector3(0f, y <= high / 2 ? -stretch : stretch, 0f));
            normals.Add(normal);
            // Column 32 repeats the place of column 0 but has u = 0 instead of 1, so the picture
            // closes without running backwards. Turn grows leftwards as seen from outside, hence
            // the 1 -.
            uvs.Add(new Vector2(1f - (float)x / around, (float)y / high));
            if (x == around || y == high)
                continue;
            int corner = y * (around + 1) + x;
            // At the poles a whole row shares one point, so one triangle of each square there is
            // empty.
            triangles.AddRange([
                corner,
                corner + around + 2,
                corner + around + 1,
                corner,
                corner + 1,
                corner + around + 2,
            ]);
        }
        return Finish(
            new Mesh(name)
            {
                Positions = [.. positions],
                Normals = [.. normals],
                Uvs = [.. uvs],
                Triangles = [.. triangles],
            }
        );
    }

    private static Mesh Finish(Mesh mesh)
    {
        mesh.RecalculateBounds();
        mesh.RecalculateTangents();
        return mesh;
    }
}
