using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>Owns all that <see cref="MeshCombiner.Combine"/> has made.</summary>
public class CombinedMeshContext(MeshRenderer combinedRenderer, List<EngineObject> resources)
{
    public MeshRenderer CombinedRenderer { get; } = combinedRenderer;

    /// <summary>For each source with values of its own, the material that stands in for them.</summary>
    internal Dictionary<MeshRenderer, Material> OwnMaterials { get; init; } = [];

    /// <summary>
    /// Applies a source's current values to its part of the mesh, and to all parts that had the same values when they
    /// were combined.
    /// </summary>
    public void TakeValuesFrom(MeshRenderer source)
    {
        if (!OwnMaterials.TryGetValue(source, out Material? material))
            return;
        var values = new RendererValues();
        source.GetValues(values);
        material.Values.Overlay(values);
    }

    /// <summary>Destroys everything but the object that showed the mesh, which stays empty.</summary>
    public void Destroy()
    {
        foreach (EngineObject resource in resources)
        {
            if (resource is RenderTexture atlas)
                atlas.Release();
            EngineObject.Destroy(resource);
        }

        resources.Clear();
        OwnMaterials.Clear();
        EngineObject.Destroy(CombinedRenderer);
    }
}
