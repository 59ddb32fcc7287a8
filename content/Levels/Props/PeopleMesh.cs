using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// Gathers people: sheets of skin and cloth, bent round a line and lit as the round things that they are.
/// </summary>
internal sealed class PeopleMesh
{
    private readonly List<Vector3> positions = [],
        normals = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<Color32> colors = [];
    private readonly List<int> triangles = [];

    /// <param name="Uv">The point in the picture of <see cref="PeoplePicture"/>.</param>
    public readonly record struct Corner(Vector3 Place, Vector2 Uv, Color Color);

    /// <param name="corners">Row after row, each from left to right as it is seen; the first row is the lowest.</param>
    public void Add(int columns, ReadOnlySpan<Corner> corners)
    {
        const float FromAbove = 0.4f; // light comes from there more than from anywhere else, and small round things take most of it
        int first = positions.Count,
            rows = corners.Length / columns;
        for (int i = 0; i < corners.Length; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            Vector3 up = At(corners, row + 1, column) - At(corners, row - 1, column);
            Vector3 right = At(corners, row, column + 1) - At(corners, row, column - 1);
            positions.Add(corners[i].Place);
            normals.Add(Vectors.Normalise(Vectors.Normalise(Vector3.Cross(up, right)) + Vector3.UnitY * FromAbove));
            uvs.Add(corners[i].Uv);
            colors.Add(corners[i].Color);
            if (row > 0 && column > 0)
                triangles.AddRange([
                    first + i - columns - 1,
                    first + i - 1,
                    first + i,
                    first + i - columns - 1,
                    first + i,
                    first + i - columns,
                ]);
        }

        Vector3 At(ReadOnlySpan<Corner> all, int row, int column) =>
            all[Math.Clamp(row, 0, rows - 1) * columns + Math.Clamp(column, 0, columns - 1)].Place;
    }

    /// <summary>Adds a person's portrait, which the shader spreads out so that it faces the viewer.</summary>
    /// <param name="from">The lower left corner in the picture of <see cref="PeoplePicture"/>.</param>
    /// <param name="normal">The rough direction in which the person's chest points.</param>
    public void AddPortrait(Vector3 low, Vector3 high, Vector2 from, Vector2 to, Color color, Vector3 normal)
    {
        int first = positions.Count;
        positions.AddRange([low, low, high, high]);
        normals.AddRange([normal, normal, normal, normal]);
        uvs.AddRange([from, new(to.X, from.Y), new(from.X, to.Y), to]);
        colors.AddRange([color, color, color, color]);
        triangles.AddRange([first, first + 2, first + 3, first, first + 3, first + 1]);
    }

    public Mesh Build()
    {
        var mesh = new Mesh("People")
        {
            Positions = [.. positions],
            Normals = [.. normals],
            Uvs = [.. uvs],
            Colors = [.. colors],
            Triangles = [.. triangles],
        };
        mesh.RecalculateBounds();
        return mesh;
    }
}
