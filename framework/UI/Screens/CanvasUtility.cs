using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

public static class CanvasUtility
{
    public static readonly Color DefaultBlockingPanelColor = new(0.25f, 0.25f, 0.25f, 0.66f);

    public static void Flatten(Canvas? canvas)
    {
        if (!canvas.Exists())
            throw new ArgumentNullException(nameof(canvas));
        if (canvas.Mode != CanvasMode.Overlay)
            throw new InvalidOperationException("Cannot flatten a Canvas not in Screen Space Overlay mode.");
        Flatten(canvas.Placement);
    }

    /// <summary>
    /// Sets the depth of an object and everything below it to 0, except for models in a window of their own.
    /// </summary>
    public static void Flatten(Placement transform)
    {
        if (transform.LocalPosition.Z != 0f)
            transform.LocalPosition = transform.LocalPosition with { Z = 0f };
        if (transform.GetComponent<UiModels>() != null)
            return;
        foreach (var child in transform.Children)
            Flatten(child);
    }

    /// <summary>Makes other screens parts of one, which then draws them all in one go.</summary>
    public static void Batch(Canvas? primary, params Canvas[]? others)
    {
        if (!primary.Exists())
            throw new ArgumentNullException(nameof(primary));
        foreach (var other in others ?? [])
        {
            if (other == primary)
                throw new InvalidOperationException("Unable to batch a Canvas as a child of itself.");
            var root = (RectPlacement)other.Placement.Root;
            other.GetComponent<CanvasScaler>().SafeDestroyImmediate();
            other.SafeDestroyImmediate();
            // Its own scale must go too: a canvas has none until its first layout, and the parent's would then count
            // twice or not at all.
            root.AffixToAndFill(primary.Placement.Root);
            root.SetOffsets(0f, 0f, 0f, 0f);
        }
    }

    public static SceneObject AddBlockingPanel(Canvas? canvas) => AddBlockingPanel(canvas, DefaultBlockingPanelColor);

    /// <summary>Dims what lies behind a screen, and keeps the pointer from it.</summary>
    public static SceneObject AddBlockingPanel(Canvas? canvas, Color colour)
    {
        if (!canvas.Exists())
            throw new ArgumentNullException(nameof(canvas));
        var panel = new SceneObject("Blocker", isRect: true) { Layer = canvas.SceneObject.Layer };
        panel.AddComponent<UiImage>().Color = colour;
        panel.Rect!.AffixToAndFill(canvas.Rect);
        panel.Placement.SiblingIndex = 0;
        panel.Placement.Position += Vector3.UnitZ;
        return panel;
    }
}
