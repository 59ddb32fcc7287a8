using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A scroll view that keys and pads can go to as a whole. The scrolling itself is done by a view of the engine, which
/// it drives.
/// </summary>
public class ScrollRectSelectable
    : ToggleableSelectable,
        IInitializePotentialDragHandler,
        IBeginDragHandler,
        IDragHandler,
        IEndDragHandler,
        IScrollHandler
{
    private const float UnitsPerNotch = 120f;

    public ScrollbarVisibility horizontalScrollbarVisibility,
        verticalScrollbarVisibility;

    /// <summary>The gap between the viewport and a scrollbar that makes room for itself.</summary>
    public float horizontalScrollbarSpacing,
        verticalScrollbarSpacing;

    [Stored]
    private UiScrollView? view;

    public enum MovementType
    {
        Unrestricted = 0,
        Elastic = 1,
        Clamped = 2,
    }

    public enum ScrollbarVisibility
    {
        Permanent = 0,
        AutoHide = 1,
        AutoHideAndExpandViewport = 2,
    }

    public RectPlacement content
    {
        get => View.Content!;
        set => View.Content = value;
    }

    /// <summary>The visible part: this control's own rectangle unless another is set.</summary>
    public RectPlacement viewport
    {
        get => View.Viewport;
        set => View.Viewport = value;
    }

    public RectPlacement viewRect => View.Viewport;

    public bool horizontal
    {
        get => View.Horizontal;
        set => View.Horizontal = value;
    }

    public bool vertical
    {
        get => View.Vertical;
        set => View.Vertical = value;
    }

    public MovementType movementType
    {
        get => (MovementType)View.Movement;
        set => View.Movement = (ScrollMovement)value;
    }

    public float elasticity
    {
        get => View.Elasticity;
        set => View.Elasticity = value;
    }

    public bool inertia
    {
        get => View.Inertia;
        set => View.Inertia = value;
    }

    public float decelerationRate
    {
        get => View.DecelerationRate;
        set => View.DecelerationRate = value;
    }

    /// <summary>1 is the usual distance for a notch of the wheel.</summary>
    public float scrollSensitivity
    {
        get => View.ScrollSensitivity / UnitsPerNotch;
        set => View.ScrollSensitivity = value * UnitsPerNotch;
    }

    public UiScrollbar? horizontalScrollbar
    {
        get => View.HorizontalBar;
        set => View.HorizontalBar = value;
    }

    public UiScrollbar? verticalScrollbar
    {
        get => View.VerticalBar;
        set => View.VerticalBar = value;
    }

    /// <summary>The speed of the content, in units a second.</summary>
    public Vector2 velocity
    {
        get => View.Velocity;
        set => View.Velocity = value;
    }

    /// <summary>Called with the new <see cref="normalizedPosition"/>.</summary>
    public new Action<Vector2>? onValueChanged
    {
        get => View.ValueChanged;
        set => View.ValueChanged = value;
    }

    /// <summary>0..1 on each axis, from the lower left end.</summary>
    public Vector2 normalizedPosition
    {
        get => View.NormalizedPosition;
        set => View.NormalizedPosition = value;
    }

    public float horizontalNormalizedPosition
    {
        get => normalizedPosition.X;
        set => SetNormalizedPosition(value, 0);
    }

    public float verticalNormalizedPosition
    {
        get => normalizedPosition.Y;
        set => SetNormalizedPosition(value, 1);
    }

    protected UiScrollView View => view ??= AddView();

    /// <summary>Whether the content moves by its own speed and the spring at its edges.</summary>
    protected virtual bool Glides => true;

    public static float RubberDelta(float overStretching, float viewSize) =>
        UiScrollView.Rubber(overStretching, viewSize);

    public bool IsActive() => ActiveAndEnabled && content.Exists();

    public virtual void StopMovement() => View.StopMovement();

    public void SetNormalizedPosition(float value, int axis) => View.MoveToShare(value, axis);

    public virtual void SetContentAnchoredPosition(Vector2 position) => View.MoveTo(position);

    /// <summary>How far the content must go back to be within its range after moving by a distance.</summary>
    public Vector2 CalculateOffset(Vector2 delta) => View.Overshoot(delta);

    public void OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (UiScrollView.IsLeading(pointer))
            InitializePotentialDrag(pointer);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (UiScrollView.IsLeading(pointer) && IsActive())
            BeginDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (UiScrollView.IsLeading(pointer) && IsActive())
            Drag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (UiScrollView.IsLeading(pointer))
            EndDrag(pointer);
    }

    public virtual void OnScroll(PointerEvent pointer) => View.OnScroll(pointer);

    protected virtual void InitializePotentialDrag(PointerEvent pointer) => View.OnInitializePotentialDrag(pointer);

    protected virtual void BeginDrag(PointerEvent pointer) => View.OnBeginDrag(pointer);

    protected virtual void Drag(PointerEvent pointer) => View.OnDrag(pointer);

    protected virtual void EndDrag(PointerEvent pointer) => View.OnEndDrag(pointer);

    protected override void OnLateFrame()
    {
        View.HidesBars = (
            horizontalScrollbarVisibility != ScrollbarVisibility.Permanent,
            verticalScrollbarVisibility != ScrollbarVisibility.Permanent
        );
        View.Advance(Glides);
        if (viewport == Rect)
            return;
        if (verticalScrollbarVisibility == ScrollbarVisibility.AutoHideAndExpandViewport)
            viewport.OffsetMax = viewport.OffsetMax with
            {
                X = -RoomFor(verticalScrollbar, 0, verticalScrollbarSpacing),
            };
        if (horizontalScrollbarVisibility == ScrollbarVisibility.AutoHideAndExpandViewport)
            viewport.OffsetMin = viewport.OffsetMin with
            {
                Y = RoomFor(horizontalScrollbar, 1, horizontalScrollbarSpacing),
            };
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!view.Exists())
            return;
        view.OnEndDrag(new PointerEvent());
        view.StopMovement();
    }

    private static float RoomFor(UiScrollbar? bar, int axis, float spacing) =>
        bar.Exists() && bar.SceneObject.Active ? bar.Rect.Rect.Size[axis] + spacing : 0f;

    private UiScrollView AddView()
    {
        var added = SceneObject.AddComponent<UiScrollView>();
        added.Enabled = false; // it only gets the events that are passed on to it
        added.Horizontal = true;
        added.DecelerationRate = 0.135f;
        return added;
    }
}
