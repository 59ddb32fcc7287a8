using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// Presses ruts into the mud. Other threads may do so too, one at a time, while the main thread leaves the patch alone.
public partial class Mud
{
    public const float DEFORMATION_WIDTH_MUTLIPLIER = 0.526f;

    private const byte AtRest = 127;
    private const float Behind = -0.1f; // metres; what lies further behind a wheel keeps the shape that it was left in

    // A triangle is filed under its centre, which is often a bucket away from its corners.
    private static readonly Vector3 filedApart = new(BucketSize * 2f);

    private static readonly float[] offsetShares =
    [
        .. Enumerable.Range(0, 256).Select(code => NormalizeOffset((byte)code)),
    ];

    private readonly List<ushort> moved = []; // vertices that have moved since the mesh was last shown, and those whose normals that changes
    private Vector3[] untouched = []; // where each vertex was before any wheel came
    private byte[] xDisplacement = [],
        yDisplacement = [],
        zDisplacement = [];
    private byte[] lastDeformUpdate = []; // for each vertex, the last update in which it was added to that list
    private byte deformCounter = 1; // the number of the current update
    private bool movesSideways;
    private Shelves verticesAt = null!; // the vertices that yield, by the buckets of the triangle lookup
    private Shelves cornersAt = null!; // for each vertex, its places in the triangle list

    /// <summary>Presses the visible mesh. A vertex takes the shape of the last press; presses don't add up.</summary>
    /// <param name="uploadMeshData">Whether the change shows by itself at the end of the frame.</param>
    /// <param name="recalculateNormals">
    /// Whether to recalculate the normals: once, when the change shows, however many wheels have pressed there.
    /// </param>
    public void DeformAtPoint(
        Vector3 point,
        Vector3 deformDirection,
        in ImpactData impact,
        float timeStep,
        bool uploadMeshData,
        bool recalculateNormals,
        float? deformDistanceMultiplier = null
    )
    {
        if (impact == ImpactData.None)
            return;
        var press = new DeformData(point, deformDirection, impact);
        press.distanceMultiplier = deformDistanceMultiplier ?? press.distanceMultiplier;
        float power = Numbers.Clamp01(press.deformPower * timeStep * 2f);
        Vector3 size =
            Vector3.Abs(press.end - press.start) + new Vector3(press.deformRadius * DEFORMATION_WIDTH_MUTLIPLIER * 2f);
        int xStart = 0,
            xEnd = 0,
            zStart = 0,
            zEnd = 0;
        mudTriangleLookup.GetRanges(new Bounds(point, size + filedApart), ref xStart, ref xEnd, ref zStart, ref zEnd);
        for (int z = zStart; z <= zEnd; z++)
        {
            int row = z * mudTriangleLookup.XBuckets;
            foreach (int vertex in verticesAt.On(row + xStart, row + xEnd))
            {
                if (!Deform(vertex, press, power))
                    continue;
                hasUpdated |= uploadMeshData;
                if (recalculateNormals)
                    RenewNormalOf(vertex);
                else
                    Fine?.Touch(vertex);
            }
        }
    }

    /// <summary>Lowers a triangle that wheels stand on, for good.</summary>
    public void DeformCollider(int triangle, in ImpactData impact)
    {
        foreach (int vertex in colliderTriangles.AsSpan(triangle * 3, 3))
            colliderPoints[vertex].Y = MathF.Max(
                colliderPoints[vertex].Y - impact.deformForce * Clock.Delta,
                BottomAt(vertex)
            );
    }

