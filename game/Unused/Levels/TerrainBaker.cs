/*
 * Draws the meshes below a terrain root into a render target, placed by their texture coordinates,
 * and returns the pixels as a texture. The temporary material and target are destroyed even if
 * drawing fails.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

public static class TerrainBaker
{
    /// <summary>The colours of a level's ground as one flat picture, laid out by its texture coordinates.</summary>
    public static Texture BakeOverlay(
        Material terrainMaterial,
        Placement terrainRoot,
        int size,
        string[]? enabledKeywords,
        string[]? disabledKeywords
    )
    {
        // The shader and keywords change below, so work on a clone leaves the caller's material as
        // it was.
        Material material = terrainMaterial.Clone();
        var target = new RenderTexture(size, size) { Name = "TerrainShaderBakeOverlay" };
        try
        {
            material.Shader = Shader.Find("Hidden/Game/Terrain/Convert");
            foreach (string keyword in enabledKeywords ?? [])
                material.Keywords.Set(keyword, true);
            // These come last, so a keyword named in both lists ends up off.
            foreach (string keyword in disabledKeywords ?? [])
                material.Keywords.Set(keyword, false);

            using (Drawing.Into(target))
            {
                Drawing.Clear(Color.Black);
                foreach (MeshHolder filter in terrainRoot.GetComponentsInChildren<MeshHolder>())
                {
                    // A matrix made from a rotation has no translation, so the position is put in
                    // separately.
                    var pose = Matrix4x4.CreateFromQuaternion(filter.Placement.Rotation) with
                    {
                        Translation = filter.Placement.Position,
                    };
                    if (filter.SharedMesh is { } mesh)
                        Drawing.MeshByUv(mesh, pose, material);
                }
            }

            // The pixels must be read here, before the target is destroyed below.
            return new Texture(size, size, mipmaps: false) { Pixels = target.Pixels };
        }
        finally
        {
            EngineObject.DestroyNow(target);
            EngineObject.DestroyNow(material);
        }
    }
}
