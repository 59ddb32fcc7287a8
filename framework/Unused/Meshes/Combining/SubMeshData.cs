using EngineLayer;

namespace JUXFramework;

/// <summary>One triangle list of a mesh, cut out as a mesh of its own.</summary>
public class SubMeshData : DataAsset
{
    public Mesh? mesh;
    public int subMeshIndex;

    /// <summary>For each vertex, the vertex of the whole mesh that it came from.</summary>
    public int[] originalIndicies = [];
}
