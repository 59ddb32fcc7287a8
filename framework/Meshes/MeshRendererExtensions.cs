using System.Linq;
using EngineLayer;

namespace JUXFramework;

public static class MeshRendererExtensions
{
    /// <summary>The world box around all that exist; a zero box at the origin when there are none.</summary>
    public static Bounds GetBounds(this MeshRenderer?[]? renderers) =>
        (renderers ?? []).Where(renderer => renderer.Exists()).Select(renderer => renderer!.Bounds).Encapsulate();
}
