using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A decal for the rehearsal of a garage, so that the shaders of decals, and of paint that wears them, are ready before
/// the player chooses one. Dispose it afterwards.
/// </summary>
internal sealed class DecalShaders : IDisposable
{
    private readonly Texture picture = new(1, 1, mipmaps: false);
    private readonly DecalProjector projector;

    public DecalShaders() => projector = new DecalProjector("Decal Rehearsal") { Decal = picture };

    /// <summary>Bakes the decal into the texture of a panel, as when the player has paid for it.</summary>
    public void Bake()
    {
        var panel = new SceneObject("Panel");
        var texture = new RenderTexture(1, 1);
        MeshHolder holder = panel.AddComponent<MeshHolder>();
        holder.SharedMesh = MeshShapes.Quad;
        projector.Targets = [holder];
        projector.Blit(texture);
        projector.Targets = null;
        EngineObject.Destroy(texture);
        EngineObject.Destroy(panel);
    }

    public void Dispose()
    {
        projector.Destroy();
        EngineObject.Destroy(picture);
    }
}
