using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>A window onto something larger, moved by drags, the wheel, scrollbars, and by selecting what lies outside.</summary>
public class UiScrollView : Component, IInitializePotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    [Stored] private RectPlacement? content, viewport;
    [Stored] private UiScrollbar? horizontalBar, verticalBar;
    private Vector2 pressPoint, pressPosition, lastPosition;
    private SceneObject? lastSelected;
    private Vector2? goal; // the position that brings the selected object into sight
    private bool isDragging;
    private (Rect View, Rect Content) told; // what the last value-changed call was about

    public Action<Vector2>? ValueChanged { get; set; }

    public RectPlacement? Content { get => content; set => content = value; }

    /// <summary>The visible part; the own rectangle unless another is set.</summary>
    public RectPlacement Viewport { get => viewport.Exists() ? viewport : (RectPlacement)SceneObject.OwnPlacement; set => viewport = value; }

    [field: Stored] public bool Horizontal { get; set; }
    [field: Stored] public bool Vertical { get; set; } = true;
    [field: Stored] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>Seconds it takes to spring back.</summary>
    [field: Stored] public float Elasticity { get; set; } = 0.1f;
    [field: Stored] public bool Inertia { get; set; } = true;

    /// <summary>The share of its speed that the content keeps each second.</summary>
    [field: Stored] public float DecelerationRate { get; set; } = 0.05f;

    /// <summary>Units of the canvas for each notch of the wheel.</summary>
    [field: Stored] public float ScrollSensitivity { get; set; } = 120f;

    /// <summary>How far the content may be scrolled beyond each of its edges.</summary>
    [field: Stored] public Edges Slack { get; set; }

    /// <summary>Whether a scrollbar goes away while all of the content can be seen; for the horizontal and the vertical one.</summary>
    [field: Stored] public (bool Horizontal, bool Vertical) HidesBars { get; set; } = (true, true);

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    public UiScrollbar? HorizontalBar { get => horizontalBar; set => ChangeBar(ref horizontalBar, value); }
    public UiScrollbar? VerticalBar { get => verticalBar; set => ChangeBar(ref verticalBar, value); }

    /// <summary>0..1 on each axis, from the lower left end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(ShareAlong(0), ShareAlong(1));
        set
        {
            MoveToShare(value.X, 0);
            MoveToShare(value.Y, 1);
        }
    }

    public void StopMovement()
    {
        Velocity = default;
        goal = null;
    }

    /// <summary>Scrolls until a rectangle of the content is fully visible.</summary>
    public void Reveal(RectPlacement rect, bool atOnce = false)
    {
        if (!content.Exists()) return;
        Rect view = Viewport.Rect, wanted = InView(rect);
        Vector2 offset = default;
        for (int axis = 0; axis < 2; axis++)
        {
            if (!Scrolls(axis)) continue;
            float margin = MathF.Min(wanted.Size[axis] * 0.5f, MathF.Max(0f, (view.Size[axis] - wanted.Size[axis]) * 0.5f));
            if (wanted.Min[axis] < view.Min[axis] + margin) offset[axis] = view.Min[axis] + margin - wanted.Min[axis];
            else if (wanted.Max[axis] > view.Max[axis] - margin) offset[axis] = view.Max[axis] - margin - wanted.Max[axis];
        }
        offset += Overshoot(offset);
        if (offset == Vector2.Zero) return;
        Velocity = default;
        if (atOnce) MoveTo(content.AnchoredPosition + offset);
        else goal = content.AnchoredPosition + offset;
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (IsLeading(pointer)) StopMovement();
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (!IsLeading(pointer) || !content.Exists() || !Viewport.TryScreenToLocal(pointer.Position, out pressPoint)) return;
        pressPosition = content.AnchoredPosition;
        isDragging = true;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!isDragging || !IsLeading(pointer) || !content.Exists() || !Viewport.TryScreenToLocal(pointer.Position, out Vector2 point)) return;
        Vector2 position = pressPosition + point - pressPoint;
        Vector2 offset = Overshoot(position - content.AnchoredPosition);
        position += offset;
        if (Movement == ScrollMovement.Elastic)
            for (int axis = 0; axis < 2; axis++)
                if (offset[axis] != 0f) position[axis] -= Rubber(offset[axis], Viewport.Rect.Size[axis]);
        MoveTo(position);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (IsLeading(pointer)) isDragging = false;
    }

    public virtual void OnScroll(PointerEvent pointer)
    {
        if (!content.Exists()) return;
        Vector2 notches = pointer.ScrollDelta * new Vector2(1f, -1f);
        // A plain wheel also moves what only scrolls sideways.
        if (Vertical != Horizontal)
        {
            float greater = MathF.Abs(notches.X) > MathF.Abs(notches.Y) ? notches.X : notches.Y;
            notches = Vertical ? new Vector2(0f, greater) : new Vector2(-greater, 0f);
        }
        Vector2 step = notches * ScrollSensitivity;
        StopMovement();
        MoveTo(content.AnchoredPosition + step + Overshoot(step));
    }

    protected internal override void OnLateFrame()
    {
        if (!content.Exists()) return;
        FollowSelection();
        Advance();
    }

    /// <summary>The work of one frame. A control that keeps a disabled view for its scrolling calls it, and passes the events on.</summary>
    /// <param name="glides">False while somebody else moves the content.</param>
    public void Advance(bool glides = true)
    {
        if (!content.Exists()) return;
        float seconds = Clock.UnscaledDelta;
        if (goal is { } target && !isDragging) Approach(target, seconds);
        else if (!isDragging && glides) Glide(seconds);
        else if (isDragging && Inertia && seconds > 0f)
            Velocity = Vector2.Lerp(Velocity, (content.AnchoredPosition - lastPosition) / seconds, MathF.Min(1f, seconds * 10f));
        lastPosition = content.AnchoredPosition;
        var seen = (Viewport.Rect, InView(content));
        if (seen != told) Tell();
        told = seen;
    }

    // Keys and pad can reach what is out of sight; the pointer can't, and must not make the list jump.
    private void FollowSelection()
    {
        var selected = UiEvents.Current?.Selected;
        if (ReferenceEquals(selected, lastSelected)) return;
        lastSelected = selected;
        if (!selected.Exists() || selected.OwnPlacement is not RectPlacement rect || !rect.IsBelow(content!)) return;
        // Rows must not run away from a mouse that chooses them; one that lies idle has no say.
        if (Devices.Active.DeviceClass is InputDeviceClass.Controller or InputDeviceClass.Keyboard || !UiEvents.Current!.IsPointerOver()) Reveal(rect);
    }

    private void Approach(Vector2 target, float seconds)
    {
        Vector2 position = Vector2.Lerp(content!.AnchoredPosition, target, 1f - MathF.Exp(-seconds * 16f));
        bool isThere = (position - target).LengthSquared() < 0.25f;
        MoveTo(isThere ? target : position);
        if (isThere) goal = null;
    }

    private void Glide(float seconds)
    {
        Vector2 offset = Overshoot(default), position = content!.AnchoredPosition, velocity = Velocity;
        if (offset == Vector2.Zero && velocity == Vector2.Zero || seconds <= 0f) return;
        for (int axis = 0; axis < 2; axis++)
        {
            if (Movement == ScrollMovement.Elastic && offset[axis] != 0f)
            {
                float speed = velocity[axis];
                position[axis] = Numbers.SmoothDamp(position[axis], position[axis] + offset[axis], ref speed, Elasticity, seconds);
                velocity[axis] = MathF.Abs(speed) < 1f ? 0f : speed;
            }
            else if (Inertia)
            {
                velocity[axis] *= MathF.Pow(DecelerationRate, seconds);
                if (MathF.Abs(velocity[axis]) < 1f) velocity[axis] = 0f;
                position[axis] += velocity[axis] * seconds;
            }
            else velocity[axis] = 0f;
        }
        Velocity = velocity;
        if (Movement == ScrollMovement.Clamped) position += Overshoot(position - content.AnchoredPosition);
        MoveTo(position);
    }

    /// <summary>The left button of the mouse, or the first finger: no other pointer drags.</summary>
    public static bool IsLeading(PointerEvent pointer) => pointer.Button == PointerButton.Left && pointer.PointerId < 1;

    private bool Scrolls(int axis) => axis == 0 ? Horizontal : Vertical;

    /// <summary>Places the content along the axes that scroll.</summary>
    public void MoveTo(Vector2 position)
    {
        Vector2 now = content!.AnchoredPosition;
        if (!Horizontal) position.X = now.X;
        if (!Vertical) position.Y = now.Y;
        if (position != now) content.AnchoredPosition = position;
    }

    /// <summary>How far the content, moved by so much, must go back to fill the view again.</summary>
    public Vector2 Overshoot(Vector2 movement)
    {
        if (Movement == ScrollMovement.Unrestricted) return default;
        Rect view = Viewport.Rect, all = ContentInView();
        Vector2 offset = default;
        for (int axis = 0; axis < 2; axis++)
        {
            if (!Scrolls(axis)) continue;
            float low = all.Min[axis] + movement[axis], high = all.Max[axis] + movement[axis];
            if (low > view.Min[axis] + 0.001f) offset[axis] = view.Min[axis] - low;
            else if (high < view.Max[axis] - 0.001f) offset[axis] = view.Max[axis] - high;
        }
        return offset;
    }

    /// <summary>Content smaller than the view counts as just as large.</summary>
    public Rect ContentInView()
    {
        Rect view = Viewport.Rect, all = InView(content!);
        all = Rect.FromMinMax(all.Min - new Vector2(Slack.Left, Slack.Bottom), all.Max + new Vector2(Slack.Right, Slack.Top));
        Vector2 lacking = Vector2.Max(view.Size - all.Size, Vector2.Zero);
        return new Rect(all.Min - lacking * content!.Pivot, all.Size + lacking);
    }

    private Rect InView(RectPlacement rect) => rect.RectSeenFrom(Viewport);

    /// <summary>Grows ever more slowly, up to the size of the view.</summary>
    public static float Rubber(float offset, float viewSize) =>
        (1f - 1f / (MathF.Abs(offset) * 0.55f / viewSize + 1f)) * viewSize * Numbers.Sign(offset);

    private float ShareAlong(int axis)
    {
        if (!content.Exists()) return 0f;
        Rect view = Viewport.Rect, all = ContentInView();
        float hidden = all.Size[axis] - view.Size[axis];
        return hidden > 0.01f ? (view.Min[axis] - all.Min[axis]) / hidden : axis;
    }

    public void MoveToShare(float share, int axis)
    {
        if (!content.Exists()) return;
        Rect view = Viewport.Rect, all = ContentInView();
        float change = view.Min[axis] - share * (all.Size[axis] - view.Size[axis]) - all.Min[axis];
        if (MathF.Abs(change) < 0.01f) return;
        Vector2 position = content.AnchoredPosition;
        position[axis] += change;
        StopMovement();
        MoveTo(position);
    }

    private void ChangeBar(ref UiScrollbar? field, UiScrollbar? bar)
    {
        Disconnect();
        field = bar;
        Connect();
    }

    private void Connect()
    {
        if (horizontalBar.Exists()) horizontalBar.ValueChanged += MoveHorizontally;
        if (verticalBar.Exists()) verticalBar.ValueChanged += MoveVertically;
        told = default;
    }

    private void Disconnect()
    {
        if (horizontalBar.Exists()) horizontalBar.ValueChanged -= MoveHorizontally;
        if (verticalBar.Exists()) verticalBar.ValueChanged -= MoveVertically;
    }

    private void MoveHorizontally(float share) => MoveToShare(share, 0);
    private void MoveVertically(float share) => MoveToShare(share, 1);

    private void Tell()
    {
        ShowIn(horizontalBar, 0);
        ShowIn(verticalBar, 1);
        ValueChanged?.Invoke(NormalizedPosition);
    }

    private void ShowIn(UiScrollbar? bar, int axis)
    {
        if (!bar.Exists()) return;
        float all = ContentInView().Size[axis], view = Viewport.Rect.Size[axis];
        bar.Size = all > 0f ? Numbers.Clamp01((view - MathF.Abs(Overshoot(default)[axis])) / all) : 1f;
        bar.SetSilently(ShareAlong(axis));
        bool shows = all > view + 0.01f || !(axis == 0 ? HidesBars.Horizontal : HidesBars.Vertical);
        if (bar.SceneObject.Active != shows) bar.SceneObject.SetActive(shows);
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
