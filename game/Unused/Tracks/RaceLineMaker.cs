using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>Shows level designers the track as a strip high above the ground, coloured by its speeds.</summary>
public static class RaceLineMaker
{
    private const float Height = 20f;

    /// <param name="m">The mesh made last time, which is destroyed; with fewer than two nodes it is the result.</param>
    /// <param name="speedGradient">At even steps from standing to the line's top speed.</param>
    public static Mesh? MakeTrackMesh(RacingLine line, TrackNode[] n, Mesh? m, Color[] speedGradient)
    {
        if (n.Length < 2)
            return m;
        if (m != null)
            EngineObject.DestroyNow(m);
        InterpolatedPoint[] points = line.InterpolatedPoints;
        int count = points.Length;
        var vertices = new Vector3[2 * count]; // the left edge, then the right one
        var colors = new Color32[2 * count];
        var triangles = new List<int>();
        for (int i = 0; i < count; i++)
        {
            InterpolatedPoint point = points[i];
            int next = (i + 1) % count;
            TrackNode before = n[point.PrevNodeID],
                after = n[point.NextNodeID];
            Vector3 left = Vectors.Normalise(Vector3.Cross(points[next].Position - point.Position, Vector3.UnitY));
            float share = Numbers.Smooth(point.Interpolation);
            vertices[i] = (point.Position + left * Numbers.Lerp(before.leftDist, after.leftDist, share)) with
            {
                Y = Height,
            };
            vertices[count + i] = (point.Position - left * Numbers.Lerp(before.rightDist, after.rightDist, share)) with
            {
                Y = Height,
            };
            colors[i] = colors[count + i] = RacingLine.ColorOf(point.TargetSpeed / line.maxSpeed, speedGradient);
            triangles.AddRange([next, count + i, i, next, count + next, count + i]);
        }
        var mesh = new Mesh("Racing line")
        {
            Positions = vertices,
            Colors = colors,
            Triangles = [.. triangles],
        };
        mesh.RecalculateNormals();
        return mesh;
    }
}
