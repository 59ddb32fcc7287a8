using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Whether the engine is drawn as one mesh. In events that is for good; the garage takes it apart again.
public abstract partial class Vehicle
{
    protected static readonly Type[] combineTypes = PartKinds.Where(kind => kind is { Group: PartGroup.Engine, HasOwnMesh: false });

    /// <summary>Width in pixels of the atlases of the combined engine.</summary>
    protected int combineResolution = 1024;
    private CombinedEngine? combinedEngine;

    protected bool engineCombined => options.CombineEngine();

    /// <summary>None while the parts of the engine are drawn one by one.</summary>
    protected MeshRenderer? CombinedRenderer => combinedEngine?.Renderer;

    public void SetEngineCombineState(bool combined)
    {
        if (combined == engineCombined) return;
        options ^= VehicleOptions.CombineEngine;
        if (combined) CombineEngine();
        else combinedEngine?.TakeApart(Chassis, visible);
    }

    protected virtual void CombineEngine()
    {
        combinedEngine ??= new CombinedEngine(transform);
        PartEntity[] parts = [.. combineTypes.SelectMany(type => entities[type])];
        bool isForGood = options == VehicleOptions.Event;
        if (isForGood && lod > 0) EvenOutWear(parts);
        combinedEngine.Combine(parts, Chassis!, entities.First<GearboxEntity>(typeof(GearboxData))!, combineResolution, isForGood, visible);
    }

    /// <summary>Parts that show different wear are drawn one after another. Few steps of it are enough for weak machines.</summary>
    private void EvenOutWear(PartEntity[] parts)
    {
        const float steps = 4f;
        foreach (MeshRenderer renderer in DrawnRenderers(parts)) ShowWear(renderer, MathF.Round(WearShownBy(renderer) * steps) / steps);
    }

    /// <summary>Whether the combined mesh shows the parts of this type in their place.</summary>
    protected bool IsCombined(Type partType) => engineCombined && combineTypes.Contains(partType);

    /// <summary>An event truck has nothing left to combine again: what the rebuild has not replaced already is built anew.</summary>
    private async Task ReplaceDestroyedSources(Async.Priority priority)
    {
        if (combinedEngine is not { AreSourcesDestroyed: true } || IsGone) return;
        Type[] missing = [.. combineTypes.Prepend(typeof(ChassisData)).Except(entities.GetModifications().Select(change => change.partType))];
        await BuildEach(missing, CancellationToken.None, priority, null);
        SetVisibility(visible);
    }
}
