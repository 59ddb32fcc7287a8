using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Controls with a value: a name on the left, the value on the right.
public static partial class Theme
{
    private const float RowHeight = 92f, ValueWidth = 480f;

    /// <summary>A switch.</summary>
    public static UiToggle Toggle(this RectPlacement parent, string text, bool isOn = false)
    {
        var toggle = parent.ControlRow<UiToggle>(text, out var look);
        var box = toggle.Rect.Shape("Box", ThemeColors.Well, Slant);
        box.Rect.At(TextAlign.Right, 48f, 0f, 116f, 48f);
        look.Add(box, ThemeColors.Well, ThemeColors.TextOnAccent.WithAlpha(0.55f), ThemeColors.TextOnAccent.WithAlpha(0.7f), ThemeColors.Well.WithAlpha(0.3f));
        var knob = box.Rect.Shape("Off", ThemeColors.Edge, Slant);
        knob.Rect.At(TextAlign.Left, 8f, 0f, 44f, 32f);
        var mark = box.Rect.Shape("On", ThemeColors.Good, Slant);
        mark.Rect.Fill(left: 8f, right: 8f, top: 8f, bottom: 8f);
        look.Add(mark, ThemeColors.Good, ThemeColors.Good, ThemeColors.Good, Color.Hex(0x3C4A33));
        toggle.SetSilently(isOn);
        toggle.CheckMark = mark;
        return toggle;
    }

    /// <summary>A value to be dragged, or moved by keys and pad.</summary>
    /// <param name="show">Turns the value into the text beside it.</param>
    public static UiSlider Slider(this RectPlacement parent, string text, float min, float max, float value, Func<float, string>? show = null)
    {
        var slider = parent.ControlRow<UiSlider>(text, out var look);
        var number = slider.Rect.Heading("", 48f, TextAlign.Right);
        number.Rect.At(TextAlign.Right, 48f, 0f, 120f, RowHeight);
        look.Add(number, ThemeColors.Text, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Quiet.WithAlpha(0.4f));

        slider.Rect.Piece("Track").At(TextAlign.Right, 190f, 0f, ValueWidth - 170f, 20f).Track(slider, look);
        (slider.Min, slider.Max) = (min, max);
        slider.SetSilently(value);
        show ??= v => v.ToString(max - min > 5f ? "0" : "0.0", CultureInfo.CurrentCulture);
        slider.ValueChanged += v => number.Text = show(v);
        number.Text = show(slider.Value);
        return slider;
    }

    /// <summary>One of several named values.</summary>
    public static Choice Choice(this RectPlacement parent, string text, IReadOnlyList<string> options, int chosen = 0)
    {
        var choice = parent.ControlRow<Choice>(text, out var look);
        var value = choice.Rect.Heading("", 50f, TextAlign.Center);
        value.Rect.At(TextAlign.Right, 90f, 0f, ValueWidth - 150f, RowHeight);
        look.Add(value, ThemeColors.Text, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Quiet.WithAlpha(0.4f));
        foreach (bool isLeft in (bool[])[true, false])
        {
            var arrow = choice.Rect.Heading(isLeft ? "‹" : "›", 84f, TextAlign.Center);
            arrow.Rect.At(TextAlign.Right, isLeft ? ValueWidth - 60f : 48f, 0f, 42f, RowHeight);
            look.Add(arrow, ThemeColors.Accent, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Quiet.WithAlpha(0.3f));
        }
        choice.Offer(options, chosen, value);
        return choice;
    }

    /// <summary>A line for the player to type into. A pad gets the on-screen keyboard, with the placeholder as its title.</summary>
    public static AdvancedTextField Field(this RectPlacement parent, string placeholder, string text = "") =>
        parent.Field<AdvancedTextField>(placeholder, text);

    public static T Field<T>(this RectPlacement parent, string placeholder, string text = "", float size = 42f) where T : UiInputField, new()
    {
        var rect = parent.Piece("Field").Sized(0f, RowHeight);
        var field = rect.SceneObject.AddComponent<T>();
        var box = rect.Shape("Box", ThemeColors.Well);
        (box.Radius, box.IsTarget) = (6f, true);
        var frame = rect.Shape("Frame", ThemeColors.Edge);
        (frame.Radius, frame.Border) = (6f, 4f);
        var look = rect.SceneObject.AddComponent<ButtonLook>();
        look.Swell = 1f;
        look.Add(frame, ThemeColors.Edge, ThemeColors.Accent, ThemeColors.Cash, ThemeColors.Edge.WithAlpha(0.3f));
        (field.Transition, field.TargetGraphic) = (StateTransition.None, box);

        var window = rect.Piece("Window").Fill(left: 32f, right: 32f);
        window.SceneObject.AddComponent<UiClip>();
        var hint = window.Label(placeholder, size, TextAlign.Left, ThemeColors.Quiet.WithAlpha(0.6f));
        var view = window.Label("", size);
        (view.Wraps, view.MinSize) = (false, 0f);
        (field.View, field.Placeholder) = (view, hint);
        field.SetSilently(text);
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
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new Vector2(0f, 1f), Vector2.One, new Vector2(0.5f, 1f));
        (content.SizeDelta, content.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);

        var bar = rect.Scrollbar<UiScrollbar>(barWidth);
        (view.Content, view.Viewport, view.VerticalBar) = (content, window, bar);
        return view;
    }

    /// <summary>Gives a slider its groove, fill and handle in this rectangle, in the colours of the control that it lies on.</summary>
    public static void Track(this RectPlacement track, UiSlider slider, ButtonLook look)
    {
        Color dark = ThemeColors.TextOnAccent, groove = ThemeColors.Edge.WithAlpha(0.5f);
        look.Add(track.Shape("Groove", groove, Slant), groove, dark.WithAlpha(0.35f), dark.WithAlpha(0.5f), groove.WithAlpha(0.2f));
        slider.FillRect = look.AddContent(track.Shape("Fill", ThemeColors.Text, Slant)).Rect;
        var handle = track.Shape("Handle", ThemeColors.Text, Slant);
        handle.Rect.AnchorMin = handle.Rect.AnchorMax = new Vector2(0f, 0.5f);
        (handle.Rect.SizeDelta, handle.IsTarget) = (new Vector2(24f, 52f), true);
        look.Add(handle, ThemeColors.Text, ThemeColors.Text, ThemeColors.Text, ThemeColors.Edge);
        slider.HandleRect = handle.Rect;
    }

    private static T ControlRow<T>(this RectPlacement parent, string text, out ButtonLook look) where T : Selectable, new()
    {
        var rect = parent.Piece(text).Sized(0f, RowHeight);
        var control = rect.SceneObject.AddComponent<T>();
        look = rect.Plate(control);
        look.Swell = 1.02f;
        var label = rect.Label(text, 42f);
        label.Rect.Fill(left: 48f, right: ValueWidth + 40f);
        look.Add(label, ThemeColors.Text, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Quiet.WithAlpha(0.45f));
        return control;
    }
}
