/*
 * Keeps a value of 0..1 and a handle size as a share of the track, and turns both into the anchors
 * of the handle inside its parent. A left press, a drag or a key step goes through Set, which
 * clamps the value, places the handle and then calls the listener. The press also stores where the
 * handle was taken, and the drags that follow rely on it.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Shows and moves the visible part of something larger.</summary>
public class UiScrollbar : Selectable, IInitializePotentialDragHandler, IDragHandler
{
    [Stored]
    private float value,
        size = 0.2f;

    [Stored]
    private SliderDirection direction;

    [Stored]
    private RectPlacement? handle;
    private float grip;

    public Action<float>? ValueChanged { get; set; }

    /// <summary>0..1.</summary>
    public float Value
    {
        get => value;
        set => Set(value, tells: true);
    }

    /// <summary>The size of the handle, as a share of the whole.</summary>
    public float Size
    {
        get => size;
        set
        {
            // Here value is the argument and hides the field of that name. The field stays as it
            // is, so a new size moves the handle without calling ValueChanged.
            value = Numbers.Clamp01(value);
            if (size == value)
                return;
            size = value;
            Show();
        }
    }

    public SliderDirection Direction
    {
        get => direction;
        set
        {
            direction = value;
            Show();
        }
    }

    public RectPlacement? HandleRect
    {
        get => handle;
        set
        {
            handle = value;
            Show();
        }
    }

    public void SetSilently(float newValue) => Set(newValue, tells: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button != PointerButton.Left || !IsInteractable || !TryShareAt(pointer, out float share))
            return;
        float start = value * (1f - size);
        // Value 0.5 and size 0.2 put the handle at 0.4 to 0.6. A press at 0.45 gives a grip of
        // 0.05 and keeps the value; one at 0.9 gives 0.1 and a value of 0.8 / 0.8 = 1.
        grip = share >= start && share <= start + size ? share - start : size * 0.5f; // beside the handle: it jumps there
        Value = (share - grip) / MathF.Max(1f - size, 1e-4f);
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable && TryShareAt(pointer, out float share))
            Value = (share - grip) / MathF.Max(1f - size, 1e-4f);
    }

    public override void OnMove(MoveEvent move)
    {
        int sign = direction.SignOf(move.Direction);
        if (sign == 0 || !IsInteractable)
            base.OnMove(move);
        else
            Value = value + sign * 0.1f;
    }

    private bool TryShareAt(PointerEvent pointer, out float share)
    {
        share = 0f;
        if (
            !handle.Exists()
            || handle.ParentPlacement is not RectPlacement track
            || !track.TryScreenToLocal(pointer.Position, out Vector2 local)
        )
            return false;
        int axis = direction.Axis();
        share = (local[axis] - track.Rect.Min[axis]) / MathF.Max(track.Rect.Size[axis], 1e-4f);
        // Press and drag thus reckon from the end where the value is 0; Show turns the result
        // round again.
        if (direction.IsReversed())
            share = 1f - share;
        return true;
    }

    private void Set(float newValue, bool tells)
    {
        newValue = Numbers.Clamp01(newValue);
        // A listener that writes the same value back ends here instead of starting a loop.
        if (value == newValue)
            return;
        value = newValue;
        Show();
        if (tells)
            ValueChanged?.Invoke(value);
    }

    private void Show()
    {
        if (!handle.Exists())
            return;
        int axis = direction.Axis();
        float start = value * (1f - size);
        // With value 0.25 and size 0.2, a start of 0.2 becomes 0.6.
        if (direction.IsReversed())
            start = 1f - start - size;
        Vector2 low = Vector2.Zero,
            high = Vector2.One;
        (low[axis], high[axis]) = (start, start + size);
        (handle.AnchorMin, handle.AnchorMax) = (low, high);
    }
}
