/*
 * Ties one control of a screen to a button of a pad and owns the picture beside it. The
 * constructor makes the picture as a child of the control, places it and hides it. Actionables
 * then sets its sprite, shows or hides it, and destroys it when the prompt is removed. Showing it
 * can also move it, to keep it clear of the control's text. Without a picture these methods do
 * nothing, but the button can still trigger the control.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>A button of a pad that triggers a control, and its picture beside that control.</summary>
public sealed class Actionable
{
    private const float TextGap = 10f; // in units of the canvas

    private readonly Canvas canvas;
    private readonly RectTransformAnchor anchor;
    private readonly float scale;
    private readonly Vector3 offset; // in heights of the canvas
    private readonly bool anchorToText,
        onlyShowOnObjectSelect;
    /// <summary>
    /// Null when canShowIcon is false. The icon below is made together with it, so a picture that
    /// exists has one.
    /// </summary>
    private readonly UiImage? image;
    private readonly ControllerIcon? icon;

    public IActionable UI { get; }
    public ActionableType Action { get; }
    public Selectable Selection { get; }
    public int Priority { get; }
    public bool IgnoreBlocks { get; }
    public bool IsDefaultActionable { get; }

    public Actionable(
        IActionable ui,
        Selectable selection,
        ActionableAttribute attribute,
        Canvas canvas,
        bool forceCanvasRefresh
    )
        : this(
            ui,
            attribute.Action,
            selection,
            canvas,
            attribute.Anchor,
            attribute.Scale,
            attribute.OffsetX,
            attribute.OffsetY,
            attribute.OffsetZ,
            attribute.PriorityValue,
            attribute.AnchorToText,
            attribute.OnlyShowOnObjectSelect,
            attribute.CanShowIcon,
            attribute.IgnoreBlocks,
            attribute.IsDefaultActionable,
            forceCanvasRefresh
        ) { }

    public Actionable(
        IActionable ui,
        ActionableType action,
        Selectable selection,
        Canvas canvas,
        RectTransformAnchor anchor,
        float scale,
        float offsetX,
        float offsetY,
        float offsetZ,
        int priority,
        bool anchorToText,
        bool onlyShowOnObjectSelect,
        bool canShowIcon,
        bool ignoreBlocks,
        bool isDefaultActionable,
        bool forceCanvasRefresh
    )
    {
        UI = ui;
        Action = action;
        Selection = selection;
        Priority = priority;
        IgnoreBlocks = ignoreBlocks;
        IsDefaultActionable = isDefaultActionable;
        this.canvas = canvas;
        this.anchor = anchor;
        this.scale = scale;
        // The attribute's Y points down and the layout's points up: an offsetY of 0.1 puts the
        // picture a tenth of the canvas's height lower.
        offset = new Vector3(offsetX, -offsetY, offsetZ);
        (this.anchorToText, this.onlyShowOnObjectSelect) = (anchorToText, onlyShowOnObjectSelect);
        if (!canShowIcon)
            return;

        var made = new SceneObject("ControllerIcon", isRect: true) { Layer = selection.SceneObject.Layer };
        made.Placement.SetParent(selection.Rect, keepWorldPlacement: false);
        image = made.AddComponent<UiImage>();
        (image.IsTarget, image.KeepsAspect) = (false, true);
        icon = made.AddComponent<ControllerIcon>();
        // Place works with the canvas's height and laid-out positions, which an outdated layout
        // would falsify.
        if (forceCanvasRefresh)
            canvas.LayoutNow();
        image.Rect.LocalPosition = Place();
        ShowIcon(false);
    }

    public void SetIconSprite(Sprite sprite)
    {
        if (image.Exists())
            image.Sprite = sprite;
    }

    public void ShowIcon(bool show)
    {
        if (!image.Exists())
            return;
        // Activation has to come first, because KeepClearOfText leaves a picture alone that isn't
        // active in the tree.
        image.SceneObject.SetActive(show && (!onlyShowOnObjectSelect || IsSelected()));
        if (show)
            KeepClearOfText();
    }

    public void DestroyIcon()
    {
        if (image.Exists())
            EngineObject.Destroy(image.SceneObject);
    }

    private bool IsSelected()
    {
        var selected = UiEvents.Current?.Selected;
        if (!selected.Exists())
            return false;
        // The event system reports the outer control, such as a list, but the comparison needs the
        // object selected inside it.
        if (selected.GetComponent<INestedSelectable>() is { } nested)
            selected = nested.GetInternalSelection();
        return selected == Selection.SceneObject;
    }

    /// <summary>Puts the picture at its edge of the control.</summary>
    /// <returns>The picture's place, with its offset, from the control's pivot.</returns>
    private Vector3 Place()
    {
        var rect = image!.Rect;
        rect.AnchorMin = rect.AnchorMax = anchor.GetEdge();
        rect.Pivot = anchor.GetInverseAnchor();
        rect.AnchoredPosition = Vector2.Zero;
        rect.LocalScale = new Vector3(scale);
        // LocalPosition is read last because it follows from the anchors, pivot and position set
        // above. On a canvas 1000 high, an offset of 0.02 adds 20 units.
        return rect.LocalPosition + offset * canvas.Rect.Rect.Height;
    }

    // A text can be wider than its button, and changes with the language: the picture moves from the button's edge to
    // the text's.
    private void KeepClearOfText()
    {
        if (!anchorToText || IsDefaultActionable || !icon!.AllowUpdating || !image!.SceneObject.ActiveInTree)
            return;
        if (
            Selection is not UiButton
            || Selection.SceneObject.GetComponentInChildren<UiText>() is not { Text.Length: > 0 } text
        )
            return;
        Rect button = Selection.Rect.Rect,
            words = text.GlyphBounds;
        // The corners go from the text's own space to the button's, so that they can be compared
        // with the button's edges even if the text's rectangle is moved or scaled.
        Vector2 low = Selection.Rect.InversePoint(text.Rect.Point(new Vector3(words.Min, 0f))).XY();
        Vector2 high = Selection.Rect.InversePoint(text.Rect.Point(new Vector3(words.Max, 0f))).XY();
        Vector2 edge = anchor.GetEdge();
        // Starting from the button's edge each time keeps repeated calls from adding up their
        // shifts.
        Vector3 place = Place();
        // With the button's right side at 80 and the text's at 95, a picture on the right moves by
        // 95 - 80 + 10 = 25. If the text ends at 60, it moves by -10, inwards. A centred anchor
        // causes no shift.
        place.X += edge.X switch
        {
            0f => low.X - button.Min.X - TextGap,
            1f => high.X - button.Max.X + TextGap,
            _ => 0f,
        };
        // The vertical shift works alike, but without a gap.
        place.Y += edge.Y switch
        {
            0f => low.Y - button.Min.Y,
            1f => high.Y - button.Max.Y,
            _ => 0f,
        };
        image.Rect.LocalPosition = place with { Z = 0f };
    }
}
