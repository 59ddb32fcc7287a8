using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework.Paths;

/// <summary>
/// A smooth line through control points, such as a racing line. It is drawn with many straight chords, and every
/// distance is measured on them. Any thread may read it while none recalculates it.
/// </summary>
public partial class Path
{
    private readonly bool looped; // the last control point leads back to the first
    private readonly List<InterpolatedPoint> interpolatedPoints;
    private readonly int[] interpPointIndexes; // where each control point lies among the interpolated ones
    private Point[] points;
    private float[] interpolatedDistances = []; // from the start to each interpolated point
    private int[] controlsBefore = []; // for each interpolated point, the last control point up to there
    private int[] firstInStretch = []; // for each of as many equal stretches as the path has points, the first point in it
    private float totalDistance;

    /// <param name="points">Kept, not copied. After moving them, recalculate.</param>
    /// <param name="interpDistance">About how far apart the interpolated points lie, in metres.</param>
    public Path(Point[] points, bool looped, float interpDistance, int defaultBufferSize = 0)
    {
        this.points = points;
        this.looped = looped;
        interpolatedPoints = new List<InterpolatedPoint>(defaultBufferSize);
        interpPointIndexes = new int[points.Length];
        RecalculatePoints(interpDistance);
    }

    public Path(Vector3[] points, PathType pathType, bool looped, float interpDistance)
        : this(GetPoints(points, pathType, looped), looped, interpDistance) { }

    public Point[] Points => points;

    /// <summary>The path's own list, not a copy.</summary>
    public List<InterpolatedPoint> InterpPoints => interpolatedPoints;
    public int InterpPointCount => interpolatedPoints.Count;

    /// <summary>In metres, including the way back to the start of a loop.</summary>
    public float Length => totalDistance;

    public static Point[] GetPoints(Vector3[] points, PathType pathType, bool looped)
    {
        if (pathType == PathType.Straight)
            return Array.ConvertAll(points, position => new Point(position));
        var result = new Point[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            int last = points.Length - 1;
            Vector3 next =
                    points[
                        i < last ? i + 1
                        : looped ? 0
                        : i
                    ],
                previous =
                    points[
                        i > 0 ? i - 1
                        : looped ? last
                        : 0
                    ];
            // Both tangents point forwards, so the curve swings a little as it arrives. Racing lines are tuned to it.
            Vector3 tangent = Maths.Normalized(next - previous) / 2f;
            result[i] = new Point(points[i], tangent, tangent);
        }
        return result;
    }

    /// <summary>Takes new control points, as many as before.</summary>
    public void Regenerate(Point[] points, float distance)
    {
        if (points.Length != this.points.Length)
            throw new Exception("Regenerate can only be called ");
        this.points = points;
        RecalculatePoints(distance);
    }

    /// <param name="distance">About how far apart the interpolated points lie, in metres.</param>
    public void RecalculatePoints(float distance)
    {
        if (!(distance > 0f))
            throw new ArgumentOutOfRangeException(
                nameof(distance),
                distance,
                "The distance between points must be above 0."
            );
        interpolatedPoints.Clear();
        if (points.Length < 2)
            return;

        interpolatedPoints.Add(new InterpolatedPoint(points[0].position, 0f));
        for (int i = 0; i < points.Length; i++)
        {
            interpPointIndexes[i] = interpolatedPoints.Count - 1;
            if (i < points.Length - 1)
                AddSegment(points[i], points[i + 1], distance);
            else if (looped)
                AddSegment(points[i], points[0], distance);
        }
        MeasureDistances();
    }

    /// <summary>The curve between two control points, at <paramref name="step"/> from 0 to 1.</summary>
    public static Vector3 CalculateHermiteStep(
        float step,
        Vector3 point1,
        Vector3 outTan,
        Vector3 point2,
        Vector3 inTan
    )
    {
        float squared = step * step,
            cubed = squared * step;
        float h1 = 2f * cubed - 3f * squared + 1f,
            h2 = 3f * squared - 2f * cubed,
            h3 = cubed - 2f * squared + step,
            h4 = cubed - squared;
        return h1 * point1 + h2 * point2 + h3 * outTan + h4 * -inTan;
    }

    /// <summary>Shows the line on the developer overlay, from within OnDevDraw. Players see nothing of it.</summary>
    public void DrawDebug()
    {
        for (int i = 1; i < interpolatedPoints.Count; i++)
            DevOverlay.Line(interpolatedPoints[i - 1], interpolatedPoints[i], Color.Yellow);
    }

    private void AddSegment(Point from, Point to, float distance)
    {
        float length = Vector3.Distance(from, to);
        if (length == 0f)
            return;
        int steps = (int)(1f / (MathF.Min(distance, length) / length));
        for (int k = 1; k <= steps; k++)
        {
            float step = (float)k / steps;
            interpolatedPoints.Add(
                new InterpolatedPoint(
                    CalculateHermiteStep(step, from.position, from.outTangent, to.position, to.inTangent),
                    step
                )
            );
        }
    }

    private void MeasureDistances()
    {
        int count = interpolatedPoints.Count;
        if (count > interpolatedDistances.Length) // a path that is recalculated in every frame keeps its tables
        {
            int room = interpolatedPoints.Capacity;
            interpolatedDistances = new float[room];
            xs = new float[room];
            ys = new float[room];
            zs = new float[room];
            controlsBefore = new int[room];
            firstInStretch = new int[room];
        }
        totalDistance = 0f;
        for (int i = 0, control = 0; i < count; i++)
        {
            Vector3 position = interpolatedPoints[i].Position;
            if (i > 0)
                totalDistance += Vector3.Distance(position, interpolatedPoints[i - 1]);
            interpolatedDistances[i] = totalDistance;
            xs[i] = position.X;
            ys[i] = position.Y;
            zs[i] = position.Z;
            while (control + 1 < points.Length && interpPointIndexes[control + 1] <= i)
                control++;
            controlsBefore[i] = control;
        }
        for (int stretch = 0, i = 0; stretch < count; stretch++)
        {
            while (i < count - 1 && interpolatedDistances[i] < totalDistance * stretch / count)
                i++;
            firstInStretch[stretch] = i;
        }
    }
}
