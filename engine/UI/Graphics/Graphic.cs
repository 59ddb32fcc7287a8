using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Something visible on a screen. It draws into its own rectangle and is redone only when something about it changes.
/// </summary>
public abstract class Graphic : Component
{
    private static readonly Color32 white = new(255, 255, 255);

    private readonly UiMesh mesh = new();

    [Stored]
    private Color color = Color.White;

    [Stored]
    private float slant;

    [Stored]
    private Material? material;

    private Color tint = Color.White;
    private bool isMeshStale = true,
        isDrawnStale = true;
    private Rect meshRect;
    private int placedVersion = -1;

    internal override bool IsForDisplay => true;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            if (BakesColor)
                isMeshStale = true;
            isDrawnStale = true;
        }
    }

    public float Alpha
    {
        get => color.a;
        set => Color = color.WithAlpha(value);
    }

    /// <summary>Multiplied with the colour. Buttons change it when they are pressed, and so do fades.</summary>
    public Color Tint
    {
        get => tint;
        set
        {
            if (tint == value)
                return;
            tint = value;
            isDrawnStale = true;
        }
    }

    /// <summary>Degrees by which upright lines lean to the right.</summary>
    public float Slant
    {
        get => slant;
        set
        {
            slant = value;
            MarkMesh();
        }
    }

    /// <summary>
    /// The material of a graphic with a look of its own; null for the common one, which draws many graphics at once.
    /// </summary>
    public Material? Material
    {
        get => material;
        set
        {
            material = value;
            isDrawnStale = true;
        }
    }

    /// <summary>Whether the pointer can hit it.</summary>
    [field: Stored]
    public bool IsTarget { get; set; } = true;

    /// <summary>Whether it is a target at this moment: switched on, and in no group that lets the pointer by.</summary>
    public bool CatchesPointer => IsTarget && !State.LetsPointerBy && ActiveAndEnabled;

    public RectPlacement Rect => (RectPlacement)SceneObject.OwnPlacement;

    /// <summary>The nearest canvas above.</summary>
    public Canvas? Canvas => GetComponentInParents<Canvas>(includeInactive: true);

    /// <summary>The place in the drawing order of its canvas, or -1 when it is not drawn.</summary>
    public int Depth { get; internal set; } = -1;

    /// <summary>Makes the graphic draw itself anew in this frame.</summary>
    public void MarkMesh() => isMeshStale = isDrawnStale = true;

    /// <summary>Changes the tint over a number of seconds of real time.</summary>
    public void FadeTint(Color to, float seconds) => GraphicFades.Start(this, to, seconds);

    public void FadeAlpha(float to, float seconds) => FadeTint(tint.WithAlpha(to), seconds);

    /// <summary>Draws into the rectangle, which is seen from the pivot.</summary>
    protected abstract void Fill(UiMesh mesh, Rect rect);

    /// <summary>
    /// Whether the point, seen from the pivot, belongs to the graphic; asked only inside the rectangle.
    /// </summary>
    protected internal virtual bool IsHitAt(Vector2 point) => true;

    /// <summary>The texture of its pictures, if any.</summary>
    protected internal virtual Texture? Texture => null;

    /// <summary>Whether it is no part of a batch, but drawn in a way of its own.</summary>
    internal virtual bool DrawsAlone => false;

    /// <summary>Whether the mesh holds the final colours, instead of white ones to be multiplied.</summary>
    private protected virtual bool BakesColor => false;

    // For the canvas

    internal GraphicState State;

    internal UiMesh Mesh => mesh;

    internal bool IsVisible => color.a * tint.a * State.Alpha > 0.001f && (mesh.QuadCount > 0 || DrawsAlone);

    /// <summary>Whether something changed since the canvas last took the vertices.</summary>
    internal bool Refresh()
    {
        var place = Rect;
        if (isMeshStale || meshRect != place.Rect)
            Redo(place.Rect);
        bool changed = isDrawnStale || placedVersion != place.Version;
        isDrawnStale = false;
        return changed;
    }

    /// <summary>Writes the vertices as they lie on the canvas, in their final colours.</summary>
    internal void WriteTo(Span<UiVertex> target, in Matrix4x4 toCanvas)
    {
        var place = Rect;
        Matrix4x4 matrix = place.ToWorld * toCanvas;
        placedVersion = place.Version;
        Color shade = BakesColor ? tint : color * tint;
        shade.a *= State.Alpha;
        Color32 plainShade = shade;
        var source = mesh.Vertices;
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (int i = 0; i < source.Length; i++)
        {
            ref UiVertex vertex = ref target[i];
            vertex = source[i];
            vertex.Position = Vector3.Transform(vertex.Position, matrix);
            vertex.Color = vertex.Color == white ? plainShade : Shade(vertex.Color, shade);
            low = Vector3.Min(low, vertex.Position);
            high = Vector3.Max(high, vertex.Position);
        }
        target[source.Length..].Clear(); // no area, so nothing is drawn
        if (source.Length > 0)
            State.Bounds = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Tells the other components of the object when it comes into sight or leaves it.</summary>
    internal void TellSeen(bool isSeen)
    {
        if (State.IsSeen == isSeen)
            return;
        State.IsSeen = isSeen;
        if (isSeen)
            SceneObject.Tell(CallKinds.Seen, static component => component.OnSeen());
        else
            SceneObject.Tell(CallKinds.Unseen, static component => component.OnUnseen());
    }

    private void Redo(Rect rect)
    {
        isMeshStale = false;
        isDrawnStale = true;
        meshRect = rect;
        mesh.Clear();
        Fill(mesh, rect);
        if (slant != 0f)
            Lean(rect);
        var components = SceneObject.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IUiMeshChange change && components[i].ActiveAndEnabled)
                change.Change(mesh);
    }

    private void Lean(Rect rect)
    {
        float run = MathF.Tan(slant * Numbers.DegreesToRadians),
            middle = rect.Center.Y;
        foreach (ref UiVertex vertex in mesh.Vertices)
            vertex.Position.X += (vertex.Position.Y - middle) * run;
    }

    private static Color32 Shade(Color32 own, Color by) => (Color)own * by;

    private protected override void WhenAttached()
    {
        if (SceneObject.OwnPlacement is not RectPlacement)
            throw new InvalidOperationException(
                $"\"{Name}\" can't show a {GetType().Name}: make the object with isRect."
            );
    }

    private protected override void WhenActivated() => Canvas.MarkTree(SceneObject.OwnPlacement);

    private protected override void WhenDeactivated()
    {
        Depth = -1;
        if (SceneObject.ActiveInTree && !SceneObject.IsMarked)
            TellSeen(false);
        State.IsSeen = false; // if the whole object goes, there is no component left to tell
        Canvas.MarkTree(SceneObject.OwnPlacement);
    }
}
