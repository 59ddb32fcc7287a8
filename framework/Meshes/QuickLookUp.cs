using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Quickly finds the vertices near a point, with a grid of search points over the mesh that each list the vertices
/// around them. Can be stored with its owner.
/// </summary>
[Serializable]
public class QuickLookUp : IByteSize
{
    private static readonly Color[] palette =
    [
        Color.Red,
        Color.Blue,
        Color.Hex(0x00FFFF),
        Color.Yellow,
        Color.Green,
        Color.Grey,
        Color.Black,
        Color.White,
        Color.Hex(0xFF00FF),
        Colors.aquamarine,
        Colors.brown,
        Colors.orange,
        Colors.purple,
        Colors.salmon,
    ];

    [Stored]
    private Vector3 start, // the first grid point
        step; // from one to the next

    [Stored]
    private int xPoints,
        yPoints,
        zPoints;

    [Stored]
    private ushort[][] lookUp = []; // z changes fastest, then y

    public QuickLookUp() { }

    /// <param name="gridDistance">
    /// About how far apart the search points lie. Each knows the vertices within one and a half times that.
    /// </param>
    public QuickLookUp(Vector3[] vertices, Bounds meshBounds, float gridDistance)
    {
        if (vertices.Length > ushort.MaxValue)
            throw new ArgumentException(
                $"The lookup takes at most {ushort.MaxValue} vertices, not {vertices.Length}.",
                nameof(vertices)
            );
        Vector3 size = Vector3.Max(meshBounds.Extents, new Vector3(0.01f)) * 2f;
        xPoints = PointsAlong(size.X);
        yPoints = PointsAlong(size.Y);
        zPoints = PointsAlong(size.Z);
        start = meshBounds.Min;
        step = size / new Vector3(xPoints - 1, yPoints - 1, zPoints - 1);

        // Goes from each vertex to the few grid points around it, rather than trying all pairs.
        float range = 1.5f * gridDistance;
        var found = new List<ushort>?[xPoints * yPoints * zPoints];
        for (int vertex = 0; vertex < vertices.Length; vertex++)
        {
            Vector3 first = (vertices[vertex] - start - new Vector3(range)) / step,
                last = (vertices[vertex] - start + new Vector3(range)) / step;
            for (int x = First(first.X); x <= Last(last.X, xPoints); x++)
            for (int y = First(first.Y); y <= Last(last.Y, yPoints); y++)
            for (int z = First(first.Z); z <= Last(last.Z, zPoints); z++)
                if (Vector3.DistanceSquared(PointAt(x, y, z), vertices[vertex]) < range * range)
                    (found[IndexOf(x, y, z)] ??= []).Add((ushort)vertex);
        }
        lookUp = Array.ConvertAll(found, list => list?.ToArray() ?? []);

        int PointsAlong(float length) => (int)Maths.Clamp(MathF.Ceiling(length / gridDistance), 2f, 100f);
        static int First(float place) => Math.Max(0, Numbers.CeilToInt(place));
        static int Last(float place, int points) => Math.Min(points - 1, Numbers.FloorToInt(place));
    }

    /// <summary>The search point nearest to a point.</summary>
    public Vector3 Closest(Vector3 point)
    {
        var (x, y, z) = Nearest(point);
        return PointAt(x, y, z);
    }

    /// <summary>The vertices around the search point nearest to a point, in ascending order. Read only.</summary>
    public ushort[] SearchPoints(Vector3 point)
    {
        var (x, y, z) = Nearest(point);
        return lookUp[IndexOf(x, y, z)];
    }

    /// <summary>
    /// Marks the search point nearest to a point, and its vertices, on the developer overlay. From within OnDevDraw.
    /// </summary>
    public void DebugDraw(Vector3[] verts, Vector3 referencePoint)
    {
        var (x, y, z) = Nearest(referencePoint);
        Color color = palette[IndexOf(x, y, z) % palette.Length];
        foreach (ushort vertex in lookUp[IndexOf(x, y, z)])
            DevOverlay.Sphere(verts[vertex], 0.02f, color);
        DevOverlay.Box(new Bounds(PointAt(x, y, z), new Vector3(1.5f)), color);
        DevOverlay.Sphere(PointAt(x, y, z), 2.25f, color);
    }

    /// <summary>
    /// The size of the vertex lists. The search points take no room, since their positions are calculated.
    /// </summary>
    public virtual int GetSizeInBytes() => lookUp.Sum(vertices => vertices.Length * sizeof(ushort));

    public override string ToString() =>
        lookUp.Length == 0
            ? "Lookup: null | Point Search null"
            : $"Lookup: {lookUp.Length} | Point Search {lookUp.Length}";

    private (int X, int Y, int Z) Nearest(Vector3 point)
    {
        Vector3 place = (point - start) / step;
        return (Nearest(place.X, xPoints), Nearest(place.Y, yPoints), Nearest(place.Z, zPoints));
    }

    // Halfway between two points, the first one is chosen.
    private static int Nearest(float place, int points) =>
        (int)Maths.Clamp(MathF.Ceiling(place - 0.5f), 0f, points - 1);

    private Vector3 PointAt(int x, int y, int z) => start + step * new Vector3(x, y, z);

    private int IndexOf(int x, int y, int z) => (x * yPoints + y) * zPoints + z;
}
