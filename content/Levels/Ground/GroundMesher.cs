using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// Turns ground into meshes with small triangles where it is rough and large ones where it is even, without gaps
/// between them. It starts with large right-angled triangles, and halves each until it fits.
/// </summary>
public static class GroundMesher
{
    // A change of material counts like a step of this share of a cell, so that edges of mud stay where they were
    // painted.
    private const float MaterialHeight = 0.3f;

    /// <param name="tileCells">
    /// Cells along the side of a tile, a power of two. Each tile becomes a mesh of its own, which isn't drawn while out
    /// of view.
    /// </param>
    /// <param name="tolerances">
    /// How far a mesh may leave the ground, in metres: each gives one form of every tile.
    /// </param>
    /// <param name="skirt">
    /// Metres that each mesh hangs down at its border, to close the gap towards a neighbour in another form.
    /// </param>
    /// <param name="leniency">Multiplies the tolerances, place by place.</param>
    /// <returns>For each tile and each patch its forms. A patch is never cut into tiles.</returns>
    public static IEnumerable<(int Patch, Mesh[] Forms)> Build(
        Ground ground,
        int tileCells,
        float[] tolerances,
        float skirt = 0f,
        Func<Vector2, float>? leniency = null
    )
    {
        if (!BitOperations.IsPow2(tileCells) || ground.Columns % tileCells != 0 || ground.Rows % tileCells != 0)
            throw new ArgumentException($"The ground can't be cut into tiles of {tileCells} cells.", nameof(tileCells));
        float[] errors = Errors(ground, tileCells, leniency);
        var forms = Array.ConvertAll(tolerances, tolerance => Cut(ground, tileCells, errors, tolerance));
        return forms[0]
            .Keys.Select(key => (key.Patch, Array.ConvertAll(forms, form => MakeMesh(ground, form[key], skirt))));
    }

    /// <summary>Builds the solid ground: an even grid, as physics needs it.</summary>
    public static Mesh Solid(HeightMap heights)
    {
        int columns = heights.Columns,
            rows = heights.Rows,
            next = 0;
        var positions = new Vector3[columns * rows];
        var triangles = new int[(columns - 1) * (rows - 1) * 6];
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
        {
            int i = row * columns + column;
            positions[i] =
                heights.Origin + new Vector3(column * heights.Spacing, heights.Heights[i], row * heights.Spacing);
            if (row + 1 == rows || column + 1 == columns)
                continue;
            foreach (int corner in (ReadOnlySpan<int>)[i, i + columns, i + columns + 1, i, i + columns + 1, i + 1])
                triangles[next++] = corner;
        }
        return new Mesh("Solid ground") { Positions = positions, Triangles = triangles };
    }

    /// <summary>The cells of a patch with all their points, for mud that takes ruts.</summary>
    public static Mesh Soft(Ground ground, int patch)
    {
        var corners = new List<(int X, int Y)>();
        for (int y = 0; y < ground.Rows; y++)
        for (int x = 0; x < ground.Columns; x++)
            if (ground[x, y].Patch == patch)
                corners.AddRange([(x, y), (x, y + 1), (x + 1, y + 1), (x, y), (x + 1, y + 1), (x + 1, y)]);
        return MakeMesh(ground, corners, skirt: 0f);
    }

    /// <summary>
    /// The surface of a pond, round its own middle. Red tells how deep it is, up to a metre; alpha fades out at the
    /// shore.
    /// </summary>
    public static Mesh Water(Ground ground, Vector3 middle, Vector2 radius, float spacing)
    {
        int columns = (int)(radius.X * 2f / spacing),
            rows = (int)(radius.Y * 2f / spacing);
        var positions = new Vector3[(columns + 1) * (rows + 1)];
        var triangles = new List<int>();
        float DepthAt(int i) => middle.Y - ground.At((middle + positions[i]).XZ()).Height;
        for (int i = 0; i < positions.Length; i++)
            positions[i] = new Vector3(
                i % (columns + 1) * spacing - radius.X,
                0f,
                i / (columns + 1) * spacing - radius.Y
            );
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
        {
            int a = row * (columns + 1) + column,
                b = a + columns + 1;
            if (DepthAt(a) > 0f || DepthAt(a + 1) > 0f || DepthAt(b) > 0f || DepthAt(b + 1) > 0f)
                triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
        }
        return new Mesh("Water")
        {
            Positions = positions,
            Normals = [.. positions.Select(_ => Vector3.UnitY)],
            Uvs = [.. positions.Select(point => new Vector2(point.X, point.Z))],
            Colors =
            [
                .. positions.Select(
                    (_, i) => (Color32)new Color(Numbers.Clamp01(DepthAt(i)), 0f, 0f, Numbers.Clamp01(DepthAt(i) * 4f))
                ),
            ],
            Triangles = [.. triangles],
        };
    }

