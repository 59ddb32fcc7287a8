using EngineLayer;

namespace JUXFramework;

public static class MeshFilterExtensions
{
    /// <summary>The object's own mesh in the game, the shared one in tools.</summary>
    public static Mesh? GetRuntimeMesh(this MeshHolder filter) => EngineLoop.Playing ? filter.Mesh : filter.SharedMesh;
}
