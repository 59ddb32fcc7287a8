using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Draws a material once where nobody sees it, so that its shader program and its textures are ready.
/// </summary>
public static class MaterialPreLoader
{
    private static readonly Vector3 POSITION = new(1000f);

    public static void WarmUp(Material material) =>
        Drawing.Mesh(MeshShapes.Quad, Matrix4x4.CreateTranslation(POSITION), material, Matrix4x4.Identity);
}
