using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

// How ruts come about. Other threads may press too, one at a time, while the main thread leaves the patch alone.
public partial class Mud
{
    public const float DEFORMATION_WIDTH_MUTLIPLIER = 0.526f;

    private const byte AtRest = 127;
    private const float Behind = -0.1f; // metres; what lies further behind a wheel keeps the shape that it was left in

    // A triangle is filed under its centre, which is often a bucket away from its corners.
    private static readonly Vector3 filedApart = new(BucketSize * 2f);

    private static readonly float[] offsetShares = [.. Enumerable.Range(0, 256).Select(code => NormalizeOffset((byte)code))];

    private readonly List<ushort> pressed = new(512);
    private byte[] xDisplacement = [], yDisplacement = [], zDisplacement = [];
    private byte[] lastDeformUpdate = []; // the press that last moved each vertex: many triangles share it, yet it moves once
    private byte deformCounter;

    /// <summary>Presses the visible mesh. A vertex takes the shape of the last press; presses don't add up.</summary>
    /// <param name="uploadMeshData">Whether it shows by itself when the frame ends.</param>
    public void DeformAtPoint(Vector3 point, Vector3 deformDirection, in ImpactData impact, float timeStep, bool uploadMeshData,
        bool recalculateNormals, float? deformDistanceMultiplier = null)
    {
        if (impact == ImpactData.None) return;
        deformCounter++;
        var press = new DeformData(point, deformDirection, impact);
        press.distanceMultiplier = deformDistanceMultiplier ?? press.distanceMultiplier;
        Vector3 size = Vector3.Abs(press.end - press.start) + new Vector3(press.deformRadius * DEFORMATION_WIDTH_MUTLIPLIER * 2f);
        var footprint = new Bounds(point, size + filedApart);
        foreach (int triangle in TrianglesIn(footprint))
            foreach (int vertex in triangles.AsSpan(triangle * 3, 3))
                if (lastDeformUpdate[vertex] != deformCounter && Deform(vertex, press, timeStep)) lastDeformUpdate[vertex] = deformCounter;
        if (recalculateNormals) RecalculateNormals(footprint);
        hasUpdated |= uploadMeshData;
    }

    /// <summary>Lowers a triangle that wheels stand on, for good.</summary>
    public void DeformCollider(int triangle, in ImpactData impact)
    {
        foreach (int vertex in colliderTriangles.AsSpan(triangle * 3, 3))
            colliderPoints[vertex].Y = MathF.Max(colliderPoints[vertex].Y - impact.deformForce * Clock.Delta, BottomAt(vertex));
    }

    /// <summary>All of them anew, after much has been pressed without.</summary>
    public void RecalculateNormals()
    {
        Array.Clear(normals);
        for (int triangle = 0; triangle < triangles.Length / 3; triangle++)
        {
            Vector3 face = CalculateFaceNormal(triangle);
            foreach (int vertex in triangles.AsSpan(triangle * 3, 3)) normals[vertex] += face;
        }
        for (int i = 0; i < normals.Length; i++) normals[i] = Vectors.Normalise(normals[i]);
    }

    /// <summary>Leans the normals of a triangle's muddy corners towards its own: the larger it is, the more.</summary>
    public void CalculateNormal(int a, int b, int c)
    {
        Vector3 face = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
        foreach (int vertex in (ReadOnlySpan<int>)[a, b, c])
            if (colors32[vertex].r >= MIN_MUD_VALUE) normals[vertex] = Vectors.Normalise(normals[vertex] + face);
    }

    public Vector3 CalculateFaceNormal(int triangle)
    {
        var (a, b, c) = Corners(triangle);
        return Maths.CalculateNormal(a, b, c);
    }

    /// <summary>As a share of <see cref="depth"/>.</summary>
    public static float NormalizeOffset(byte code) => (code - AtRest) / (float)AtRest;

    /// <summary>An offset in metres as a byte; no vertex moves further than <see cref="depth"/>.</summary>
    public byte InverseNormalizeOffset(float value) => (byte)Numbers.Clamp((depth + value) / (2f * depth) * 255f, 0f, 255f);

    // Firm ground keeps the normals that it shares with its neighbours.
    private void RecalculateNormals(Bounds area)
    {
        Vector2 low = area.Min.XZ(), high = area.Max.XZ();
        var around = TrianglesIn(new Bounds(area.Center, area.Size + filedApart));
        pressed.Clear();
        foreach (int triangle in around)
            foreach (ushort vertex in triangles.AsSpan(triangle * 3, 3))
            {
                if (normals[vertex] == Vector3.Zero || !IsInside(vertex)) continue;
                normals[vertex] = Vector3.Zero;
                pressed.Add(vertex);
            }
        foreach (int triangle in around)
        {
            var (a, b, c) = Corners(triangle);
            Vector3 face = Vector3.Cross(b - a, c - a);
            foreach (ushort vertex in triangles.AsSpan(triangle * 3, 3))
                if (IsInside(vertex)) normals[vertex] += face;
        }
        foreach (ushort vertex in pressed) normals[vertex] = Vectors.Normalise(normals[vertex]);

        bool IsInside(ushort vertex)
        {
            Vector3 point = points[vertex];
            return point.X > low.X && point.X < high.X && point.Z > low.Y && point.Z < high.Y && colors32[vertex].r >= MIN_MUD_VALUE;
        }
    }

    private void BeginAtRest()
    {
        byte[] Codes() => [.. Enumerable.Repeat(AtRest, points.Length)];
        xDisplacement = Codes();
        yDisplacement = Codes();
        zDisplacement = Codes();
        lastDeformUpdate = new byte[points.Length];
    }

    private bool Deform(int vertex, in DeformData press, float timeStep)
    {
        if (colors32[vertex].r < MIN_MUD_VALUE) return false;
        Vector3 rest = points[vertex] - OffsetOf(vertex), fromWheel = (rest - press.point).RemoveY();
        float distance = fromWheel.Length();
        if (distance > press.deformRadius || Vector3.Dot(fromWheel, press.forward) <= Behind) return false;

        distance -= distance * Read(horizontalDisplacementArray, press.Normalize(distance));
        float target = colors32[vertex].r / 255f * Read(verticalDisplacementArray, press.Normalize(distance)) * press.distanceMultiplier * depth;
        Vector3 offset = press.down * (target * Numbers.Clamp01(press.deformPower * timeStep * 2f));
        xDisplacement[vertex] = InverseNormalizeOffset(offset.X);
        yDisplacement[vertex] = InverseNormalizeOffset(offset.Y);
        zDisplacement[vertex] = InverseNormalizeOffset(offset.Z);
        offset = OffsetOf(vertex);
        points[vertex] = rest + offset;
        colors32[vertex].g = (byte)(Numbers.InverseLerp(mudMinHeight, mudMaxHeight, offset.Y) * 255f);
        return true;

        // Between two samples there is a slope: steps would run along the walls of a rut.
        static float Read(float[] samples, float at)
        {
            at = Numbers.Clamp(at * 0.5f * CURVE_RESOLUTION, 0f, CURVE_RESOLUTION - 1);
            int before = Math.Min((int)at, CURVE_RESOLUTION - 2);
            return Numbers.Lerp(samples[before], samples[before + 1], at - before);
        }
    }

    private Vector3 OffsetOf(int vertex) =>
        new Vector3(offsetShares[xDisplacement[vertex]], offsetShares[yDisplacement[vertex]], offsetShares[zDisplacement[vertex]]) * depth;
}
