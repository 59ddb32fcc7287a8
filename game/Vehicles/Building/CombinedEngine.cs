using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The engine drawn as one mesh instead of fifteen. It belongs to the vehicle, and can be combined again and again.
/// </summary>
internal sealed class CombinedEngine(Placement vehicle)
{
    private static readonly string[] combinedTextures = ["_MainTex", "_Decal", "_BumpMap", "_SpecMap"];

    private SceneObject? holder;
    private CombinedMeshContext? combinedMeshContext;
    private List<MeshRenderer>? cachedEngineRenderers;

    /// <summary>The renderer of the combined mesh; null while the parts are drawn one by one.</summary>
    public MeshRenderer? Renderer => combinedMeshContext?.CombinedRenderer;

    /// <summary>
    /// Whether the parts have lost the renderers that went into the mesh, and must be rebuilt to be seen again.
    /// </summary>
    public bool AreSourcesDestroyed { get; private set; }

    /// <param name="parts">The parts to combine with the transfer box of the chassis.</param>
    /// <param name="resolution">Width of the atlases in pixels.</param>
    /// <param name="isForGood">
    /// Whether to destroy the sources and hide the small joints around the transfer box.
    /// </param>
    public void Combine(
        PartEntity[] parts,
        ChassisEntity chassis,
        GearboxEntity gearbox,
        int resolution,
        bool isForGood,
        bool isVisible
    )
    {
        CleanupCombinedParts();
        if (holder == null)
        {
            holder = new SceneObject("CombinedEngine");
            holder.Placement.SetParent(vehicle, keepWorldPlacement: false);
        }

        List<MeshRenderer> sources =
        [
            .. parts.SelectMany(part => part.GetComponentsInChildren<MeshRenderer>(includeInactive: true)),
        ];
        PreProcessCombineMeshes(sources, chassis, gearbox, showConnectors: !isForGood, isVisible);
        combinedMeshContext = MeshCombiner.Combine(
            holder.Placement,
            sources,
            combinedTextures,
            resolution,
            mipMapBias: 0f
        );
        combinedMeshContext.CombinedRenderer.Enabled = isVisible;

        AreSourcesDestroyed = isForGood;
        cachedEngineRenderers = isForGood ? null : sources;
        if (!isForGood)
            return;
        foreach (PartEntity part in parts)
            part.RemoveRenderers(sources);
        sources.ForEach(EngineObject.Destroy);
    }

    /// <summary>Draws the parts one by one again.</summary>
    public void TakeApart(ChassisEntity? chassis, bool isVisible)
    {
        foreach (MeshRenderer renderer in cachedEngineRenderers ?? [])
            if (renderer != null)
                renderer.Enabled = isVisible;
        cachedEngineRenderers = null;
        if (
            chassis != null
            && chassis.TransferBox.GetComponent<MeshRenderer>() is { } transferBox
            && !chassis.MeshRenderers.Contains(transferBox)
        )
            chassis.AddRenderers([transferBox]);
        CleanupCombinedParts();
    }

    /// <summary>Copies what has changed about one of the parts, such as its rust, to the combined mesh.</summary>
    public void TakeValuesFrom(MeshRenderer source) => combinedMeshContext?.TakeValuesFrom(source);

    public void CleanupCombinedParts()
    {
        combinedMeshContext?.Destroy();
        combinedMeshContext = null;
        if (holder == null)
            return;
        foreach (Placement emptyTarget in holder.Placement.Children.ToArray())
            EngineObject.Destroy(emptyTarget.SceneObject);
    }

    private static void PreProcessCombineMeshes(
        List<MeshRenderer> sources,
        ChassisEntity chassis,
        GearboxEntity gearbox,
        bool showConnectors,
        bool isVisible
    )
    {
        chassis.ShowTransferBoxConnectors(showConnectors);
        if (chassis.TransferBox.GetComponent<MeshRenderer>() is { } transferBox)
        {
            sources.Add(transferBox);
            chassis.RemoveRenderers([transferBox]);
        }

        Placement connector = gearbox.TransferBoxConnector;
        if (connector.GetComponentInChildren<MeshRenderer>(includeInactive: true) is { } connectorRenderer)
        {
            sources.Remove(connectorRenderer);
            connectorRenderer.Enabled = isVisible;
        }

        connector.SceneObject.SetActive(showConnectors);
    }
}
