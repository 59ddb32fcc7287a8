using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The engine can be drawn as one mesh instead of fifteen. In events that is for good; the garage takes it apart again.
public abstract partial class Vehicle
{
    protected static readonly Type[] combineTypes = PartKinds.Where(kind => kind is { Group: PartGroup.Engine, HasOwnMesh: false });

    private static readonly string[] combinedTextures = ["_MainTex", "_Decal", "_BumpMap", "_SpecMap"];

    /// <summary>Width in pixels of the atlases of the combined engine.</summary>
    protected int combineResolution = 1024;
    protected CombinedMeshContext? combinedMeshContext;
    private Placement? combinedEngine;
    private List<MeshRenderer>? cachedEngineRenderers;
    private bool areSourcesDestroyed;

    protected bool engineCombined => options.CombineEngine();

    public void SetEngineCombineState(bool combined)
    {
        if (combined == engineCombined) return;
        options ^= VehicleOptions.CombineEngine;
        if (combined)
        {
            CombineEngine();
            return;
        }

        foreach (MeshRenderer renderer in cachedEngineRenderers ?? [])
            if (renderer != null) renderer.Enabled = visible;
        cachedEngineRenderers = null;
        if (Chassis is { } chassis && chassis.TransferBox.GetComponent<MeshRenderer>() is { } transferBox && !chassis.MeshRenderers.Contains(transferBox))
            chassis.AddRenderers([transferBox]);
        CleanupCombinedParts();
    }

    protected virtual void CombineEngine()
    {
        CleanupCombinedParts();
        if (combinedEngine == null) combinedEngine = AddChild("CombinedEngine").Placement;

        List<MeshRenderer> sources =
            [.. combineTypes.SelectMany(type => entities[type]).SelectMany(entity => entity.GetComponentsInChildren<MeshRenderer>(includeInactive: true))];
        PreProcessCombineMeshes(sources);
        combinedMeshContext = MeshCombiner.Combine(combinedEngine, sources, combinedTextures, combineResolution, mipMapBias: 0f);
        combinedMeshContext.CombinedRenderer.Enabled = visible;

        areSourcesDestroyed = options == VehicleOptions.Event;
        cachedEngineRenderers = areSourcesDestroyed ? null : sources;
        if (!areSourcesDestroyed) return;
        foreach (PartEntity entity in combineTypes.SelectMany(type => entities[type])) entity.RemoveRenderers(sources);
        sources.ForEach(Destroy);
    }

    /// <summary>Whether the combined mesh shows the parts of this type in their place.</summary>
    protected bool IsCombined(Type partType) => engineCombined && combineTypes.Contains(partType);

    /// <summary>The chassis gives its transfer box to the engine. The small joints around it are left out, and in events not shown.</summary>
    private void PreProcessCombineMeshes(List<MeshRenderer> combinedMeshRenderers)
    {
        bool showConnectors = options != VehicleOptions.Event;
        ChassisEntity chassis = Chassis!;
        chassis.ShowTransferBoxConnectors(showConnectors);
        if (chassis.TransferBox.GetComponent<MeshRenderer>() is { } transferBox)
        {
            combinedMeshRenderers.Add(transferBox);
            chassis.RemoveRenderers([transferBox]);
        }

        Placement connector = entities.First<GearboxEntity>(typeof(GearboxData))!.TransferBoxConnector;
        if (connector.GetComponentInChildren<MeshRenderer>(includeInactive: true) is { } connectorRenderer)
        {
            combinedMeshRenderers.Remove(connectorRenderer);
            connectorRenderer.Enabled = visible;
        }

        connector.SceneObject.SetActive(showConnectors);
    }

    private void CleanupCombinedParts()
    {
        combinedMeshContext?.Destroy();
        combinedMeshContext = null;
        if (combinedEngine == null) return;
        foreach (Placement emptyTarget in combinedEngine.Children.ToArray()) Destroy(emptyTarget.SceneObject);
    }

    /// <summary>An event truck has nothing left to combine again: what the rebuild has not replaced already is built anew.</summary>
    private async Task ReplaceDestroyedSources(Async.Priority priority)
    {
        if (!areSourcesDestroyed || IsGone) return;
        Type[] missing = [.. combineTypes.Prepend(typeof(ChassisData)).Except(entities.GetModifications().Select(change => change.partType))];
        await BuildEach(missing, BuildEnginePart, CancellationToken.None, priority, null);
        SetVisibility(visible);
    }
}
