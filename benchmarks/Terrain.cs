/*
 * Makes the same wavy ground for each run from sines alone: Make computes the mesh, and Place
 * gives it to a collider in the scene.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

internal static class Terrain
{
    /// <summary>Soft hills around the origin, in squares of a metre.</summary>
    public static Mesh Make(int squares)
    {
        int row = squares + 1;
        var points = new Vector3[row * row];
        var triangles = new int[squares * squares * 6];
        for (int i = 0; i < points.Length; i++)
        {
            float x = i % row - squares * 0.5f,
                z = i / row - squares * 0.5f;
            points[i] = new Vector3(x, MathF.Sin(x * 0.11f) * MathF.Cos(z * 0.07f), z);
        }
        for (int i = 0; i < squares * squares; i++)
        {
            // A row has one point more than squares, so its last point starts no square: with 200
            // squares, square 199 starts at point 199 but square 200 at point 201.
            int corner = i / squares * row + i % squares;
            ReadOnlySpan<int> square = [corner, corner + row, corner + 1, corner + 1, corner + row, corner + row + 1];
            square.CopyTo(triangles.AsSpan(i * 6));
        }
        return new Mesh("Terrain") { Positions = points, Triangles = triangles };
    }

    public static MeshCollider Place(int squares)
    {
        // Inactive until layer and mesh are set, so that the collider never starts without its
        // mesh.
        var ground = new SceneObject("Ground", active: false) { Layer = LayerTable.T4m };
        var collider = ground.AddComponent<MeshCollider>();
        collider.Mesh = Make(squares);
        ground.SetActive(true);
        return collider;
    }
}
