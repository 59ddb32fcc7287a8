/*
 * Collect lets the base tester gather its hits, drops those whose graphic has a collider with
 * findClosest, and adds back at most one such graphic: the one whose box has its middle nearest to
 * the pointer. IsHidden then removes what faces away or lies behind a body in the world. Entries
 * that were in the shared list before the call are left as they are.
 */
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Takes the place of a canvas's usual tester where small buttons have a <see cref="ButtonCollider2D"/>.
/// </summary>
public sealed class ButtonCollider2DRaycaster : CanvasHitTester
{
    public bool ignoreReversedGraphics = true;

    /// <summary>
    /// Which bodies in the world can hide a canvas that stands in it. There are no two-dimensional ones.
    /// </summary>
    public BlockingObjects blockingObjects;
    /// <summary>
    /// All bits are set, so no layer is left out.
    /// </summary>
    public int blockingMask = -1;

    public enum BlockingObjects
    {
        None = 0,
        TwoD = 1,
        ThreeD = 2,
        All = 3,
    }

    public override void Collect(PointerEvent pointer, List<UiHit> hits)
    {
        if (
            Canvas is not { ActiveAndEnabled: true } canvas
            || !new Rect(0f, 0f, Window.Width, Window.Height).Contains(pointer.Position)
        )
            return;
        int first = hits.Count;
        base.Collect(pointer, hits);
        // Runs backwards, so that RemoveAt doesn't shift entries that are still to be checked.
        for (int i = hits.Count - 1; i >= first; i--)
            if (hits[i].Object!.GetComponent<ButtonCollider2D>() is { findClosest: true })
                hits.RemoveAt(i);

        if (Closest(canvas, pointer.Position) is { } closest)
            hits.Add(
                new UiHit
                {
                    Object = closest.SceneObject,
                    Tester = this,
                    Index = hits.Count,
                    Depth = closest.Depth,
                    Order = canvas.Order,
                    ScreenPosition = pointer.Position,
                    WorldPosition = closest.Rect.Position,
                    WorldNormal = -Vector3.UnitZ,
                }
            );

        // Comes after the choice of the closest, so if that one is hidden, no other collider takes
        // its place.
        for (int i = hits.Count - 1; i >= first; i--)
            if (IsHidden(hits[i].Object!.Placement, pointer.Position))
                hits.RemoveAt(i);
    }

    private static Graphic? Closest(Canvas canvas, Vector2 screenPoint)
    {
        Graphic? closest = null;
        float least = float.PositiveInfinity;
        for (int i = 0; i < canvas.Graphics.Count; i++)
        {
            var graphic = canvas.Graphics[i];
            if (
                !graphic.CatchesPointer
                || graphic.GetComponent<ButtonCollider2D>() is not { findClosest: true } collider
            )
                continue;
            float distance = collider.DistanceTo(screenPoint);
            // The comparison is strict: the earlier graphic wins a tie, and the infinite distance
            // of a point outside the box is never chosen.
            if (distance < least)
                (closest, least) = (graphic, distance);
        }

        return closest;
    }

    private bool IsHidden(Placement graphic, Vector2 screenPoint)
    {
        var camera = EventCamera;
        // A graphic faces the viewer when its forward runs the same way as the line of sight,
        // which is the Z axis if there is no camera. Edge-on, the product is zero and it counts as
        // reversed.
        if (
            ignoreReversedGraphics
            && Vector3.Dot(camera.Exists() ? camera.Placement.Forward : Vector3.UnitZ, graphic.Forward) <= 0f
        )
            return true;
        // None and TwoD both lie below ThreeD and skip the test, and without a camera there is no
        // ray to cast.
        if (!camera.Exists() || blockingObjects < BlockingObjects.ThreeD)
            return false;
        Ray sight = camera.ScreenToRay(screenPoint);
        // The distance along the ray to the plane of the graphic: with the plane 10 units ahead
        // and the ray at right angles to it, 10 / 1 = 10. The raycast ends there, so bodies behind
        // the graphic don't hide it; a negative value means that the plane lies behind the ray's
        // origin.
        float distance =
            Vector3.Dot(graphic.Forward, graphic.Position - sight.Origin)
            / Vector3.Dot(graphic.Forward, sight.Direction);
        return distance < 0f || PhysicsWorld.Raycast(sight, distance, out _, blockingMask);
    }
}
