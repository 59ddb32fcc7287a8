using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Finds the foremost graphic at a point of the screens. Unlike a pointer, it also finds what a list has scrolled out
/// of sight, so that a pad can go there.
/// </summary>
public static class GraphicsUtility
{
    /// <summary>
    /// Called when screens are added or removed. The engine's list of canvases is always current, so nothing has to be
    /// rebuilt.
    /// </summary>
    public static void QueueRefresh() { }

    /// <summary>The foremost graphic of all canvases at a point.</summary>
    public static RaycastHitGraphic Raycast(Vector3 worldPosition) => RaycastFor(worldPosition, null);

    /// <param name="asking">
    /// The root of the screen that asks. Graphics that other screens have scrolled out of sight are then ignored.
    /// </param>
    internal static RaycastHitGraphic RaycastFor(Vector3 worldPosition, Placement? asking)
    {
        var canvases = Canvas.InOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (Raycast(worldPosition, canvases[i].Graphics, asking) is { isValid: true } hit)
                return hit;
        return Raycast(worldPosition, null, asking);
    }

    /// <summary>The graphic at a point on the highest canvas and, on that canvas, the one drawn last.</summary>
    public static RaycastHitGraphic Raycast(Vector3 worldPosition, IReadOnlyList<Graphic?>? graphics) =>
        Raycast(worldPosition, graphics, null);

    private static RaycastHitGraphic Raycast(
        Vector3 worldPosition,
        IReadOnlyList<Graphic?>? graphics,
        Placement? asking
    )
    {
        var best = new RaycastHitGraphic { depth = int.MinValue, sortingOrder = int.MinValue };
        for (int i = 0; i < graphics?.Count; i++)
        {
            Graphic? graphic = graphics[i];
            if (!graphic.Exists() || graphic.Depth < 0 || !graphic.CatchesPointer)
                continue;
            if (!graphic.Rect.GetWorldRect().Contains(worldPosition.XY()))
                continue;
            if (asking is not null && graphic.Placement.Root != asking && IsClipped(graphic, worldPosition.XY()))
                continue;
            int order = graphic.Canvas?.Root.Order ?? int.MinValue;
            if (order > best.sortingOrder || order == best.sortingOrder && graphic.Depth > best.depth)
                best = new RaycastHitGraphic
                {
                    depth = graphic.Depth,
                    sortingOrder = order,
                    graphic = graphic,
                    isValid = true,
                };
        }
        return best;
    }

    private static bool IsClipped(Graphic graphic, Vector2 point) =>
        graphic.GetComponentInParents<UiClip>() is { } clip && !clip.SceneObject.Rect!.GetWorldRect().Contains(point);
}
