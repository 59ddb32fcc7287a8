using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// The root of a screen. Camera canvases are drawn first, then overlays, each by their order; within one, graphics
/// follow the tree. A canvas inside another only groups: disabling it hides what is below.
/// </summary>
public sealed partial class Canvas : Component
{
    private static readonly List<Canvas> enabled = [],
        roots = [];
    private static bool isOrderStale;

    private static readonly Comparison<Canvas> byOrder = static (a, b) =>
    {
        int result = (a.mode == CanvasMode.Overlay).CompareTo(b.mode == CanvasMode.Overlay);
        if (result == 0)
            result = a.order.CompareTo(b.order);
        return result != 0 ? result : a.EnabledSequence.CompareTo(b.EnabledSequence);
    };

    private readonly List<Graphic> graphics = [];

    [Stored]
    private CanvasMode mode;

    [Stored]
    private int order;

    [Stored]
    private float scaleFactor = 1f;
    private bool isTreeStale = true;
    private UiBuffer? buffer;
    private int shownInFrame;

    public CanvasMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            isOrderStale = true;
        }
    }

    /// <summary>Canvases with a higher order are drawn over those with a lower one.</summary>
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
        set =>
            scaleFactor =
                value > 0f && float.IsFinite(value)
                    ? value
                    : throw new ArgumentOutOfRangeException(
                        nameof(value),
                        value,
                        "The scale of a canvas must be above 0."
                    );
    }

    [field: Stored]
    public float ReferencePixelsPerUnit { get; set; } = 100f;

    /// <summary>Whether the canvas hides everything that cameras show. They rest while it is on screen.</summary>
    [field: Stored]
    public bool CoversScene { get; set; }

    /// <summary>The camera of a camera canvas. Without one, it is drawn straight onto the screen.</summary>
    [field: Stored]
    public SceneCamera? Camera { get; set; }

    /// <summary>How far a camera canvas stands from its camera.</summary>
    [field: Stored]
    public float PlaneDistance { get; set; } = 100f;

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
            if (!isOrderStale)
                return roots;
            isOrderStale = false;
            roots.Clear();
            foreach (var canvas in enabled)
                if (canvas.IsRoot)
                    roots.Add(canvas);
            roots.Sort(byOrder);
            return roots;
        }
    }

    internal static bool IsSceneCovered
    {
        get
        {
            foreach (var canvas in enabled)
                if (canvas.CoversScene)
                    return true;
            return false;
        }
    }

    /// <summary>
    /// Whether the player can have seen the canvas when pressing what comes now: one frame draws its picture, the next
    /// shows it.
    /// </summary>
    public bool WasSeen => Clock.FrameCount > shownInFrame + 1;

    /// <summary>Increases whenever a screen that takes presses appears.</summary>
    internal static long NewestScreen
    {
        get
        {
            long newest = 0;
            var canvases = InOrder;
            for (int i = 0; i < canvases.Count; i++)
                if (canvases[i].EnabledSequence > newest && canvases[i].GetComponent<HitTester>() is not null)
                    newest = canvases[i].EnabledSequence;
            return newest;
        }
    }

    /// <summary>The place among all canvases on screen, in drawing order.</summary>
    internal int DrawnIndex
    {
        get
        {
            var canvases = InOrder;
            for (int i = 0; i < canvases.Count; i++)
                if (ReferenceEquals(canvases[i], this))
                    return i;
            return -1;
        }
    }

    /// <summary>
    /// Updates everything on the canvas at once. Each frame does so by itself; a picture that is taken in between needs
    /// this.
    /// </summary>
    public void LayoutNow()
    {
        FitScreen();
        UiLayout.LayoutNow(Rect);
        Refresh();
    }

    /// <summary>Lays out what has changed, then updates its meshes.</summary>
    internal static void LayoutAll()
    {
        Selectable.ShowNew();
        GraphicFades.Advance(Clock.UnscaledDelta);
        var canvases = InOrder;
        for (int i = 0; i < canvases.Count; i++)
            canvases[i].FitScreen();
        UiLayout.LayoutNow();
        for (int i = 0; i < canvases.Count; i++)
            canvases[i].Refresh();
        for (int i = 0; i < canvases.Count; i++)
            canvases[i].TellBeforeDrawn();
        DevOverlay.FinishFrame();
    }

    /// <summary>Called when something below a canvas came, went or changed its place in the tree.</summary>
    internal static void MarkTree(Placement place)
    {
        if (RootAbove(place) is { } root)
            root.isTreeStale = true;
    }

    /// <summary>
    /// Called when something moved from one tree to another, since it isn't known any more which was the former.
    /// </summary>
    internal static void MarkAllTrees()
    {
        isOrderStale = true; // a canvas may have come below another
        foreach (var canvas in enabled)
            canvas.isTreeStale = true;
    }

    internal static void Reset()
    {
        GraphicFades.Reset();
        UiLayout.Reset();
        Selectable.Reset();
    }

    internal static Canvas? RootAbove(Placement place)
    {
        Canvas? found = null;
        for (Placement? p = place; p is not null; p = p.ParentPlacement)
            if (p is RectPlacement { Canvas: { IsMarked: false } canvas })
                found = canvas;
        return found;
    }

    /// <summary>Binds the vertices, and sends those that have changed to the graphics card.</summary>
    internal void BindBuffer()
    {
        if (buffer is { IsLost: true })
            buffer = null;
        bool isNew = buffer is null;
        buffer ??= new UiBuffer();
        var changes = TakeChanges();
        buffer.Bind(Vertices, isNew ? (0, QuadCount) : changes);
    }

    private protected override void WhenAttached()
    {
        if (SceneObject.OwnPlacement is not RectPlacement rect)
            throw new InvalidOperationException($"\"{Name}\" can't be a canvas: make the object with isRect.");
        rect.Canvas = this;
    }

    private protected override void WhenActivated()
    {
        enabled.Add(this);
        shownInFrame = Clock.FrameCount;
        MarkAllTrees();
    }

    private protected override void WhenDeactivated()
    {
        enabled.Remove(this);
        MarkAllTrees();
    }

    private protected override void WhenRemoved() => buffer?.Dispose();
}