    /// <summary>Recalculates all normals, after many presses that left them as they were.</summary>
    public void RecalculateNormals()
    {
        Array.Clear(normals);
        for (int triangle = 0; triangle < triangles.Length / 3; triangle++)
        {
            Vector3 face = CalculateFaceNormal(triangle);
            foreach (int vertex in triangles.AsSpan(triangle * 3, 3))
                normals[vertex] += face;
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = Vectors.Normalise(normals[i]);
    }

    /// <summary>Leans the normals of a triangle's muddy corners towards its own: the larger it is, the more.</summary>
    public void CalculateNormal(int a, int b, int c)
    {
        Vector3 face = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
        foreach (int vertex in (ReadOnlySpan<int>)[a, b, c])
            if (colors32[vertex].r >= MIN_MUD_VALUE)
                normals[vertex] = Vectors.Normalise(normals[vertex] + face);
    }

    public Vector3 CalculateFaceNormal(int triangle)
    {
        var (a, b, c) = Corners(triangle);
        return Maths.CalculateNormal(a, b, c);
    }

    /// <summary>The offset that a byte stands for, as a share of <see cref="depth"/>.</summary>
    public static float NormalizeOffset(byte code) => (code - AtRest) / (float)AtRest;

    /// <summary>An offset in metres as a byte; no vertex moves further than <see cref="depth"/>.</summary>
    public byte InverseNormalizeOffset(float value) =>
        (byte)Numbers.Clamp((depth + value) / (2f * depth) * 255f, 0f, 255f);

    // Firm ground keeps the normals that it shares with its neighbours.
    private void RenewNormalOf(int vertex)
    {
        if (lastDeformUpdate[vertex] == deformCounter || colors32[vertex].r < MIN_MUD_VALUE)
            return;
        lastDeformUpdate[vertex] = deformCounter;
        moved.Add((ushort)vertex);
        Fine?.Touch(vertex);
    }

    private void RenewNormals()
    {
        for (int i = 0, count = moved.Count; i < count; i++)
            foreach (int corner in cornersAt.On(moved[i]))
            foreach (ushort vertex in triangles.AsSpan(corner / 3 * 3, 3))
                RenewNormalOf(vertex);
        foreach (ushort vertex in moved)
        {
            Vector3 sum = Vector3.Zero;
            foreach (int corner in cornersAt.On(vertex))
            {
                var (a, b, c) = Corners(corner / 3);
                sum += Vector3.Cross(b - a, c - a);
            }
            normals[vertex] = Vectors.Normalise(sum);
        }
        moved.Clear();
        if (++deformCounter != 0)
            return;
        Array.Clear(lastDeformUpdate); // or vertices from long ago would seem to be on the list
        deformCounter = 1;
    }

    private void BeginAtRest()
    {
        untouched = [.. points];
        byte[] Codes() => [.. Enumerable.Repeat(AtRest, points.Length)];
        xDisplacement = Codes();
        yDisplacement = Codes();
        zDisplacement = Codes();
        lastDeformUpdate = new byte[points.Length];
        moved.EnsureCapacity(points.Length);
        cornersAt = new Shelves(points.Length, Array.ConvertAll(triangles, vertex => (int)vertex));
        movesSideways = horizontalDisplacementArray.Any(share => share != 0f);
        var lookup = mudTriangleLookup;
        verticesAt = new Shelves(
            lookup.XBuckets * lookup.ZBuckets,
            [
                .. points.Select(
                    (point, vertex) =>
                        colors32[vertex].r < MIN_MUD_VALUE
                            ? -1
                            : lookup.GetXBucket(point.X) + lookup.GetZBucket(point.Z) * lookup.XBuckets
                ),
            ]
        );
    }

    // Returns whether the vertex has changed: most of those around a wheel have their shape from the step before.
    private bool Deform(int vertex, in DeformData press, float power)
    {
        Vector3 rest = untouched[vertex];
        float x = rest.X - press.point.X,
            z = rest.Z - press.point.Z;
        if (x * press.forward.X + z * press.forward.Z <= Behind)
            return false;
        float distance = MathF.Sqrt(x * x + z * z);
        if (distance > press.deformRadius)
            return false;

        if (movesSideways)
            distance -= distance * Read(horizontalDisplacementArray, press.Normalize(distance));
        float target =
            colors32[vertex].r
            / 255f
            * Read(verticalDisplacementArray, press.Normalize(distance))
            * press.distanceMultiplier
            * depth;
        Vector3 offset = press.down * (target * power);
        byte right = InverseNormalizeOffset(offset.X),
            up = InverseNormalizeOffset(offset.Y),
            ahead = InverseNormalizeOffset(offset.Z);
        if (right == xDisplacement[vertex] && up == yDisplacement[vertex] && ahead == zDisplacement[vertex])
            return false;
        (xDisplacement[vertex], yDisplacement[vertex], zDisplacement[vertex]) = (right, up, ahead);
        offset = new Vector3(offsetShares[right], offsetShares[up], offsetShares[ahead]) * depth;
        points[vertex] = rest + offset;
        colors32[vertex].g = (byte)(Numbers.InverseLerp(mudMinHeight, mudMaxHeight, offset.Y) * 255f);
        return true;

        // Interpolates between the samples, or steps would run along the walls of a rut.
        static float Read(float[] samples, float at)
        {
            at = Numbers.Clamp(at * 0.5f * CURVE_RESOLUTION, 0f, CURVE_RESOLUTION - 1);
            int before = Math.Min((int)at, CURVE_RESOLUTION - 2);
            return Numbers.Lerp(samples[before], samples[before + 1], at - before);
        }
    }
}
