using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>
/// Halves the edges of mud, for ruts with smooth walls whichever way they run. The points that there were keep their numbers, by which the
/// ground that wheels stand on finds its mud; and the border stays as it is, where firm ground joins on.
/// </summary>
internal static class FineMud
{
    public static Mesh Of(Mesh coarse)
    {
        int[] corners = coarse.Triangles;
        Color32[] colors = coarse.Colors;
        var edges = new Dictionary<(int, int), int>(corners.Length); // each with the number of its middle
        var ends = new List<(int A, int B)>(corners.Length);
        var seen = new HashSet<(int, int)>(corners.Length);
        for (int i = 0; i < corners.Length; i++)
        {
            var edge = Between(corners[i], corners[i % 3 == 2 ? i - 2 : i + 1]);
            if (seen.Add(edge) || !Yields(edge.A) && !Yields(edge.B)) continue;
            edges[edge] = colors.Length + ends.Count;
            ends.Add(edge);
        }

        var triangles = new List<int>(corners.Length * 4);
        for (int i = 0; i < corners.Length; i += 3) Split(corners[i], corners[i + 1], corners[i + 2]);
        var fine = new Mesh(coarse.Name)
        {
            Positions = WithMiddles(coarse.Positions, static (a, b) => (a + b) / 2f),
            Normals = WithMiddles(coarse.Normals, static (a, b) => Vectors.Normalise(a + b)),
            Uvs = WithMiddles(coarse.Uvs, static (a, b) => (a + b) / 2f),
            Colors = WithMiddles(colors, static (a, b) => Color.Lerp(a, b, 0.5f)),
            Triangles = [.. triangles],
        };
        fine.Bounds = coarse.Bounds;
        return fine;

        bool Yields(int point) => colors[point].r >= Mud.MIN_MUD_VALUE;

        T[] WithMiddles<T>(T[] values, Func<T, T, T> middle) => [.. values, .. ends.Select(edge => middle(values[edge.A], values[edge.B]))];

        void Split(int a, int b, int c)
        {
            // Turned until the halved edges come first.
            for (int turn = 0; turn < 3 && !(Middle(a, b) >= 0 && Middle(c, a) < 0); turn++) (a, b, c) = (b, c, a);
            int ab = Middle(a, b), bc = Middle(b, c), ca = Middle(c, a);
            if (ab < 0) triangles.AddRange([a, b, c]);
            else if (bc < 0) triangles.AddRange([a, ab, c, ab, b, c]);
            else if (ca < 0) triangles.AddRange([a, ab, c, ab, bc, c, ab, b, bc]);
            else triangles.AddRange([a, ab, ca, ab, b, bc, ca, bc, c, ab, bc, ca]);
        }

        int Middle(int a, int b) => edges.GetValueOrDefault(Between(a, b), -1);
    }

    private static (int A, int B) Between(int a, int b) => a < b ? (a, b) : (b, a);
}
