using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// Tells what can be seen from where on a course: its ground and all that is drawn there, as small cells that are full
/// or empty.
/// </summary>
internal sealed class Sightlines
{
    private const float Cell = 0.3f; // metres
    private const int Levels = 64;

    private readonly Vector3 corner; // the lowest
    private readonly int columns,
        rows;
    private readonly ulong[] full; // for each place on the ground a bit for each cell above it

    /// <param name="things">Each mesh with its place.</param>
    public Sightlines(Ground ground, IEnumerable<(Mesh Mesh, Matrix4x4 Place)> things)
    {
        const float Deepest = -4f;
        corner = ground.Area.Min.MapXZ() + Vector3.UnitY * Deepest;
        (columns, rows) = ((int)(ground.Area.Width / Cell), (int)(ground.Area.Height / Cell));
        full = new ulong[columns * rows];
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
        {
            float height = ground.At(ground.Area.Min + new Vector2(column + 0.5f, row + 0.5f) * Cell).Height;
            full[row * columns + column] = (1ul << Math.Clamp((int)((height - Deepest) / Cell), 0, Levels - 1)) - 1ul;
        }
        foreach (var (mesh, place) in things)
            Fill(mesh, place);
    }

    public bool IsFull(Vector3 point) => IsCellFull((point - corner) / Cell);

    public bool Sees(Vector3 eye, Vector3 point)
    {
        Vector3 cell = (eye - corner) / Cell,
            way = (point - eye) / Cell;
        int steps = (int)way.Length() + 1;
        Vector3 step = way / steps;
        for (int i = 0; i < steps; i++, cell += step)
            if (IsCellFull(cell))
                return false;
        return true;
    }

    private bool IsCellFull(Vector3 cell)
    {
        var (column, level, row) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
        return (uint)column < columns
            && (uint)row < rows
            && (uint)level < Levels
            && (full[row * columns + column] >> level & 1ul) != 0ul;
    }

    private void Fill(Mesh mesh, Matrix4x4 place)
    {
        Vector3[] points = Array.ConvertAll(mesh.Positions, point => (Vector3.Transform(point, place) - corner) / Cell);
        for (int list = 0; list < mesh.TriangleListCount; list++)
        {
            int[] corners = mesh.GetTriangles(list);
            for (int i = 0; i < corners.Length; i += 3)
                Fill(points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]);
        }
    }

    // Fills the cells of a triangle row by row, so densely that none is left out.
    private void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        const float Dense = 0.7f; // cells from one sample to the next
        Vector3 ab = b - a,
            ac = c - a;
        int across = (int)(MathF.Max(ac.Length(), Vector3.Distance(b, c)) / Dense) + 1;
        for (int i = 0; i <= across; i++)
        {
            float share = (float)i / across;
            Vector3 from = a + ac * share,
                way = ab * (1f - share);
            int along = (int)(way.Length() / Dense) + 1;
            for (int j = 0; j <= along; j++)
                FillCell(from + way * ((float)j / along));
        }
    }

    private void FillCell(Vector3 cell)
    {
        var (column, level, row) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
        if ((uint)column < columns && (uint)row < rows && (uint)level < Levels)
            full[row * columns + column] |= 1ul << level;
    }
}
