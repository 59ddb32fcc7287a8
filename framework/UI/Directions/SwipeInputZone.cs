using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Turns drags across its rectangle into steps. A step names the direction in which the view moves, which is opposite
/// to the finger's.
/// </summary>
public sealed class SwipeInputZone : Component, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    public bool horizontal,
        vertical;

    /// <summary>The distance for one step, in percent of the zone.</summary>
    public float horizontalThreshold = 10f,
        verticalThreshold = 10f;

    private IListener? listener;
    private Vector2 currentSwipe; // in units of the zone
    private bool tracking;

    public void RegisterListener(IListener listener) => this.listener = listener;

    public void OnPointerDown(PointerEvent pointer) => tracking = true;

    public void OnPointerUp(PointerEvent pointer) => (tracking, currentSwipe) = (false, Vector2.Zero);

    public void OnDrag(PointerEvent pointer)
    {
        if (listener is null || !tracking)
            return;
        var zone = SceneObject.Rect!;
        if (!zone.TryScreenToLocal(pointer.Position, out Vector2 now) || !zone.Rect.Contains(now))
        {
            OnPointerUp(pointer);
            return;
        }

        zone.TryScreenToLocal(pointer.Position - pointer.Delta, out Vector2 before);
        currentSwipe += now - before;
        if (horizontal && Takes(0, horizontalThreshold, out bool isNegative))
            (isNegative ? listener.Right : (Action)listener.Left)();
        if (vertical && Takes(1, verticalThreshold, out isNegative))
            (isNegative ? listener.Up : (Action)listener.Down)();
    }

    private bool Takes(int axis, float threshold, out bool isNegative)
    {
        isNegative = currentSwipe[axis] < 0f;
        if (MathF.Abs(currentSwipe[axis]) <= threshold * SceneObject.Rect!.Rect.Size[axis] * 0.01f)
            return false;
        currentSwipe = Vector2.Zero;
        return true;
    }

    public interface IListener
    {
        void Up();

        void Down();

        void Left();

        void Right();
    }
}