    private static SortedDictionary<(int Patch, int Tile), List<(int X, int Y)>> Cut(
        Ground ground,
        int tileCells,
        float[] errors,
        float tolerance
    )
    {
        var lists = new SortedDictionary<(int Patch, int Tile), List<(int X, int Y)>>();
        int tile = 0;
        for (int y = 0; y < ground.Rows; y += tileCells)
        for (int x = 0; x < ground.Columns; x += tileCells, tile++)
        {
            (int, int)[] round = [(x, y), (x, y + tileCells), (x + tileCells, y + tileCells), (x + tileCells, y)];
            int first = (x + y) / tileCells % 2; // the long sides of neighbours meet in their corners
            Split(round[first], round[first + 2], round[(first + 3) % 4]);
            Split(round[first + 2], round[first], round[first + 1]);
        }
        return lists;

        // From a to b runs the long side; the right angle is at c. Seen from above the corners run clockwise.
        void Split((int X, int Y) a, (int X, int Y) b, (int X, int Y) c)
        {
            var middle = (X: (a.X + b.X) / 2, Y: (a.Y + b.Y) / 2);
            bool isSmallest = Math.Abs(a.X - c.X) + Math.Abs(a.Y - c.Y) <= 1;
            if (!isSmallest && errors[middle.Y * (ground.Columns + 1) + middle.X] > tolerance)
            {
                Split(c, a, middle);
                Split(b, c, middle);
                return;
            }
            int patch = ground[(a.X + b.X + c.X) / 3, (a.Y + b.Y + c.Y) / 3].Patch;
            var key = (patch, patch == 0 ? tile : 0);
            if (!lists.TryGetValue(key, out var list))
                lists[key] = list = [];
            list.AddRange([a, b, c]);
        }
    }

    /// <summary>
    /// Returns for each point the height that is lost when no triangle has a corner there, or at any point that needs
    /// this one.
    /// </summary>
    private static float[] Errors(Ground ground, int tileCells, Func<Vector2, float>? leniency)
    {
        int columns = ground.Columns,
            rows = ground.Rows,
            stride = columns + 1;
        var errors = new float[stride * (rows + 1)];
        for (int step = 1; step < tileCells; step *= 2)
        {
            // Middles of level and upright long sides; halving there needs the middles of the squares around.
            for (int y = 0; y <= rows; y += step)
            for (int x = y / step % 2 == 0 ? step : 0; x <= columns; x += step * 2)
            {
                bool isLevel = x / step % 2 == 1;
                float error = isLevel ? Loss(x - step, y, x + step, y) : Loss(x, y - step, x, y + step);
                if (step > 1)
                    for (int corner = 0; corner < 4; corner++)
                        error = MathF.Max(
                            error,
                            ErrorAt(x + ((corner & 1) * 2 - 1) * step / 2, y + ((corner >> 1) * 2 - 1) * step / 2)
                        );
                errors[y * stride + x] = error;
            }
            // Middles of squares, whose long side runs from the middle of the next larger square to its corner.
            for (int y = step; y <= rows; y += step * 2)
            for (int x = step; x <= columns; x += step * 2)
            {
                int endX = (x - step) / (step * 2) % 2 == 1 ? x - step : x + step,
                    endY = (y - step) / (step * 2) % 2 == 1 ? y - step : y + step;
                float sides = MathF.Max(
                    MathF.Max(ErrorAt(x - step, y), ErrorAt(x + step, y)),
                    MathF.Max(ErrorAt(x, y - step), ErrorAt(x, y + step))
                );
                errors[y * stride + x] = MathF.Max(sides, Loss(endX, endY, 2 * x - endX, 2 * y - endY));
            }
        }
        return errors;

        float ErrorAt(int x, int y) => x < 0 || y < 0 || x > columns || y > rows ? 0f : errors[y * stride + x];

        float Loss(int ax, int ay, int bx, int by)
        {
            if (ground.IsSeam((ax + bx) / 2, (ay + by) / 2))
                return float.PositiveInfinity; // patches join on at every point
            ref GroundSpot a = ref ground[ax, ay],
                b = ref ground[bx, by],
                m = ref ground[(ax + bx) / 2, (ay + by) / 2];
            float material = MathF.Max(
                MathF.Abs(m.Mud - (a.Mud + b.Mud) / 2f),
                0.4f * MathF.Abs(m.Shade - (a.Shade + b.Shade) / 2f)
            );
            float loss = MathF.Max(
                MathF.Abs(m.Height - (a.Height + b.Height) / 2f),
                material * MaterialHeight * ground.Spacing
            );
            return loss / (leniency?.Invoke(ground.PlaceOf((ax + bx) / 2, (ay + by) / 2)) ?? 1f);
        }
    }

