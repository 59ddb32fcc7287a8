using EngineLayer;

namespace JUXFramework;

/// <summary>A mesh that is to be split into its triangle lists.</summary>
public interface ISubMeshSplitTarget
{
    MeshHolder meshFilter { get; }
    Mesh mesh { get; }
}
