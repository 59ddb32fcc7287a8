/*
 * Splits the faces of a shape along a plane and, for Cut, drops one side and caps the opening.
 * Slice does the splitting for both; Cut then removes the faces behind the plane and finds the
 * open rim by its edges that lack a reversed twin. Both change the shape in place and return it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Plane = EngineLayer.Plane;

namespace FOZ.Content.Models;

public sealed partial class Shape
{
    /// <summary>Keeps what lies on the plane's positive side and closes the cut with flat faces. Cut faces must not be hollow
    /// outlines.</summary>
    public Shape Cut(Plane plane, Finish? cutFace = null)
    {
        Slice(plane);
        // The middle decides, because corners on the cut measure about zero with either sign.
        Faces.RemoveAll(face => plane.DistanceTo(Middle(face)) < 0f);
        Weld();

        var edges = Faces.SelectMany(face => face.Corners.Select((corner, i) => (corner, face.Corners[(i + 1) % face.Corners.Length])))
            .ToHashSet();
        // Leads from the end of each edge to its start, so the walk below runs against the rim:
        // edges 1-2, 2-3 and 3-1 give the cap 2, 1, 3, whose edges are the missing twins.
        // ToDictionary throws if two rim edges end at one point.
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
            if (corners.Count >= 3) Faces.Add(new Face([.. corners], cutFace ?? Faces[0].Finish));
        }
        return DropLoosePoints();

        bool IsOnCut(int point) => MathF.Abs(plane.DistanceTo(Points[point])) < 0.0002f;
    }

    /// <summary>Splits the faces that the plane crosses, so that the piece can be bent there.</summary>
    public Shape Slice(Plane plane)
    {
        var side = Points.ConvertAll(plane.DistanceTo);
        var crossings = new Dictionary<(int, int), int>();
        int Crossing(int a, int b)
        {
            var key = (Math.Min(a, b), Math.Max(a, b)); // the same point from both faces beside the edge
            if (crossings.TryGetValue(key, out int known)) return known;
            // Distances of 3 and -1 give 3 / 4 of the way from the first point of the key.
            float t = side[key.Item1] / (side[key.Item1] - side[key.Item2]);
            return crossings[key] = Add(Vectors.LerpFree(Points[key.Item1], Points[key.Item2], t));
        }

        // Loops over a copy, because back halves join Faces meanwhile; their new points have no
        // entry in side.
        foreach (var face in Faces.ToArray())
        {
            var halves = (Front: new List<(int, Vector2)>(), Back: new List<(int, Vector2)>());
            for (int i = 0; i < face.Corners.Length; i++)
            {
                int next = (i + 1) % face.Corners.Length, a = face.Corners[i], b = face.Corners[next];
                (side[a] >= 0f ? halves.Front : halves.Back).Add((a, face.Uvs?[i] ?? default));
                if (side[a] >= 0f == side[b] >= 0f) continue;
                var crossing = (Crossing(a, b), face.Uvs is null ? default
                    : Vectors.Lerp(face.Uvs[i], face.Uvs[next], side[a] / (side[a] - side[b])));
                halves.Front.Add(crossing);
                halves.Back.Add(crossing);
            }
            // A crossed face gives each half two crossings and at least one corner: a triangle
            // with one corner in front makes halves of 3 and 4. Otherwise one half is empty and
            // the face stays whole.
            if (halves.Front.Count < 3 || halves.Back.Count < 3) continue;
            Face front = Half(halves.Front);
            Faces.Add(Half(halves.Back));
            (face.Corners, face.Uvs) = (front.Corners, front.Uvs);

            Face Half(List<(int Corner, Vector2 Uv)> corners) =>
                new([.. corners.Select(corner => corner.Corner)], face.Finish,
                    face.Uvs is null ? null : [.. corners.Select(corner => corner.Uv)]);
        }
        return this;
    }
}
