using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// Turns ground into meshes with small triangles where it is rough and large ones where it is even, without gaps between them.
/// Each triangle with a right angle is halved until it fits.
/// </summary>
public static class GroundMesher
{
    // A change of material counts like a step of this height, so that edges of mud stay where they were painted.
    private const float MaterialHeight = 0.12f;

    /// <param name="tiles">Along a side; each becomes a mesh of its own, which is left out while nobody sees it.</param>
    /// <param name="tolerance">How far the mesh may leave the ground, in metres.</param>
    /// <param name="skip">Leaves out triangles around a place.</param>
    /// <param name="skirt">Metres that each mesh hangs down at its border, to close the gap towards a neighbour of another tolerance.</param>
    public static Mesh[] Build(Ground ground, string name, int tiles, float tolerance, Func<Vector2, bool>? skip = null, float skirt = 0f)
    {
        int cells = ground.Cells, tileCells = cells / tiles;
        float[] errors = Errors(ground);
        var lists = Enumerable.Range(0, tiles * tiles).Select(_ => new List<(int X, int Y)>()).ToArray();
        Split((0, 0), (cells, cells), (cells, 0));
        Split((cells, cells), (0, 0), (0, cells));
        return [.. lists.Select((corners, i) => MakeMesh(ground, $"{name} {i}", corners, skirt)).Where(mesh => mesh.VertexCount > 0)];

        // From a to b runs the long side; the right angle is at c. Seen from above the corners run clockwise.
        void Split((int X, int Y) a, (int X, int Y) b, (int X, int Y) c)
        {
            var middle = (X: (a.X + b.X) / 2, Y: (a.Y + b.Y) / 2);
            int length = Math.Max(Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y));
            bool isSmallest = Math.Abs(a.X - c.X) + Math.Abs(a.Y - c.Y) <= 1;
            if (!isSmallest && (length > tileCells || errors[middle.Y * (cells + 1) + middle.X] > tolerance))
            {
                Split(c, a, middle);
                Split(b, c, middle);
                return;
            }
            int sumX = a.X + b.X + c.X, sumY = a.Y + b.Y + c.Y;
            if (ground[sumX / 3, sumY / 3].IsSoft) return;
            if (skip is not null && skip(new Vector2(sumX, sumY) / 3f * ground.Spacing - new Vector2(ground.Size / 2f))) return;
            var list = lists[sumY / 3 / tileCells * tiles + sumX / 3 / tileCells];
            list.AddRange([a, b, c]);
        }
    }

    /// <summary>An even grid, as physics wants its ground.</summary>
    public static Mesh Solid(HeightMap heights)
    {
        int columns = heights.Columns, rows = heights.Rows, next = 0;
        var positions = new Vector3[columns * rows];
        var triangles = new int[(columns - 1) * (rows - 1) * 6];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                int i = row * columns + column;
                positions[i] = heights.Origin + new Vector3(column * heights.Spacing, heights.Heights[i], row * heights.Spacing);
                if (row + 1 == rows || column + 1 == columns) continue;
                foreach (int corner in (ReadOnlySpan<int>)[i, i + columns, i + columns + 1, i, i + columns + 1, i + 1]) triangles[next++] = corner;
            }
        return new Mesh("Solid ground") { Positions = positions, Triangles = triangles };
    }

    /// <summary>The soft cells, which <see cref="Build"/> leaves out, with all their points.</summary>
    public static Mesh Soft(Ground ground)
    {
        var corners = new List<(int X, int Y)>();
        for (int y = 0; y < ground.Cells; y++)
            for (int x = 0; x < ground.Cells; x++)
                if (ground[x, y].IsSoft) corners.AddRange([(x, y), (x, y + 1), (x + 1, y + 1), (x, y), (x + 1, y + 1), (x + 1, y)]);
        return MakeMesh(ground, "Mud", corners, skirt: 0f);
    }

    /// <summary>
    /// The surface of a pond, round its own middle. Red tells how deep it is, up to a metre; alpha fades out at the shore.
    /// </summary>
    public static Mesh Water(Ground ground, Vector3 middle, Vector2 radius, float spacing)
    {
        int columns = (int)(radius.X * 2f / spacing), rows = (int)(radius.Y * 2f / spacing);
        var positions = new Vector3[(columns + 1) * (rows + 1)];
        var triangles = new List<int>();
        float DepthAt(int i) => middle.Y - ground.At((middle + positions[i]).XZ()).Height;
        for (int i = 0; i < positions.Length; i++)
            positions[i] = new Vector3(i % (columns + 1) * spacing - radius.X, 0f, i / (columns + 1) * spacing - radius.Y);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                int a = row * (columns + 1) + column, b = a + columns + 1;
                if (MathF.Max(MathF.Max(DepthAt(a), DepthAt(a + 1)), MathF.Max(DepthAt(b), DepthAt(b + 1))) > 0f) triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        return new Mesh("Water")
        {
            Positions = positions,
            Normals = [.. positions.Select(_ => Vector3.UnitY)],
            Uvs = [.. positions.Select(point => new Vector2(point.X, point.Z))],
            Colors = [.. positions.Select((_, i) => (Color32)new Color(Numbers.Clamp01(DepthAt(i)), 0f, 0f, Numbers.Clamp01(DepthAt(i) * 4f)))],
            Triangles = [.. triangles],
        };
    }

    /// <summary>
    /// For each point the height that is lost when no triangle has a corner there, or at any point that needs this one.
    /// </summary>
    private static float[] Errors(Ground ground)
    {
        int cells = ground.Cells, stride = cells + 1;
        var errors = new float[stride * stride];
        for (int step = 1; step < cells; step *= 2)
        {
            // Middles of level and upright long sides; halving there needs the middles of the squares around.
            for (int y = 0; y <= cells; y += step)
                for (int x = y / step % 2 == 0 ? step : 0; x <= cells; x += step * 2)
                {
                    bool isLevel = x / step % 2 == 1;
                    float error = isLevel ? Loss(x - step, y, x + step, y) : Loss(x, y - step, x, y + step);
                    if (step > 1)
                        for (int corner = 0; corner < 4; corner++)
                            error = MathF.Max(error, ErrorAt(x + ((corner & 1) * 2 - 1) * step / 2, y + ((corner >> 1) * 2 - 1) * step / 2));
                    errors[y * stride + x] = error;
                }
            // Middles of squares, whose long side runs from the middle of the next larger square to its corner.
            for (int y = step; y <= cells; y += step * 2)
                for (int x = step; x <= cells; x += step * 2)
                {
                    int endX = (x - step) / (step * 2) % 2 == 1 ? x - step : x + step, endY = (y - step) / (step * 2) % 2 == 1 ? y - step : y + step;
                    float error = Loss(endX, endY, 2 * x - endX, 2 * y - endY);
                    error = MathF.Max(error, MathF.Max(MathF.Max(ErrorAt(x - step, y), ErrorAt(x + step, y)), MathF.Max(ErrorAt(x, y - step), ErrorAt(x, y + step))));
                    errors[y * stride + x] = error;
                }
        }
        return errors;

        float ErrorAt(int x, int y) => x < 0 || y < 0 || x > cells || y > cells ? 0f : errors[y * stride + x];

        float Loss(int ax, int ay, int bx, int by)
        {
            if (ground.SoftCellsAt((ax + bx) / 2, (ay + by) / 2) is > 0 and < 4) return float.PositiveInfinity; // mud joins on at every point
            ref GroundSpot a = ref ground[ax, ay], b = ref ground[bx, by], m = ref ground[(ax + bx) / 2, (ay + by) / 2];
            float material = MathF.Max(MathF.Abs(m.Mud - (a.Mud + b.Mud) / 2f),
                0.4f * MathF.Max(MathF.Abs(m.Loose - (a.Loose + b.Loose) / 2f), MathF.Abs(m.Shade - (a.Shade + b.Shade) / 2f)));
            return MathF.Max(MathF.Abs(m.Height - (a.Height + b.Height) / 2f), material * MaterialHeight);
        }
    }

    private static Mesh MakeMesh(Ground ground, string name, List<(int X, int Y)> corners, float skirt)
    {
        var known = new Dictionary<(int, int), int>();
        var triangles = new int[corners.Count];
        var used = new List<(int X, int Y)>();
        for (int i = 0; i < triangles.Length; i++)
        {
            if (!known.TryGetValue(corners[i], out triangles[i]))
            {
                known[corners[i]] = triangles[i] = used.Count;
                used.Add(corners[i]);
            }
        }
        var mesh = new Mesh(name)
        {
            Positions = [.. used.Select(point => ground.PointAt(point.X, point.Y))],
            Normals = [.. used.Select(point => ground.NormalAt(point.X, point.Y))],
            Uvs = [.. used.Select(point => new Vector2(point.X, point.Y) / ground.Cells)],
            Colors = [.. used.Select(point => ColorOf(ground, point.X, point.Y))],
            Triangles = triangles,
        };
        if (skirt > 0f) AddSkirt(mesh, skirt);
        mesh.RecalculateBounds();
        return mesh;
    }

    private static void AddSkirt(Mesh mesh, float depth)
    {
        // Edges without a neighbour in this mesh. The skirt looks like the ground above it.
        var edges = new HashSet<(int From, int To)>();
        for (int i = 0; i < mesh.Triangles.Length; i++)
        {
            int from = mesh.Triangles[i], to = mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1];
            if (!edges.Remove((to, from))) edges.Add((from, to));
        }
        int[] border = [.. edges.Select(edge => edge.From)];
        var below = border.Select((corner, i) => (corner, Place: mesh.VertexCount + i)).ToDictionary(pair => pair.corner, pair => pair.Place);
        T[] Doubled<T>(T[] values) => [.. values, .. border.Select(corner => values[corner])];
        int[] hanging = [.. edges.SelectMany(edge => (int[])[edge.To, edge.From, below[edge.From], edge.To, below[edge.From], below[edge.To]])];
        (mesh.Normals, mesh.Uvs, mesh.Colors) = (Doubled(mesh.Normals), Doubled(mesh.Uvs), Doubled(mesh.Colors));
        mesh.Positions = [.. mesh.Positions, .. border.Select(corner => mesh.Positions[corner] - new Vector3(0f, depth, 0f))];
        mesh.Triangles = [.. mesh.Triangles, .. hanging];
    }

    // As the ground's shader reads it; hollows get less of the sky.
    private static Color32 ColorOf(Ground ground, int x, int y)
    {
        GroundSpot spot = ground[x, y];
        int reach = Math.Max(1, (int)(1.2f / ground.Spacing));
        float around = 0f;
        for (int i = 0; i < 4; i++)
            around += ground[Math.Clamp(x + ((i & 1) * 2 - 1) * reach, 0, ground.Cells), Math.Clamp(y + ((i >> 1) * 2 - 1) * reach, 0, ground.Cells)].Height / 4f;
        float open = Numbers.Clamp(1f - (around - spot.Height) * 0.9f / MathF.Max(1f, reach * ground.Spacing), 0.35f, 1f) * (1f - spot.Shade);
        return new Color(Numbers.Clamp01(spot.Mud), 0f, Numbers.Clamp01(spot.Loose), open);
    }
}
