using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Finds what lies foremost at a point of the screens. Unlike a pointer it also meets what a list has scrolled out of sight, so a
/// pad can walk there.
/// </summary>
public static class GraphicsUtility
{
    /// <summary>For screens that have come or gone. The engine's list of canvases is always current, so nothing has to be rebuilt.</summary>
    public static void QueueRefresh() { }

    /// <summary>Among the graphics of all canvases.</summary>
    public static RaycastHitGraphic Raycast(Vector3 worldPosition)
    {
        var canvases = Canvas.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (Raycast(worldPosition, canvases[i].Graphics) is { isValid: true } hit) return hit;
        return Raycast(worldPosition, null);
    }

    /// <summary>The one with the highest canvas, and on that the one drawn last.</summary>
    public static RaycastHitGraphic Raycast(Vector3 worldPosition, IReadOnlyList<Graphic?>? graphics)
    {
        var best = new RaycastHitGraphic { depth = int.MinValue, sortingOrder = int.MinValue };
        for (int i = 0; i < graphics?.Count; i++)
        {
            Graphic? graphic = graphics[i];
            if (!graphic.Exists() || graphic.Depth < 0 || !graphic.CatchesPointer) continue;
            if (!graphic.Rect.GetWorldRect().Contains(worldPosition.XY())) continue;
            int order = graphic.Canvas?.Root.Order ?? int.MinValue;
            if (order > best.sortingOrder || order == best.sortingOrder && graphic.Depth > best.depth)
                best = new RaycastHitGraphic { depth = graphic.Depth, sortingOrder = order, graphic = graphic, isValid = true };
        }
        return best;
    }
}
