using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A search for ground: upright columns over the x-z plane, each with the triangles above and below it. It stays valid
/// when vertices rise and sink. On an even grid of squares a column holds exactly two triangles.
/// </summary>
internal sealed class TriangleGrid : TriangleSearch
{
    // Triangles that only touch a column's border aren't in it; rays on the border find them from one side or the
    // other.
    private const float BorderShare = 0.001f;

    private readonly Vector2 min,
        cell;
    private readonly int countX,
        countZ;
    private readonly bool isInOrder; // every column has the next two triangles, so that a course's ground needs no lists, which take megabytes
    private readonly int[] starts; // for each column the place of its first triangle in the list below, and one more at the end
    private readonly int[] members;

    public TriangleGrid(ReadOnlySpan<Vector3> points, int[] triangles, Vector2 cellSize)
        : base(triangles)
    {
        var bounds = Bounds.Around(points);
        min = new Vector2(bounds.Min.X, bounds.Min.Z);
        var size = new Vector2(bounds.Size.X, bounds.Size.Z);
        countX = Math.Max(1, (int)MathF.Round(size.X / cellSize.X));
        countZ = Math.Max(1, (int)MathF.Round(size.Y / cellSize.Y));
        cell = new Vector2(size.X / countX, size.Y / countZ);

        // Counted first, then filled from the back of each column.
        starts = new int[countX * countZ + 1];
        for (int i = 0; i < triangles.Length / 3; i++)
        {
            var (fromX, toX, fromZ, toZ) = ColumnsOf(points, i);
            for (int z = fromZ; z <= toZ; z++)
            for (int x = fromX; x <= toX; x++)
                starts[z * countX + x]++;
        }
        int total = 0;
        for (int i = 0; i < starts.Length; i++)
            starts[i] = total += starts[i];
        members = new int[total];
        for (int i = triangles.Length / 3 - 1; i >= 0; i--)
        {
            var (fromX, toX, fromZ, toZ) = ColumnsOf(points, i);
            for (int z = fromZ; z <= toZ; z++)
            for (int x = fromX; x <= toX; x++)
                members[--starts[z * countX + x]] = i;
        }
        isInOrder = AreInOrder(starts, 2) && AreInOrder(members, 1);
        if (isInOrder)
            starts = members = [];
    }

    public override bool Raycast(
        ReadOnlySpan<Vector3> points,
        Vector3 origin,
        Vector3 direction,
        float length,
        bool twoSided,
        out SurfaceHit hit
    )
    {
        hit = default;
        float nearest = length;
        // In columns instead of metres.
        var start = (new Vector2(origin.X, origin.Z) - min) / cell;
        var step = new Vector2(direction.X, direction.Z) / cell;

        float enter = 0f,
            leave = length;
        if (
            !Clip(start.X, step.X, countX, ref enter, ref leave) || !Clip(start.Y, step.Y, countZ, ref enter, ref leave)
        )
            return false;

        int x = Math.Clamp((int)MathF.Floor(start.X + step.X * enter), 0, countX - 1);
        int z = Math.Clamp((int)MathF.Floor(start.Y + step.Y * enter), 0, countZ - 1);
        int stepX = Math.Sign(step.X),
            stepZ = Math.Sign(step.Y);
        float perX = stepX == 0 ? float.PositiveInfinity : 1f / MathF.Abs(step.X);
        float perZ = stepZ == 0 ? float.PositiveInfinity : 1f / MathF.Abs(step.Y);
        float nextX = stepX == 0 ? float.PositiveInfinity : (x + (stepX > 0 ? 1 : 0) - start.X) / step.X;
        float nextZ = stepZ == 0 ? float.PositiveInfinity : (z + (stepZ > 0 ? 1 : 0) - start.Y) / step.Y;

        while (true)
        {
            int column = z * countX + x;
            for (int i = StartOf(column); i < StartOf(column + 1); i++)
                Test(points, isInOrder ? i : members[i], origin, direction, twoSided, ref nearest, ref hit);
            float next = MathF.Min(nextX, nextZ);
            if (next > leave || next > nearest)
                break;
            if (nextX <= nextZ)
            {
                x += stepX;
                nextX += perX;
                if ((uint)x >= (uint)countX)
                    break;
            }
            else
            {
                z += stepZ;
                nextZ += perZ;
                if ((uint)z >= (uint)countZ)
                    break;
            }
        }
        return hit.Normal != Vector3.Zero;
    }

    public override void Collect(in Bounds box, List<int> found)
    {
        Vector3 low = box.Min,
            high = box.Max;
        int fromX = Column(low.X, min.X, cell.X, countX),
            toX = Column(high.X, min.X, cell.X, countX);
        int fromZ = Column(low.Z, min.Y, cell.Y, countZ),
            toZ = Column(high.Z, min.Y, cell.Y, countZ);
        int first = found.Count;
        for (int z = fromZ; z <= toZ; z++)
        for (int x = fromX; x <= toX; x++)
        for (int i = StartOf(z * countX + x); i < StartOf(z * countX + x + 1); i++)
            found.Add(isInOrder ? i : members[i]);
        if (members.Length > Triangles.Length / 3)
            RemoveDoubles(found, first);
    }

    private int StartOf(int column) => isInOrder ? column * 2 : starts[column];

    private static bool AreInOrder(int[] numbers, int step)
    {
        for (int i = 0; i < numbers.Length; i++)
            if (numbers[i] != i * step)
                return false;
        return true;
    }

    // A triangle wider than one column is found in each of them.
    private static void RemoveDoubles(List<int> found, int first)
    {
        int kept = first;
        for (int i = first; i < found.Count; i++)
            if (found.IndexOf(found[i], first, kept - first) < 0)
                found[kept++] = found[i];
        found.RemoveRange(kept, found.Count - kept);
    }

    private static int Column(float place, float min, float size, int count) =>
        Math.Clamp((int)MathF.Floor((place - min) / size), 0, count - 1);

    private (int FromX, int ToX, int FromZ, int ToZ) ColumnsOf(ReadOnlySpan<Vector3> points, int triangle)
    {
        Vector3 a = points[Triangles[triangle * 3]],
            b = points[Triangles[triangle * 3 + 1]],
            c = points[Triangles[triangle * 3 + 2]];
        Vector3 low = Vector3.Min(a, Vector3.Min(b, c)),
            high = Vector3.Max(a, Vector3.Max(b, c));
        return (
            Column(low.X + cell.X * BorderShare, min.X, cell.X, countX),
            Column(high.X - cell.X * BorderShare, min.X, cell.X, countX),
            Column(low.Z + cell.Y * BorderShare, min.Y, cell.Y, countZ),
            Column(high.Z - cell.Y * BorderShare, min.Y, cell.Y, countZ)
        );
    }

    // Limits a ray to the part between two sides of the grid.
    private static bool Clip(float start, float step, int count, ref float enter, ref float leave)
    {
        if (step == 0f)
            return start >= 0f && start <= count;
        float a = -start / step,
            b = (count - start) / step;
        enter = MathF.Max(enter, MathF.Min(a, b));
        leave = MathF.Min(leave, MathF.Max(a, b));
        return enter <= leave;
    }
}
