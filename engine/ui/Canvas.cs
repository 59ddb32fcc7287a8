using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The root of a screen. Camera canvases are drawn first, then overlays, each by their order; within one, graphics follow
/// the tree. A canvas inside another only groups: disabling it hides what is below.
/// </summary>
public sealed partial class Canvas : Component
{
    private static readonly List<Canvas> active = [];
    private static bool isOrderStale;

    private readonly List<Graphic> graphics = [];
    [Stored] private CanvasMode mode;
    [Stored] private int order;
    [Stored] private float scaleFactor = 1f;
    private bool isTreeStale = true;
    private UiBuffer? buffer;

    public CanvasMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            isOrderStale = true;
        }
    }

    /// <summary>Higher ones are drawn over lower ones.</summary>
    public int Order
    {
        get => order;
        set
        {
            order = value;
            isOrderStale = true;
        }
    }

    /// <summary>Pixels of the screen to one unit of the canvas; a <see cref="CanvasScaler"/> sets it.</summary>
    public float ScaleFactor
    {
        get => scaleFactor;
        set => scaleFactor = value > 0f && float.IsFinite(value)
            ? value
            : throw new ArgumentOutOfRangeException(nameof(value), value, "The scale of a canvas must be above 0.");
    }

    [field: Stored] public float ReferencePixelsPerUnit { get; set; } = 100f;

    /// <summary>Of a camera canvas; without one the screen is shown by a camera of the engine's own.</summary>
    [field: Stored] public SceneCamera? Camera { get; set; }

    /// <summary>How far a camera canvas stands from its camera.</summary>
    [field: Stored] public float PlaneDistance { get; set; } = 100f;

    public RectPlacement Rect => (RectPlacement)SceneObject.OwnPlacement;

    /// <summary>The outermost canvas above, or this one.</summary>
    public Canvas Root => RootAbove(SceneObject.OwnPlacement)!;

    public bool IsRoot => ReferenceEquals(Root, this);

    /// <summary>The graphics as they were drawn last, from back to front. Only outermost canvases have any.</summary>
    public IReadOnlyList<Graphic> Graphics => graphics;

    /// <summary>All outermost canvases on screen, in drawing order.</summary>
    public static IReadOnlyList<Canvas> InOrder
    {
        get
        {
            if (!isOrderStale) return active;
            isOrderStale = false;
            active.Sort(static (a, b) =>
            {
                int result = (a.mode == CanvasMode.Overlay).CompareTo(b.mode == CanvasMode.Overlay);
                if (result == 0) result = a.order.CompareTo(b.order);
                return result != 0 ? result : a.EnabledSequence.CompareTo(b.EnabledSequence);
            });
            return active;
        }
    }

    /// <summary>The place among all canvases on screen, in drawing order.</summary>
    internal int DrawnIndex
    {
        get
        {
            var canvases = InOrder;
            for (int i = 0; i < canvases.Count; i++)
                if (ReferenceEquals(canvases[i], this)) return i;
            return -1;
        }
    }

    /// <summary>Whether a point of the screen lies on a graphic and is not clipped away.</summary>
    internal bool IsHit(Graphic graphic, Vector2 screenPoint)
    {
        var rect = graphic.Rect;
        if (!TryScreenToPlane(screenPoint, rect, out Vector2 local) || !rect.Rect.Contains(local) || !graphic.IsHitAt(local)) return false;
        int clip = graphic.State.Clip;
        return clip < 0 || TryScreenToPlane(screenPoint, Rect, out Vector2 onCanvas) && clips[clip].Rect.Contains(onCanvas);
    }

    /// <summary>A point of the screen on a control. Where its list has scrolled it out of sight, the nearest one still in it.</summary>
    internal Vector2 VisibleMiddleOf(Selectable control)
    {
        Vector3 middle = Rect.InversePoint(control.Rect.Point(new Vector3(control.Rect.Rect.Center, 0f)));
        if (control.TargetGraphic is { State.Clip: >= 0 and var clip, Depth: >= 0 } && clip < clips.Count)
            middle = new Vector3(Vector2.Clamp(new Vector2(middle.X, middle.Y), clips[clip].Rect.Min, clips[clip].Rect.Max), middle.Z);
        Vector3 onScreen = Rect.Point(middle);
        return new Vector2(onScreen.X, onScreen.Y);
    }

    /// <summary>Layout of what has changed, then its meshes.</summary>
    internal static void LayoutAll()
    {
        Selectable.ShowNew();
        GraphicFades.Advance(Clock.UnscaledDelta);
        var canvases = InOrder;
        for (int i = 0; i < canvases.Count; i++) canvases[i].FitScreen();
        UiLayout.LayoutNow();
        for (int i = 0; i < canvases.Count; i++) canvases[i].Refresh();
    }

    /// <summary>Something below a canvas came, went or changed its place in the tree.</summary>
    internal static void MarkTree(Placement place)
    {
        if (RootAbove(place) is { } root) root.isTreeStale = true;
    }

    internal static void MarkAllTrees()
    {
        foreach (var canvas in active) canvas.isTreeStale = true;
    }

    internal static Canvas? RootAbove(Placement place)
    {
        Canvas? found = null;
        for (Placement? p = place; p is not null; p = p.ParentPlacement)
            if (p is RectPlacement { Canvas: { IsMarked: false } canvas }) found = canvas;
        return found;
    }

    /// <summary>Where the line of sight through a point of the screen meets the plane of a rectangle, seen from its pivot.</summary>
    internal bool TryScreenToPlane(Vector2 screenPoint, RectPlacement place, out Vector2 local)
    {
        Ray sight = SightThrough(screenPoint);
        Vector3 origin = place.InversePoint(sight.Origin), direction = place.InverseVector(sight.Direction);
        bool isMet = MathF.Abs(direction.Z) > 1e-9f;
        Vector3 met = isMet ? origin - direction * (origin.Z / direction.Z) : default;
        local = new Vector2(met.X, met.Y);
        return isMet;
    }

    /// <summary>From the world, where an overlay counts in pixels, to the screen.</summary>
    internal Matrix4x4 ScreenProjection =>
        Matrix4x4.CreateScale(2f / Window.Width, 2f / Window.Height, 0f) * Matrix4x4.CreateTranslation(-1f, -1f, 0f);

    /// <summary>Makes the vertices current on the graphics card.</summary>
    internal void BindBuffer()
    {
        if (buffer is { IsLost: true }) buffer = null;
        bool isNew = buffer is null;
        buffer ??= new UiBuffer();
        var changes = TakeChanges();
        buffer.Bind(Vertices, isNew ? (0, QuadCount) : changes);
    }

    private static Ray SightThrough(Vector2 screenPoint) => new(new Vector3(screenPoint, -1000f), Vector3.UnitZ);

    private void FitScreen()
    {
        if (mode == CanvasMode.World) return;
        var screen = new Vector2(Window.Width, Window.Height);
        if (screen.X <= 0f || screen.Y <= 0f) return; // minimised
        if (GetComponent<CanvasScaler>() is { ActiveAndEnabled: true } scaler) ScaleFactor = scaler.ScaleFor(screen);
        var rect = Rect;
        if (rect.SizeDelta != screen / scaleFactor) rect.SizeDelta = screen / scaleFactor;
        if (rect.LocalScale != new Vector3(scaleFactor)) rect.LocalScale = new Vector3(scaleFactor);
        var middle = new Vector3(screen * 0.5f, 0f);
        if (rect.Position != middle) rect.Position = middle;
    }

    private protected override void WhenAttached()
    {
        if (SceneObject.OwnPlacement is not RectPlacement rect)
            throw new InvalidOperationException($"\"{Name}\" can't be a canvas: make the object with isRect.");
        rect.Canvas = this;
    }

    private protected override void WhenActivated()
    {
        if (IsRoot) active.Add(this);
        isOrderStale = true;
        MarkAllTrees();
    }

    private protected override void WhenDeactivated()
    {
        active.Remove(this);
        MarkAllTrees();
    }

    private protected override void WhenRemoved() => buffer?.Dispose();
}
