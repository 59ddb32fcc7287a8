using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Plane = EngineLayer.Plane;

namespace FOZ.Content.Models;

public sealed partial class Shape
{
    /// <summary>Keeps what lies on the plane's positive side and closes the cut with flat faces. Cut faces must not be hollow outlines.</summary>
    public Shape Cut(Plane plane, Finish? cutFace = null)
    {
        var side = Points.ConvertAll(plane.DistanceTo);
        var crossings = new Dictionary<(int, int), int>();
        int Crossing(int a, int b)
        {
            var key = (Math.Min(a, b), Math.Max(a, b)); // the same point from both faces beside the edge
            if (crossings.TryGetValue(key, out int known)) return known;
            float t = side[key.Item1] / (side[key.Item1] - side[key.Item2]);
            return crossings[key] = Add(Vectors.LerpFree(Points[key.Item1], Points[key.Item2], t));
        }

        var kept = new List<Face>();
        foreach (var face in Faces)
        {
            var corners = new List<int>();
            var uvs = new List<Vector2>();
            for (int i = 0; i < face.Corners.Length; i++)
            {
                int next = (i + 1) % face.Corners.Length, a = face.Corners[i], b = face.Corners[next];
                if (side[a] >= 0f)
                {
                    corners.Add(a);
                    if (face.Uvs is not null) uvs.Add(face.Uvs[i]);
                }
                if (side[a] >= 0f == side[b] >= 0f) continue;
                corners.Add(Crossing(a, b));
                if (face.Uvs is not null) uvs.Add(Vectors.Lerp(face.Uvs[i], face.Uvs[next], side[a] / (side[a] - side[b])));
            }
            if (corners.Count >= 3) kept.Add(new Face([.. corners], face.Finish, face.Uvs is null ? null : [.. uvs]));
        }
        Faces.Clear();
        Faces.AddRange(kept);
        Weld();

        var edges = Faces.SelectMany(face => face.Corners.Select((corner, i) => (corner, face.Corners[(i + 1) % face.Corners.Length]))).ToHashSet();
        var border = edges
            .Where(edge => !edges.Contains((edge.Item2, edge.Item1)) && IsOnCut(edge.Item1) && IsOnCut(edge.Item2))
            .ToDictionary(edge => edge.Item2, edge => edge.Item1);
        while (border.Count > 0)
        {
            var corners = new List<int>();
            int at = border.Keys.First();
            while (border.Remove(at, out int next))
            {
                corners.Add(at);
                at = next;
            }
            if (corners.Count >= 3) Faces.Add(new Face([.. corners], cutFace ?? kept[0].Finish));
        }
        return DropLoosePoints();

        bool IsOnCut(int point) => MathF.Abs(plane.DistanceTo(Points[point])) < 0.0002f;
    }
}
