using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class GraphicsUtility
{
    private static readonly PointerEvent probe = new();
    private static readonly List<UiHit> hits = [];

    /// <summary>What a press at this point of the screens would meet first.</summary>
    public static RaycastHitGraphic Raycast(Vector3 worldPosition)
    {
        probe.Position = worldPosition.XY();
        UiEvents.FindHits(probe, hits);
        foreach (UiHit hit in hits)
            if (hit.Object!.GetComponent<Graphic>() is { } graphic)
                return new RaycastHitGraphic { depth = hit.Depth, sortingOrder = hit.Order, graphic = graphic, isValid = true };
        return default;
    }
}
