/*
 * Collects a hit for each pointer-catching graphic under the pointer, taken from the root canvas
 * above its object. The canvas is looked up anew on each call, and nothing is added when it is
 * missing or inactive. The priorities rank these hits against those of other testers.
 */
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>Makes the graphics of the canvas on its object, and of everything below, answer to pointers.</summary>
public class CanvasHitTester : HitTester
{
    public override SceneCamera? EventCamera =>
        Canvas is { Mode: not CanvasMode.Overlay } canvas ? canvas.Camera : null;
    /// <summary>
    /// Canvases in other modes tie at the lowest number, which leaves the choice between them to
    /// RenderPriority.
    /// </summary>
    public override int OrderPriority => Canvas is { Mode: CanvasMode.Overlay } canvas ? canvas.Order : int.MinValue;

    public override int RenderPriority => Canvas is { } canvas ? canvas.DrawnIndex : int.MinValue;

    protected Canvas? Canvas => EngineLayer.Canvas.RootAbove(SceneObject.OwnPlacement);

    public override void Collect(PointerEvent pointer, List<UiHit> hits)
    {
        if (Canvas is not { ActiveAndEnabled: true } canvas)
            return;
        var place = SceneObject.OwnPlacement;
        // On the root canvas's own object the whole canvas counts, so the test for being below is
        // skipped.
        bool isWhole = ReferenceEquals(canvas.SceneObject.OwnPlacement, place);
        var graphics = canvas.Graphics;
        // Runs backwards, so later graphics get the lower Index.
        for (int i = graphics.Count - 1; i >= 0; i--)
        {
            var graphic = graphics[i];
            if (!graphic.CatchesPointer)
                continue;
            if (!canvas.IsHit(graphic, pointer.Position) || !isWhole && !graphic.Rect.IsBelow(place))
                continue;
            hits.Add(
                new UiHit
                {
                    Object = graphic.SceneObject,
                    Tester = this,
                    Index = hits.Count,
                    Depth = graphic.Depth,
                    Order = canvas.Order,
                    ScreenPosition = pointer.Position,
                    WorldPosition = graphic.Rect.Position,
                    WorldNormal = -Vector3.UnitZ,
                }
            );
        }
    }
}
