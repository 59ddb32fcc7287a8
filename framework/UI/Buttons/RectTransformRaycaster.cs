/*
 * Adds a hit for each registered rectangle that contains the pointer. Collect reads the list that
 * RectTransformRegistry shares, so registering a rectangle there is what makes it findable here.
 * The canvas among the parents supplies the camera and the order of the hits.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Finds the rectangles of the <see cref="RectTransformRegistry"/>, wherever no graphic of a flat screen lies over
/// them.
/// </summary>
public sealed class RectTransformRaycaster : HitTester
{
    private Canvas? m_Canvas;

    public Canvas canvas =>
        m_Canvas.Exists() ? m_Canvas : m_Canvas = GetComponentInParents<Canvas>(includeInactive: true)!;

    public override SceneCamera? EventCamera => canvas.Camera;

    public override void Collect(PointerEvent pointer, List<UiHit> hits)
    {
        // Without a camera, distances are measured from the current event system's object, or from
        // the origin if there is none.
        Vector3 eye = EventCamera.Exists()
            ? EventCamera.Placement.Position
            : UiEvents.Current?.Placement.Position ?? default;
        var rectangles = RectTransformRegistry.GetTransforms();
        for (int i = 0; i < rectangles.Count; i++)
        {
            var rectangle = rectangles[i];
            if (!rectangle.ContainsScreenPoint(pointer.Position))
                continue;
            // The index continues from the hits already collected: in a list of three, the next
            // gets 3.
            hits.Add(
                new UiHit
                {
                    Object = rectangle.SceneObject,
                    Tester = this,
                    Distance = Vector3.Distance(rectangle.Position, eye),
                    Index = hits.Count,
                    Order = canvas.Order,
                    ScreenPosition = pointer.Position,
                    WorldPosition = rectangle.Position,
                    WorldNormal = Vector3.UnitZ,
                }
            );
        }
    }
}
