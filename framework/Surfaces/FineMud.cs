using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A mesh of mud with halved edges, for ruts with smooth walls whichever way they run. The original points keep their
/// numbers, by which the ground that wheels stand on finds its mud. The border, where firm ground joins on, is not
/// halved, and neither is the shallowest mud in the largest pits.
/// </summary>
/// <remarks>
/// An untouched triangle looks the same whole as in four pieces, and is drawn whole: without a graphics card, each
/// piece costs time.
/// </remarks>
public sealed class FineMud
{
    private const int MostTriangles = ushort.MaxValue + 1; // that a patch can tell apart

    private readonly int[] corners; // of the coarse triangles
    private readonly int[] middles; // for each corner, the point halfway to the next one, or -1
    private readonly bool[] isTouched,
        isDrawn; // for each point; only middles are left out of the picture
    private readonly int[] drawn; // with zeros at the end, as room for more triangles
    private bool hasChanged = true;

    public FineMud(Mesh coarse)
    {
        corners = coarse.Triangles;
        if (corners.Length / 3 > MostTriangles)
            throw new ArgumentException(
                $"A patch of mud has at most {MostTriangles} triangles, not {corners.Length / 3}.",
                nameof(coarse)
            );
        Color32[] colors = coarse.Colors;
        var seen = new HashSet<(int, int)>(corners.Length);
        (int A, int B)[] inner = [.. corners.Select((_, i) => EdgeFrom(i)).Where(edge => !seen.Add(edge))];
        int least = Mud.MIN_MUD_VALUE;
        while (corners.Length / 3 + inner.Count(IsHalved) * 2 > MostTriangles)
            least++;
        (int A, int B)[] ends = [.. inner.Where(IsHalved)];
        var edges = new Dictionary<(int, int), int>(ends.Length); // each with the number of its middle
        foreach (var edge in ends)
            edges.Add(edge, colors.Length + edges.Count);
        middles = [.. corners.Select((_, i) => edges.GetValueOrDefault(EdgeFrom(i), -1))];

        isTouched = new bool[colors.Length + ends.Length];
        isDrawn = new bool[colors.Length + ends.Length];
        Array.Fill(isDrawn, true);
        drawn = new int[corners.Length + middles.Count(middle => middle >= 0) * 3];
        Split();
        Mesh = new Mesh(coarse.Name)
        {
            Positions = WithMiddles(coarse.Positions, static (a, b) => (a + b) / 2f),
            Normals = WithMiddles(coarse.Normals, static (a, b) => Vectors.Normalise(a + b)),
            Uvs = WithMiddles(coarse.Uvs, static (a, b) => (a + b) / 2f),
            Colors = WithMiddles(colors, static (a, b) => Color.Lerp(a, b, 0.5f)),
            Triangles = [.. drawn],
        };
        Mesh.Bounds = coarse.Bounds;
        Array.Clear(isDrawn);
        Array.Clear(drawn);

        bool IsHalved((int A, int B) edge) => Math.Max(colors[edge.A].r, colors[edge.B].r) >= least;

        T[] WithMiddles<T>(T[] values, Func<T, T, T> middle) =>
            [.. values, .. ends.Select(edge => middle(values[edge.A], values[edge.B]))];
    }

    /// <summary>The mesh, with all its triangles until <see cref="Show"/> is first called.</summary>
    public Mesh Mesh { get; }

    /// <summary>Called when a point has moved, or its normal has changed.</summary>
    public void Touch(int point)
    {
        if (isTouched[point])
            return;
        isTouched[point] = hasChanged = true;
    }

    /// <summary>
    /// Lets the mesh have the fine triangles where they make a difference, and the coarse ones elsewhere.
    /// </summary>
    public void Show()
    {
        if (!hasChanged)
            return;
        hasChanged = false;
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (!(IsTouched(i) || IsTouched(i + 1) || IsTouched(i + 2)))
                continue;
            // Its neighbours have to halve these edges too, or there would be gaps.
            foreach (int middle in middles.AsSpan(i, 3))
                if (middle >= 0)
                    isDrawn[middle] = true;
        }
        Split();
        Mesh.Triangles = drawn;

        bool IsTouched(int i) => isTouched[corners[i]] || middles[i] >= 0 && isTouched[middles[i]];
    }

    private void Split()
    {
        int count = 0;
        for (int i = 0; i < corners.Length; i += 3)
        {
            int a = corners[i],
                b = corners[i + 1],
                c = corners[i + 2];
            int ab = Drawn(middles[i]),
                bc = Drawn(middles[i + 1]),
                ca = Drawn(middles[i + 2]);
            // Rotates the corners until the halved edges come first.
            for (int turn = 0; turn < 3 && !(ab >= 0 && ca < 0); turn++)
                (a, b, c, ab, bc, ca) = (b, c, a, bc, ca, ab);
            if (ab < 0)
                Add(a, b, c);
            else if (bc < 0)
            {
                Add(a, ab, c);
                Add(ab, b, c);
            }
            else if (ca < 0)
            {
                Add(a, ab, c);
                Add(ab, bc, c);
                Add(ab, b, bc);
            }
            else
            {
                Add(a, ab, ca);
                Add(ab, b, bc);
                Add(ca, bc, c);
                Add(ab, bc, ca);
            }
        }

        int Drawn(int middle) => middle >= 0 && isDrawn[middle] ? middle : -1;

        void Add(int a, int b, int c)
        {
            (drawn[count], drawn[count + 1], drawn[count + 2]) = (a, b, c);
            count += 3;
        }
    }

    private (int A, int B) EdgeFrom(int i)
    {
        int a = corners[i],
            b = corners[i % 3 == 2 ? i - 2 : i + 1];
        return a < b ? (a, b) : (b, a);
    }
}
