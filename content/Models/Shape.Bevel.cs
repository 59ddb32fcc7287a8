using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

public sealed partial class Shape
{
    /// <summary>
    /// Breaks every sharp edge by a narrow face, the way a file would, so that it catches the light. Smooth edges stay
    /// as they are.
    /// </summary>
    /// <param name="width">How far each edge moves into its faces; less where edges are short.</param>
    /// <param name="sharperThan">The angle in degrees between two faces from which their edge counts as sharp.</param>
    /// <param name="where">Which edges to break, by their middle; null takes all.</param>
    public Shape Bevel(float width, float sharperThan = 40f, Func<Vector3, bool>? where = null)
    {
        if (width <= 0f)
            return this;
        var edges = FindEdges();
        var normals = Faces.ConvertAll(Normal);
        float limit = MathF.Cos(sharperThan * Numbers.DegreesToRadians);
        bool IsSharp(int f, int g, int a, int b) =>
            Vector3.Dot(normals[f], normals[g]) < limit && (where is null || where((Points[a] + Points[b]) / 2f));

        // Corners that meet in a point stay together as long as no sharp edge lies between them.
        var firstCorner = new int[Faces.Count];
        int total = 0;
        for (int f = 0; f < Faces.Count; f++)
        {
            firstCorner[f] = total;
            total += Faces[f].Corners.Length;
        }
        var groups = new Groups(total);
        var shortest = new float[Points.Count];
        Array.Fill(shortest, float.PositiveInfinity);
        foreach (var ((a, b), (f, i)) in edges)
        {
            float length = Vector3.Distance(Points[a], Points[b]);
            shortest[a] = MathF.Min(shortest[a], length);
            shortest[b] = MathF.Min(shortest[b], length);
            if (!edges.TryGetValue((b, a), out var other) || IsSharp(f, other.Face, a, b))
                continue;
            int next = (i + 1) % Faces[f].Corners.Length,
                otherNext = (other.Corner + 1) % Faces[other.Face].Corners.Length;
            groups.Join(firstCorner[f] + i, firstCorner[other.Face] + otherNext);
            groups.Join(firstCorner[f] + next, firstCorner[other.Face] + other.Corner);
        }

        // Each group moves away from its one or two sharp edges.
        var inward = new Dictionary<int, (Vector3 First, Vector3 Second, int Count)>();
        foreach (var ((a, b), (f, i)) in edges)
        {
            if (!edges.TryGetValue((b, a), out var other) || !IsSharp(f, other.Face, a, b))
                continue;
            Vector3 into = Vectors.Normalise(Vector3.Cross(normals[f], Points[b] - Points[a]));
            foreach (int corner in (ReadOnlySpan<int>)[i, (i + 1) % Faces[f].Corners.Length])
            {
                int group = groups.Of(firstCorner[f] + corner);
                inward.TryGetValue(group, out var sum);
                inward[group] = sum.Count == 0 ? (into, default, 1) : (sum.First, into, sum.Count + 1);
            }
        }

        var newPoint = new Dictionary<int, int>();
        var points = new List<Vector3>(Points);
        int PointOf(int f, int corner)
        {
            int group = groups.Of(firstCorner[f] + corner),
                old = Faces[f].Corners[corner];
            if (newPoint.TryGetValue(group, out int known))
                return known;
            if (!inward.TryGetValue(group, out var sum))
                return newPoint[group] = old;
            float step = MathF.Min(width, shortest[old] * 0.4f);
            Vector3 move =
                sum.Count == 1
                    ? sum.First * step
                    : (sum.First + sum.Second) * (step / MathF.Max(1f + Vector3.Dot(sum.First, sum.Second), 0.3f));
            points.Add(Points[old] + move);
            return newPoint[group] = points.Count - 1;
        }

        // The old faces, now smaller; then a narrow face along each sharp edge; then what is left open at the points.
        var faces = new List<Face>();
        for (int f = 0; f < Faces.Count; f++)
        {
            var corners = new int[Faces[f].Corners.Length];
            for (int i = 0; i < corners.Length; i++)
                corners[i] = PointOf(f, i);
            faces.Add(new Face(corners, Faces[f].Finish, Faces[f].Uvs));
        }
        var around = new Dictionary<int, Dictionary<int, int>>(); // at an old point: from one new point to the next
        var beside = new Dictionary<int, (int Face, int Corner)>();
        void Link(int old, int from, int to)
        {
            if (from == to)
                return;
            if (!around.TryGetValue(old, out var ring))
                around[old] = ring = [];
            ring[from] = to;
        }
        foreach (var ((a, b), (f, i)) in edges)
        {
            if (!edges.TryGetValue((b, a), out var other) || !IsSharp(f, other.Face, a, b))
                continue;
            int fa = PointOf(f, i),
                fb = PointOf(f, (i + 1) % Faces[f].Corners.Length);
            Link(a, PointOf(other.Face, (other.Corner + 1) % Faces[other.Face].Corners.Length), fa);
            if (a > b)
                continue; // the edge is met from both sides; its narrow face is made once
            beside[a] = (f, i);
            beside[b] = (f, (i + 1) % Faces[f].Corners.Length);
            int gb = PointOf(other.Face, other.Corner),
                ga = PointOf(other.Face, (other.Corner + 1) % Faces[other.Face].Corners.Length);
            // The narrow face takes the colour of the border of one neighbour; so do the corners below.
            Vector2[]? uvs = Faces[f].Uvs is { } own
                ? [own[(i + 1) % own.Length], own[i], own[i], own[(i + 1) % own.Length]]
                : null;
            faces.Add(new Face([fb, fa, ga, gb], Faces[f].Finish, uvs));
        }
        foreach (var (old, ring) in around)
            while (ring.Count > 0)
            {
                var corners = new List<int>();
                int at = ring.Keys.First();
                while (ring.Remove(at, out int next))
                {
                    corners.Add(at);
                    at = next;
                }
                if (corners.Count < 3)
                    continue;
                var face = Faces[beside[old].Face];
                int corner = beside[old].Corner;
                faces.Add(
                    new Face(
                        [.. corners],
                        face.Finish,
                        face.Uvs is null ? null : [.. corners.ConvertAll(_ => face.Uvs[corner])]
                    )
                );
            }

        Points.Clear();
        Points.AddRange(points);
        Faces.Clear();
        Faces.AddRange(faces);
        return DropThinFaces().DropLoosePoints();
    }

    /// <summary>
    /// Finds for each edge, as from point to point, the face that runs along it and the corner where it begins.
    /// </summary>
    private Dictionary<(int From, int To), (int Face, int Corner)> FindEdges()
    {
        var edges = new Dictionary<(int, int), (int, int)>();
        for (int f = 0; f < Faces.Count; f++)
        for (int i = 0; i < Faces[f].Corners.Length; i++)
            edges[(Faces[f].Corners[i], Faces[f].Corners[(i + 1) % Faces[f].Corners.Length])] = (f, i);
        return edges;
    }

    private Shape DropLoosePoints()
    {
        var moved = new int[Points.Count];
        Array.Fill(moved, -1);
        var kept = new List<Vector3>();
        foreach (var face in Faces)
            for (int i = 0; i < face.Corners.Length; i++)
            {
                ref int index = ref moved[face.Corners[i]];
                if (index < 0)
                {
                    index = kept.Count;
                    kept.Add(Points[face.Corners[i]]);
                }
                face.Corners[i] = index;
            }
        Points.Clear();
        Points.AddRange(kept);
        return this;
    }
}
