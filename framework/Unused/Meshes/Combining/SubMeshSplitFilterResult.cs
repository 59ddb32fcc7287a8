using EngineLayer;

namespace JUXFramework;

/// <summary>One piece of a mesh that was split, and what shows it now.</summary>
public class SubMeshSplitFilterResult(ISubMeshSplitTarget target, MeshHolder meshFilter, SubMeshData data)
{
    public ISubMeshSplitTarget Target { get; set; } = target;
    public MeshHolder MeshFilter { get; set; } = meshFilter;
    public SubMeshData Data { get; } = data;
}
