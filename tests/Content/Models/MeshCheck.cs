/*
 * Welds the corners of a mesh by position, then walks its triangles twice. The first walk balances
 * edges, spots repeats, compares normals with the winding and joins corners into connected pieces;
 * the second adds up a signed volume for each piece. It has to come second, as a piece is known
 * only once all its triangles have been joined.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;

namespace FOZ.UnitTests;

/// <summary>Finds what spoils a mesh: gaps, doubled triangles, pieces turned inside out.</summary>
internal static class MeshCheck
{
    public readonly record struct Faults(
        int OpenEdges,
        int DoubledTriangles,
        int InsideOutPieces,
        int FlippedNormals,
        Vector3 Example
    )
    {
        public bool Any => OpenEdges + DoubledTriangles + InsideOutPieces + FlippedNormals > 0;
    }

    public static Faults Find(Mesh mesh)
    {
        // Vertices are doubled along hard edges and seams: what counts is where they are.
        var ids = new Dictionary<Vector3, int>();
        var spots = new List<Vector3>();
        var spot = Array.ConvertAll(mesh.Positions, position =>
        {
            if (ids.TryGetValue(position, out int id))
                return id;
            spots.Add(position);
            return ids[position] = spots.Count - 1;
        });
        var groups = new Groups(spots.Count);

        // Keyed with the lower id first: a triangle running up the edge adds 1, one running down
        // takes 1 away. Two neighbours wound alike cancel to 0, while a lone triangle leaves 1 or
        // -1.
        var edges = new Dictionary<(int, int), int>();
        var triangles = new HashSet<(int, int, int)>();
        int[] list = mesh.Triangles;
        int doubled = 0,
            flipped = 0;
        // Later faults overwrite this, so the place of an inside-out piece hides that of an open
        // edge.
        Vector3 example = default;
        for (int i = 0; i < list.Length; i += 3)
        {
            int a = spot[list[i]],
                b = spot[list[i + 1]],
                c = spot[list[i + 2]];
            foreach (var (from, to) in (ReadOnlySpan<(int, int)>)[(a, b), (b, c), (c, a)])
                if (from < to)
                    edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
                else
                    edges[(to, from)] = edges.GetValueOrDefault((to, from)) - 1;
            groups.Join(a, b);
            groups.Join(b, c);
            int first = Math.Min(a, Math.Min(b, c));
            // Turning the lowest id to the front keeps the winding: (5, 2, 7) and (7, 5, 2) both
            // become (2, 7, 5), but the same corners wound the other way make another key.
            if (
                !triangles.Add(
                    first == a ? (a, b, c)
                    : first == b ? (b, c, a)
                    : (c, a, b)
                )
            )
            {
                doubled++;
                example = spots[a];
            }
            Vector3 area = Vector3.Cross(spots[b] - spots[a], spots[c] - spots[a]);
            Vector3 drawn = mesh.Normals[list[i]] + mesh.Normals[list[i + 1]] + mesh.Normals[list[i + 2]];
            // Slivers are skipped, since the direction of so short a cross product is mostly
            // rounding.
            if (area.Length() < 1e-7f || Vector3.Dot(Vector3.Normalize(area), drawn) > 0f)
                continue;
            flipped++;
            example = spots[a];
        }
        int open = 0;
        foreach (var ((from, _), balance) in edges)
        {
            if (balance == 0)
                continue;
            open++;
            example = spots[from];
        }

        var volumes = new Dictionary<int, (double Volume, Vector3 At)>();
        for (int i = 0; i < list.Length; i += 3)
        {
            Vector3 a = spots[spot[list[i]]],
                b = spots[spot[list[i + 1]]],
                c = spots[spot[list[i + 2]]];
            int piece = groups.Of(spot[list[i]]);
            Vector3 origin = spots[piece]; // measured from the piece itself, or thin sheets drown in rounding
            // Six times the volume of a tetrahedron, positive if the triangle faces away from the
            // origin. Only the sign of the sum matters, so the factor stays.
            double volume = Vector3.Dot(a - origin, Vector3.Cross(b - origin, c - origin));
            volumes[piece] = (volumes.GetValueOrDefault(piece).Volume + volume, a);
        }
        int insideOut = 0;
        foreach (var (volume, at) in volumes.Values)
        {
            if (volume > 0.0)
                continue;
            insideOut++;
            example = at;
        }
        return new Faults(open, doubled, insideOut, flipped, example);
    }
}
