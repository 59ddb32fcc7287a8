/*
 * Builds the mesh of the band from pairs of edge points, right and left. For each new band the
 * caller runs Clear, then Add for pair after pair along the way, then Apply, which alone hands the
 * arrays to the mesh. The number of pairs tells how much of the arrays is in use.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// A flat strip that is laid anew in every frame. Its arrays only ever grow; what is not in use draws nothing.
/// </summary>
/// <param name="width">Metres of its length that make one repeat of its picture.</param>
internal sealed class BandMesh(float width)
{
    private const int PairsAtFirst = 128;

    private Vector3[] vertices = [],
        normals = [];
    private Vector2[] uvs = [];
    private Color32[] colors = [];
    private int[] triangles = [];
    private int pairs;
    private Vector3 lastMiddle;

    public Mesh Mesh { get; } = new("Guide") { IsDynamic = true };

    /// <summary>In metres.</summary>
    public float Length { get; private set; }

    public void Clear() => (pairs, Length) = (0, 0f);

    public void Add(Vector3 right, Vector3 left)
    {
        int first = 2 * pairs;
        // Room is made for 128 pairs at first and doubles whenever it is full, to 256, then 512.
        if (first == vertices.Length)
            Grow(Math.Max(PairsAtFirst, 2 * pairs));
        Vector3 middle = (right + left) / 2f;
        if (pairs > 0)
        {
            Length += Vector3.Distance(middle, lastMiddle);
            // Two triangles join this pair to the one before. For the second pair, first is 2,
            // which gives 0, 3, 1 and 0, 2, 3.
            ReadOnlySpan<int> quad = [first - 2, first + 1, first - 1, first - 2, first, first + 1];
            quad.CopyTo(triangles.AsSpan(6 * (pairs - 1)));
        }
        (vertices[first], vertices[first + 1]) = (right, left);
        uvs[first] = new Vector2(0f, Length / width);
        uvs[first + 1] = new Vector2(1f, Length / width);
        // Metres from the start of the band, which stop at 255 because a byte holds no more.
        colors[first].r = colors[first + 1].r = (byte)MathF.Min(Length, byte.MaxValue);
        lastMiddle = middle;
        pairs++;
    }

    public void Apply()
    {
        // Leftovers of a longer band become triangles without area, and unused vertices gather at
        // the last middle, so that they don't stretch the bounds.
        triangles.AsSpan(6 * Math.Max(pairs - 1, 0)).Clear();
        vertices.AsSpan(2 * pairs).Fill(lastMiddle);
        Mesh.Positions = vertices;
        Mesh.Normals = normals;
        Mesh.Uvs = uvs;
        Mesh.Colors = colors;
        Mesh.Triangles = triangles;
        Mesh.RecalculateBounds();
    }

    private void Grow(int capacity)
    {
        Array.Resize(ref vertices, 2 * capacity);
        Array.Resize(ref normals, 2 * capacity);
        Array.Resize(ref uvs, 2 * capacity);
        Array.Resize(ref colors, 2 * capacity);
        Array.Resize(ref triangles, 6 * capacity);
        normals.AsSpan().Fill(Vector3.UnitY);
    }
}
