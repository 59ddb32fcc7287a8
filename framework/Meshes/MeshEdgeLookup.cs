using System.Collections;
using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The open border of a mesh: the edges that belong to one triangle only.</summary>
public class MeshEdgeLookup : IEnumerable<int>
{
    private readonly HashSet<int> vertices = [];

    public MeshEdgeLookup(int[] tris)
    {
        var edges = new Dictionary<(int, int), (int A, int B, int Opposite, bool IsShared)>();
        for (int i = 0; i + 2 < tris.Length; i += 3)
        for (int corner = 0; corner < 3; corner++)
        {
            int a = tris[i + corner],
                b = tris[i + (corner + 1) % 3];
            var key = a < b ? (a, b) : (b, a);
            edges[key] = edges.TryGetValue(key, out var known)
                ? known with
                {
                    IsShared = true,
                }
                : (a, b, tris[i + (corner + 2) % 3], false);
        }
        foreach (var (a, b, opposite, isShared) in edges.Values)
        {
            if (isShared)
                continue;
            Edges.Add(a);
            Edges.Add(b);
            Inner.Add(opposite);
        }
        vertices.UnionWith(Edges);
    }

    /// <summary>Two vertices for each edge of the border.</summary>
    public List<int> Edges { get; } = [];

    /// <summary>For each of these edges, the third corner of its triangle.</summary>
    public List<int> Inner { get; } = [];

    public int EdgeCount => Edges.Count;
    public int InnerCount => Inner.Count;

    /// <summary>Whether the vertex lies on the border.</summary>
    public bool Contains(int vertex) => vertices.Contains(vertex);

    public IEnumerator<int> GetEnumerator() => Edges.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
