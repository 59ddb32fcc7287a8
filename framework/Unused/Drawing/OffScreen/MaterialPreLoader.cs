using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Draws a material once where nobody sees it, so that its program and its pictures are ready.</summary>
public static class MaterialPreLoader
{
    private static readonly Vector3 POSITION = new(1000f);

    public static void WarmUp(Material material) =>
        Drawing.Mesh(MeshShapes.Quad, Matrix4x4.CreateTranslation(POSITION), material, Matrix4x4.Identity);
}
