using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>A value between two limits, set by dragging or step by step.</summary>
public class UiSlider : Selectable, IInitializePotentialDragHandler, IDragHandler
{
    [Stored]
    private float min,
        max = 1f,
        value;

    [Stored]
    private bool isWhole;

    [Stored]
    private SliderDirection direction;

    [Stored]
    private RectPlacement? fill,
        handle;
    private Vector2 grip; // from the handle's middle to where it was taken

    public Action<float>? ValueChanged { get; set; }

    public float Min
    {
        get => min;
        set => Change(ref min, value);
    }
    public float Max
    {
        get => max;
        set => Change(ref max, value);
    }

    /// <summary>Whether only whole numbers count.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set => Change(ref isWhole, value);
    }

    public SliderDirection Direction
    {
        get => direction;
        set => Change(ref direction, value);
    }

    /// <summary>The bar that reaches from the start to the value, within its parent.</summary>
    public RectPlacement? FillRect
    {
        get => fill;
        set => Change(ref fill, value);
    }

    /// <summary>The handle that moves with the value, within its parent.</summary>
    public RectPlacement? HandleRect
    {
        get => handle;
        set => Change(ref handle, value);
    }

    /// <summary>
    /// How far keys and pad move the value at once; 0 for a tenth of the range, or 1 for whole numbers.
    /// </summary>
    [Stored]
    public float Step;

    public float Value
    {
        get => value;
        set => Set(value, tells: true);
    }

    /// <summary>The value as a share of the range.</summary>
    public float Share
    {
        get => Numbers.InverseLerp(min, max, value);
        set => Value = Numbers.Lerp(min, max, value);
    }

    /// <summary>Changes the value without calling <see cref="ValueChanged"/>.</summary>
    public void SetSilently(float newValue) => Set(newValue, tells: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button != PointerButton.Left || !IsInteractable)
            return;
        grip = default;
        if (
            handle.Exists()
            && handle.TryScreenToLocal(pointer.Position, out Vector2 local)
            && handle.Rect.Contains(local)
        )
            grip = local - handle.Rect.Center;
        else
            Follow(pointer);
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = false;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable)
            Follow(pointer);
    }

    public override void OnMove(MoveEvent move)
    {
        int sign = direction.SignOf(move.Direction);
        if (sign == 0 || !IsInteractable)
            base.OnMove(move);
        else
            Value =
                value
                + sign
                    * (
                        Step > 0f ? Step
                        : isWhole ? 1f
                        : (max - min) * 0.1f
                    );
    }

    private void Follow(PointerEvent pointer)
    {
        if (
            (handle.Exists() ? handle : fill) is not { ParentPlacement: RectPlacement track }
            || !track.TryScreenToLocal(pointer.Position, out Vector2 local)
        )
            return;
        int axis = direction.Axis();
        float share = Numbers.InverseLerp(track.Rect.Min[axis], track.Rect.Max[axis], local[axis] - grip[axis]);
        Share = direction.IsReversed() ? 1f - share : share;
    }

    private void Set(float newValue, bool tells)
    {
        newValue = Numbers.Clamp(newValue, min, max);
        if (isWhole)
            newValue = MathF.Round(newValue);
        if (value == newValue)
            return;
        value = newValue;
        Show();
        if (tells)
            ValueChanged?.Invoke(value);
    }

    private void Change<T>(ref T field, T newValue)
    {
        field = newValue;
        Set(value, tells: false); // the limits may have moved past it
        Show();
    }

    private void Show()
    {
        int axis = direction.Axis();
        float share = direction.IsReversed() ? 1f - Share : Share;
        if (fill.Exists())
        {
            Vector2 low = Vector2.Zero,
                high = Vector2.One;
            if (direction.IsReversed())
                low[axis] = share;
            else
                high[axis] = share;
            (fill.AnchorMin, fill.AnchorMax) = (low, high);
        }
        if (!handle.Exists())
            return;
        Vector2 anchorMin = handle.AnchorMin,
            anchorMax = handle.AnchorMax;
        anchorMin[axis] = anchorMax[axis] = share;
        (handle.AnchorMin, handle.AnchorMax) = (anchorMin, anchorMax);
    }
}
