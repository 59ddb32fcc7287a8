using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Controls to type into, scroll and drag.
public static partial class Theme
{
    private const float FieldHeight = 92f;

    /// <summary>
    /// A line for the player to type into. A pad gets the on-screen keyboard, with the placeholder as its title.
    /// </summary>
    public static AdvancedTextField Field(this RectPlacement parent, string placeholder) =>
        parent.Field<AdvancedTextField>(placeholder);

    public static T Field<T>(this RectPlacement parent, string placeholder, float size = 42f)
        where T : UiInputField, new()
    {
        var rect = parent.Piece("Field").Sized(0f, FieldHeight);
        var field = rect.SceneObject.AddComponent<T>();
        var box = rect.Shape("Box", ThemeColors.Well);
        box.Radius = 6f;
        box.IsTarget = true;
        var frame = rect.Shape("Frame", ThemeColors.Edge);
        (frame.Radius, frame.Border) = (6f, 4f);
        var look = rect.SceneObject.AddComponent<ButtonLook>();
        look.Swell = 1f;
        look.Add(frame, ThemeColors.Edge, ThemeColors.Accent, ThemeColors.Cash, ThemeColors.Edge.WithAlpha(0.3f));
        field.Transition = StateTransition.None;
        field.TargetGraphic = box;

        var window = rect.Piece("Window").Fill(left: 32f, right: 32f);
        window.SceneObject.AddComponent<UiClip>();
        var hint = window.Label(placeholder, size, TextAlign.Left, ThemeColors.Quiet.WithAlpha(0.6f));
        var view = window.Label("", size);
        view.Wraps = false;
        view.MinSize = 0f;
        field.View = view;
        field.Placeholder = hint;
        field.SetSilently("");
        return field;
    }

    /// <summary>A window onto a column that may be longer than the screen. Add the rows to its content.</summary>
    public static UiScrollView List(this RectPlacement parent, string name, float spacing = 14f)
    {
        const float barWidth = 14f;
        var rect = parent.Piece(name);
        var view = rect.SceneObject.AddComponent<UiScrollView>();
        // Rows swell beyond their column under the focus, and the list must not cut them.
        const float margin = 28f;
        var window = rect.Piece("Window").Fill(right: 2f * barWidth);
        window.SceneObject.AddComponent<UiClip>();
        var catcher = window.Shape("Catcher", Color.Clear);
        catcher.IsTarget = true; // between the rows, too, the list can be taken and scrolled
        var content = window.Column("Content", spacing, new Edges(margin, margin, 12f, 12f)).Fitted();
        content.AnchorMin = new Vector2(0f, 1f);
        content.AnchorMax = Vector2.One;
        content.Pivot = new Vector2(0.5f, 1f);
        (content.SizeDelta, content.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);

        var bar = rect.Scrollbar<UiScrollbar>(barWidth);
        view.Content = content;
        view.Viewport = window;
        view.VerticalBar = bar;
        return view;
    }

    /// <summary>
    /// Gives a slider its groove, fill and handle in this rectangle, in the colours of the control that it lies on.
    /// </summary>
    public static void Track(this RectPlacement track, UiSlider slider, ButtonLook look)
    {
        Color dark = ThemeColors.TextOnAccent,
            groove = ThemeColors.Edge.WithAlpha(0.5f);
        look.Add(
            track.Shape("Groove", groove, Slant),
            groove,
            dark.WithAlpha(0.35f),
            dark.WithAlpha(0.5f),
            groove.WithAlpha(0.2f)
        );
        slider.FillRect = look.AddContent(track.Shape("Fill", ThemeColors.Text, Slant)).Rect;
        var handle = track.Shape("Handle", ThemeColors.Text, Slant);
        handle.Rect.AnchorMin = handle.Rect.AnchorMax = new Vector2(0f, 0.5f);
        handle.Rect.SizeDelta = new Vector2(24f, 52f);
        handle.IsTarget = true;
        look.Add(handle, ThemeColors.Text, ThemeColors.Text, ThemeColors.Text, ThemeColors.Edge);
        slider.HandleRect = handle.Rect;
    }
}
