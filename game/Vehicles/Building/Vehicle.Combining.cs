using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Drawing the engine as one mesh. In events that is for good; the garage takes it apart again.
public abstract partial class Vehicle
{
    protected static readonly Type[] combineTypes = PartKinds.Where(kind =>
        kind is { Group: PartGroup.Engine, HasOwnMesh: false }
    );

    /// <summary>Width in pixels of the atlases of the combined engine.</summary>
    protected int combineResolution = 1024;
    private CombinedEngine? combinedEngine;

    protected bool engineCombined => options.CombineEngine();

    /// <summary>The renderer of the combined engine; null while its parts are drawn one by one.</summary>
    protected MeshRenderer? CombinedRenderer => combinedEngine?.Renderer;

    public void SetEngineCombineState(bool combined)
    {
        if (combined == engineCombined)
            return;
        options ^= VehicleOptions.CombineEngine;
        if (combined)
            CombineEngine();
        else
            combinedEngine?.TakeApart(Chassis, visible);
    }

    protected virtual void CombineEngine()
    {
        combinedEngine ??= new CombinedEngine(transform);
        PartEntity[] parts = [.. combineTypes.SelectMany(type => entities[type])];
        bool isForGood = options == VehicleOptions.Event;
        if (isForGood && lod > 0)
            EvenOutWear(parts);
        combinedEngine.Combine(
            parts,
            Chassis!,
            entities.First<GearboxEntity>(typeof(GearboxData))!,
            combineResolution,
            isForGood,
            visible
        );
    }

    /// <summary>
    /// Rounds the wear that parts show to a few steps, for weak machines: parts with different wear can't be drawn
    /// together.
    /// </summary>
    private void EvenOutWear(PartEntity[] parts)
    {
        const float steps = 4f;
        foreach (MeshRenderer renderer in DrawnRenderers(parts))
            ShowWear(renderer, MathF.Round(WearShownBy(renderer) * steps) / steps);
    }

    /// <summary>Whether the combined mesh shows the parts of this type in their place.</summary>
    protected bool IsCombined(Type partType) => engineCombined && combineTypes.Contains(partType);

    /// <summary>
    /// Rebuilds the parts whose renderers were destroyed by combining, except those that the rebuild has already
    /// replaced.
    /// </summary>
    private async Task ReplaceDestroyedSources(Async.Priority priority)
    {
        if (combinedEngine is not { AreSourcesDestroyed: true } || IsGone)
            return;
        Type[] missing =
        [
            .. combineTypes
                .Prepend(typeof(ChassisData))
                .Except(entities.GetModifications().Select(change => change.partType)),
        ];
        await BuildEach(missing, CancellationToken.None, priority, null);
        SetVisibility(visible);
    }
}
