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
    public static RaycastHitGraphic Raycast(Vector3 worldPosition) => RaycastFor(worldPosition, null);

    /// <param name="asking">The root of the screen that wants to know. What other screens have scrolled out of sight is then not met.</param>
    internal static RaycastHitGraphic RaycastFor(Vector3 worldPosition, Placement? asking)
    {
        var canvases = Canvas.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (Raycast(worldPosition, canvases[i].Graphics, asking) is { isValid: true } hit) return hit;
        return Raycast(worldPosition, null, asking);
    }

    /// <summary>The one with the highest canvas, and on that the one drawn last.</summary>
    public static RaycastHitGraphic Raycast(Vector3 worldPosition, IReadOnlyList<Graphic?>? graphics) => Raycast(worldPosition, graphics, null);

    private static RaycastHitGraphic Raycast(Vector3 worldPosition, IReadOnlyList<Graphic?>? graphics, Placement? asking)
    {
        var best = new RaycastHitGraphic { depth = int.MinValue, sortingOrder = int.MinValue };
        for (int i = 0; i < graphics?.Count; i++)
        {
            Graphic? graphic = graphics[i];
            if (!graphic.Exists() || graphic.Depth < 0 || !graphic.CatchesPointer) continue;
            if (!graphic.Rect.GetWorldRect().Contains(worldPosition.XY())) continue;
            if (asking is not null && graphic.Placement.Root != asking && IsClipped(graphic, worldPosition.XY())) continue;
            int order = graphic.Canvas?.Root.Order ?? int.MinValue;
            if (order > best.sortingOrder || order == best.sortingOrder && graphic.Depth > best.depth)
                best = new RaycastHitGraphic { depth = graphic.Depth, sortingOrder = order, graphic = graphic, isValid = true };
        }
        return best;
    }

    private static bool IsClipped(Graphic graphic, Vector2 point) =>
        graphic.GetComponentInParents<UiClip>() is { } clip && !clip.SceneObject.Rect!.GetWorldRect().Contains(point);
}
