using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Models;

public sealed partial class Shape
{
    /// <summary>Gives an open surface a back that meets it at the border: the plainest way to close it.</summary>
    /// <param name="depth">The distance between front and back.</param>
    /// <param name="back">What the back is made of; null for the same as the front.</param>
    public Shape Lined(float depth, Finish? back = null)
    {
        var edges = FindEdges();
        var isBorder = new bool[Points.Count];
        foreach (var (a, b) in edges.Keys)
            if (!edges.ContainsKey((b, a)))
                isBorder[a] = isBorder[b] = true;
        var normals = new Vector3[Points.Count];
        foreach (var face in Faces)
        foreach (int corner in face.Corners)
            normals[corner] += AreaVector(face);
        int[] behind =
        [
            .. isBorder.Select(
                (stays, point) => stays ? point : Add(Points[point] - Vectors.Normalise(normals[point]) * depth)
            ),
        ];
        foreach (var face in Faces.ToArray())
            Faces.Add(new Face([.. face.Corners.Reverse().Select(corner => behind[corner])], back ?? face.Finish));
        return this;
    }

    /// <summary>
    /// Gives an open surface a back and a rounded rim, like pressed sheet metal. The surface keeps its size, faces and
    /// texture coordinates; the rim takes the colour of the surface's border.
    /// </summary>
    /// <param name="roundness">Radius of the rim; at most the thickness.</param>
    /// <param name="steps">Narrow faces across the rim; 0 for a sharp one.</param>
    /// <param name="back">What the back is made of; null for the same as the front.</param>
    public Shape Thicken(float thickness, float roundness, int steps = 2, Finish? back = null)
    {
        roundness = MathF.Min(roundness, thickness * 0.95f);
        var normals = new Vector3[Points.Count];
        var edges = FindEdges();
        foreach (var face in Faces)
        {
            Vector3 normal = Normal(face);
            for (int i = 0; i < face.Corners.Length; i++)
            {
                // By angle, so that the back keeps the same distance from wide and narrow faces.
                Vector3 point = Points[face.Corners[i]];
                normals[face.Corners[i]] +=
                    normal
                    * Vectors.Angle(
                        Points[face.Corners[(i + 1) % face.Corners.Length]] - point,
                        Points[face.Corners[(i + face.Corners.Length - 1) % face.Corners.Length]] - point
                    );
            }
        }
        for (int i = 0; i < normals.Length; i++)
            normals[i] = Vectors.Normalise(normals[i]);

        var outward = new Dictionary<int, (Vector3 First, Vector3 Second)>();
        var border = new List<(int A, int B, int Face, int Corner)>();
        foreach (var ((a, b), (f, corner)) in edges)
        {
            if (edges.ContainsKey((b, a)))
                continue;
            border.Add((a, b, f, corner));
            Vector3 direction = Points[b] - Points[a];
            foreach (int end in (ReadOnlySpan<int>)[a, b])
            {
                Vector3 away = Vectors.Normalise(Vector3.Cross(direction, normals[end]));
                outward[end] = outward.TryGetValue(end, out var known) ? (known.First, away) : (away, away);
            }
        }

        // Where faces are narrower than the rim, the rim gives way.
        var room = new Dictionary<int, float>();
        foreach (var (a, b) in edges.Keys)
            if (edges.ContainsKey((b, a)) && outward.ContainsKey(a))
                room[a] = MathF.Min(
                    room.GetValueOrDefault(a, roundness),
                    Vector3.Distance(Points[a], Points[b]) * 0.45f
                );
        foreach (int corner in outward.Keys.Except(room.Keys).ToArray()) // these move along the border itself
            room[corner] = border
                .Where(edge => edge.A == corner || edge.B == corner)
                .Min(edge => MathF.Min(roundness, Vector3.Distance(Points[edge.A], Points[edge.B]) * 0.45f));

        int count = Points.Count,
            frontFaces = Faces.Count;
        var depth = new float[count]; // along the normal, more than the thickness where faces meet at an angle
        foreach (var face in Faces)
        {
            Vector3 normal = Normal(face);
            foreach (int corner in face.Corners)
                depth[corner] = MathF.Max(
                    depth[corner],
                    thickness / MathF.Max(Vector3.Dot(normal, normals[corner]), 0.7f)
                );
        }
        for (int i = 0; i < count; i++)
            Points.Add(Points[i] - normals[i] * depth[i]);
        for (int f = 0; f < frontFaces; f++)
        {
            var corners = Array.ConvertAll(Faces[f].Corners, corner => corner + count);
            Array.Reverse(corners);
            Faces.Add(new Face(corners, back ?? Faces[f].Finish));
        }

        // Rings of points from the surface, which steps back by the radius, round to the back.
        var rings = new Dictionary<int, int[]>();
        foreach (var (point, (first, second)) in outward)
        {
            Vector3 away = (first + second) / MathF.Max(1f + Vector3.Dot(first, second), 0.5f);
            Vector3 edge = Points[point],
                normal = normals[point];
            float radius = room[point];
            var ring = new int[steps + 2];
            ring[0] = point;
            Points[point] = edge - away * radius;
            for (int step = 1; step <= steps; step++)
            {
                var (sin, cos) = MathF.SinCos(step * MathF.PI / 2f / steps);
                ring[step] = Add(edge - away * (radius * (1f - sin)) - normal * (radius * (1f - cos)));
            }
            ring[steps + 1] = point + count;
            rings[point] = ring;
        }
        foreach (var (a, b, f, corner) in border)
        {
            int[] ringA = rings[a],
                ringB = rings[b];
            Vector2[]? uvs = Faces[f].Uvs is { } own
                ? [own[(corner + 1) % own.Length], own[corner], own[corner], own[(corner + 1) % own.Length]]
                : null;
            for (int step = 0; step <= steps; step++)
                Faces.Add(new Face([ringB[step], ringA[step], ringA[step + 1], ringB[step + 1]], Faces[f].Finish, uvs));
        }
        return this;
    }
}
