using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A window onto something larger, moved by drags, the wheel, scrollbars, and by selecting what lies outside.
/// </summary>
public partial class UiScrollView
    : Component,
        IInitializePotentialDragHandler,
        IBeginDragHandler,
        IDragHandler,
        IEndDragHandler,
        IScrollHandler
{
    [Stored]
    private RectPlacement? viewport;
    private Vector2 pressPoint,
        pressPosition,
        lastPosition;
    private SceneObject? lastSelected;
    private Vector2? goal; // the position that brings the selected object into sight
    private bool isDragging;

    public Action<Vector2>? ValueChanged { get; set; }

    [field: Stored]
    public RectPlacement? Content { get; set; }

    /// <summary>The visible part; the object's own rectangle unless another is set.</summary>
    public RectPlacement Viewport
    {
        get => viewport.Exists() ? viewport : (RectPlacement)SceneObject.OwnPlacement;
        set => viewport = value;
    }

    [field: Stored]
    public bool Horizontal { get; set; }

    [field: Stored]
    public bool Vertical { get; set; } = true;

    [field: Stored]
    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>Seconds it takes to spring back.</summary>
    [field: Stored]
    public float Elasticity { get; set; } = 0.1f;

    [field: Stored]
    public bool Inertia { get; set; } = true;

    /// <summary>The share of its speed that the content keeps each second.</summary>
    [field: Stored]
    public float DecelerationRate { get; set; } = 0.05f;

    /// <summary>Units of the canvas for each notch of the wheel.</summary>
    [field: Stored]
    public float ScrollSensitivity { get; set; } = 120f;

    /// <summary>How far the content may be scrolled beyond each of its edges.</summary>
    [field: Stored]
    public Edges Slack { get; set; }

    /// <summary>The speed of the content, in units of the canvas a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>
    /// Whether the pointer is the left button of the mouse or the first finger, as no other one drags.
    /// </summary>
    public static bool IsLeading(PointerEvent pointer) => pointer.Button == PointerButton.Left && pointer.PointerId < 1;

    public void StopMovement()
    {
        Velocity = default;
        goal = null;
    }

    /// <summary>Scrolls until a rectangle of the content is fully visible.</summary>
    public void Reveal(RectPlacement rect)
    {
        if (!Content.Exists())
            return;
        Rect view = Viewport.Rect,
            wanted = InView(rect);
        Vector2 offset = default;
        for (int axis = 0; axis < 2; axis++)
        {
            if (!Scrolls(axis))
                continue;
            float margin = MathF.Min(
                wanted.Size[axis] * 0.5f,
                MathF.Max(0f, (view.Size[axis] - wanted.Size[axis]) * 0.5f)
            );
            if (wanted.Min[axis] < view.Min[axis] + margin)
                offset[axis] = view.Min[axis] + margin - wanted.Min[axis];
            else if (wanted.Max[axis] > view.Max[axis] - margin)
                offset[axis] = view.Max[axis] - margin - wanted.Max[axis];
        }
        offset += Overshoot(offset);
        if (offset == Vector2.Zero)
            return;
        Velocity = default;
        goal = Content.AnchoredPosition + offset;
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (IsLeading(pointer))
            StopMovement();
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsLeading(pointer) || !Content.Exists() || !Viewport.TryScreenToLocal(pointer.Position, out pressPoint))
            return;
        pressPosition = Content.AnchoredPosition;
        isDragging = true;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (
            !isDragging
            || !IsLeading(pointer)
            || !Content.Exists()
            || !Viewport.TryScreenToLocal(pointer.Position, out Vector2 point)
        )
            return;
        Vector2 position = pressPosition + point - pressPoint;
        Vector2 offset = Overshoot(position - Content.AnchoredPosition);
        position += offset;
        if (Movement == ScrollMovement.Elastic)
            for (int axis = 0; axis < 2; axis++)
                if (offset[axis] != 0f)
                    position[axis] -= Rubber(offset[axis], Viewport.Rect.Size[axis]);
        MoveTo(position);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (IsLeading(pointer))
            isDragging = false;
    }

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (!Content.Exists())
            return;
        Vector2 notches = pointer.ScrollDelta * new Vector2(1f, -1f);
        // A plain wheel also moves what only scrolls sideways.
        if (Vertical != Horizontal)
        {
            float greater = MathF.Abs(notches.X) > MathF.Abs(notches.Y) ? notches.X : notches.Y;
            notches = Vertical ? new Vector2(0f, greater) : new Vector2(-greater, 0f);
        }
        Vector2 step = notches * ScrollSensitivity;
        StopMovement();
        MoveTo(Content.AnchoredPosition + step + Overshoot(step));
    }

    protected internal override void OnLateFrame()
    {
        if (!Content.Exists())
            return;
        FollowSelection();
        Advance();
    }

    /// <summary>
    /// Does the work of one frame. A control that keeps a disabled view for its scrolling calls this, and passes the
    /// events on.
    /// </summary>
    /// <param name="glides">False while other code moves the content.</param>
    public void Advance(bool glides = true)
    {
        if (!Content.Exists())
            return;
        float seconds = Clock.UnscaledDelta;
        if (goal is { } target && !isDragging)
            Approach(target, seconds);
        else if (!isDragging && glides)
            Glide(seconds);
        else if (isDragging && Inertia && seconds > 0f)
            Velocity = Vector2.Lerp(
                Velocity,
                (Content.AnchoredPosition - lastPosition) / seconds,
                MathF.Min(1f, seconds * 10f)
            );
        lastPosition = Content.AnchoredPosition;
        var seen = (Viewport.Rect, InView(Content));
        if (seen != told)
            Tell();
        told = seen;
    }

    // Keys and pad can reach what is out of sight; the pointer can't, and must not make the list jump.
    private void FollowSelection()
    {
        var selected = UiEvents.Current?.Selected;
        if (ReferenceEquals(selected, lastSelected))
            return;
        lastSelected = selected;
        if (!selected.Exists() || selected.OwnPlacement is not RectPlacement rect || !rect.IsBelow(Content!))
            return;
        // Rows must not run away from a mouse that chooses them, but one that lies idle has no say.
        if (
            Devices.Active.DeviceClass is InputDeviceClass.Controller or InputDeviceClass.Keyboard
            || !UiEvents.Current!.IsPointerOver()
        )
            Reveal(rect);
    }

    private void Approach(Vector2 target, float seconds)
    {
        Vector2 position = Vector2.Lerp(Content!.AnchoredPosition, target, 1f - MathF.Exp(-seconds * 16f));
        bool isThere = (position - target).LengthSquared() < 0.25f;
        MoveTo(isThere ? target : position);
        if (isThere)
            goal = null;
    }

    private void Glide(float seconds)
    {
        Vector2 offset = Overshoot(default),
            position = Content!.AnchoredPosition,
            velocity = Velocity;
        if (offset == Vector2.Zero && velocity == Vector2.Zero || seconds <= 0f)
            return;
        for (int axis = 0; axis < 2; axis++)
        {
            if (Movement == ScrollMovement.Elastic && offset[axis] != 0f)
            {
                float speed = velocity[axis];
                position[axis] = Numbers.SmoothDamp(
                    position[axis],
                    position[axis] + offset[axis],
                    ref speed,
                    Elasticity,
                    seconds
                );
                velocity[axis] = MathF.Abs(speed) < 1f ? 0f : speed;
            }
            else if (Inertia)
            {
                velocity[axis] *= MathF.Pow(DecelerationRate, seconds);
                if (MathF.Abs(velocity[axis]) < 1f)
                    velocity[axis] = 0f;
                position[axis] += velocity[axis] * seconds;
            }
            else
                velocity[axis] = 0f;
        }
        Velocity = velocity;
        if (Movement == ScrollMovement.Clamped)
            position += Overshoot(position - Content.AnchoredPosition);
        MoveTo(position);
    }

    private protected override void WhenActivated()
    {
        Disconnect();
        Connect();
    }

    private protected override void WhenDeactivated()
    {
        Disconnect();
        isDragging = false;
        StopMovement();
    }
}
