using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.Content.Trucks;

/// <summary>
/// Darkens painted sheet near its edges, where water and dirt stay. So a seam shows, and rust, which spreads from dark
/// places, begins there.
/// </summary>
internal static class SheetEdges
{
    private const float Reach = 0.24f, // metres
        Darkest = 0.72f; // the share of light that is left

    /// <summary>
    /// Lowers the alpha of a panel's colours near the edges of its paint. The light must have been baked into them
    /// before.
    /// </summary>
    public static void Shade(Mesh panel)
    {
        List<(Vector3 From, Vector3 To)> edges = FindEdges(panel);
        if (edges.Count == 0)
            return;
        Vector3[] positions = panel.Positions;
        var colors = (Color32[])panel.Colors.Clone();
        Parallel.For(0, positions.Length, i =>
        {
            float nearest = Reach * Reach;
            foreach (var (from, to) in edges)
                nearest = MathF.Min(nearest, Vector3.DistanceSquared(Closest(from, to, positions[i]), positions[i]));
            float light = Numbers.Lerp(Darkest, 1f, MathF.Sqrt(nearest) / Reach);
            colors[i].a = (byte)MathF.Max(colors[i].a * light, 8f);
        });
        panel.Colors = colors;
    }

    // An edge belongs to one painted triangle alone. Vertices stand apart where paint or normals differ, so places are
    // compared.
    private static List<(Vector3, Vector3)> FindEdges(Mesh panel)
    {
        Vector3[] positions = panel.Positions;
        Vector2[] uvs = panel.Uvs;
        int[] triangles = panel.Triangles;
        var sides = new Dictionary<(Vector3, Vector3), int>();
        for (int i = 0; i < triangles.Length; i += 3)
        {
            if (!IsPainted(uvs[triangles[i]]))
                continue;
            for (int side = 0; side < 3; side++)
            {
                var a = Rounded(positions[triangles[i + side]]);
                var b = Rounded(positions[triangles[i + (side + 1) % 3]]);
                var key = a.GetHashCode() < b.GetHashCode() ? (a, b) : (b, a);
                sides[key] = sides.GetValueOrDefault(key) + 1;
            }
        }
        var edges = new List<(Vector3, Vector3)>();
        foreach (var (side, count) in sides)
            if (count == 1)
                edges.Add(side);
        return edges;
    }

    private static bool IsPainted(Vector2 uv) => MathF.Max(uv.X, uv.Y) > PanelLayout.UndercoatPatch * 2f;

    private static Vector3 Rounded(Vector3 point) =>
        new(MathF.Round(point.X, 4), MathF.Round(point.Y, 4), MathF.Round(point.Z, 4));

    private static Vector3 Closest(Vector3 from, Vector3 to, Vector3 point)
    {
        Vector3 way = to - from;
        return from + way * Numbers.Clamp01(Vector3.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-12f));
    }
}