    private static Mesh MakeMesh(Ground ground, List<(int X, int Y)> corners, float skirt)
    {
        var known = new Dictionary<int, int>();
        var triangles = new int[corners.Count];
        var used = new List<(int X, int Y)>();
        for (int i = 0; i < triangles.Length; i++)
        {
            int point = corners[i].Y * (ground.Columns + 1) + corners[i].X;
            if (known.TryGetValue(point, out triangles[i]))
                continue;
            known[point] = triangles[i] = used.Count;
            used.Add(corners[i]);
        }
        var mesh = new Mesh("Ground")
        {
            Positions = [.. used.Select(point => ground.PointAt(point.X, point.Y))],
            Normals = [.. used.Select(point => ground.NormalAt(point.X, point.Y))],
            Uvs = [.. used.Select(point => new Vector2((float)point.X / ground.Columns, (float)point.Y / ground.Rows))],
            Colors = [.. used.Select(point => ColorOf(ground, point.X, point.Y))],
            Triangles = triangles,
        };
        if (skirt > 0f)
            AddSkirt(mesh, skirt, point => ground.IsSeam(used[point].X, used[point].Y));
        mesh.RecalculateBounds();
        return mesh;
    }

    private static void AddSkirt(Mesh mesh, float depth, Func<int, bool> isSeam)
    {
        // Edges without a neighbour in this mesh; a seam is alike in all forms, and needs none. The skirt looks like
        // the ground above it.
        var edges = new HashSet<(int From, int To)>();
        int[] triangles = mesh.Triangles;
        for (int i = 0; i < triangles.Length; i++)
        {
            int from = triangles[i],
                to = triangles[i % 3 == 2 ? i - 2 : i + 1];
            if (!edges.Remove((to, from)))
                edges.Add((from, to));
        }
        edges.RemoveWhere(edge => isSeam(edge.From) && isSeam(edge.To));
        int[] border = [.. edges.SelectMany(edge => (int[])[edge.From, edge.To]).Distinct()];
        var below = border
            .Select((corner, i) => (corner, Place: mesh.VertexCount + i))
            .ToDictionary(pair => pair.corner, pair => pair.Place);
        T[] Doubled<T>(T[] values) => [.. values, .. border.Select(corner => values[corner])];
        int[] hanging =
        [
            .. edges.SelectMany(edge =>
                (int[])[edge.To, edge.From, below[edge.From], edge.To, below[edge.From], below[edge.To]]
            ),
        ];
        mesh.Normals = Doubled(mesh.Normals);
        mesh.Uvs = Doubled(mesh.Uvs);
        mesh.Colors = Doubled(mesh.Colors);
        mesh.Positions =
        [
            .. mesh.Positions,
            .. border.Select(corner => mesh.Positions[corner] - new Vector3(0f, depth, 0f)),
        ];
        mesh.Triangles = [.. triangles, .. hanging];
    }

    // The colour of a vertex as the ground's shader reads it; hollows get less of the sky.
    private static Color32 ColorOf(Ground ground, int x, int y)
    {
        GroundSpot spot = ground[x, y];
        int reach = Math.Max(1, (int)(1.2f / ground.Spacing));
        float around = 0f;
        for (int i = 0; i < 4; i++)
        {
            int column = x + ((i & 1) * 2 - 1) * reach,
                row = y + ((i >> 1) * 2 - 1) * reach;
            around += ground[Math.Clamp(column, 0, ground.Columns), Math.Clamp(row, 0, ground.Rows)].Height / 4f;
        }
        float open =
            Numbers.Clamp(1f - (around - spot.Height) * 0.9f / MathF.Max(1f, reach * ground.Spacing), 0.35f, 1f)
            * (1f - spot.Shade);
        return new Color(Numbers.Clamp01(spot.Mud), 0f, Numbers.Clamp01(spot.Loose), open);
    }
}
