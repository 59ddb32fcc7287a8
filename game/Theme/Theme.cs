using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The building blocks of all screens. Each adds a piece below a rectangle and hands it back; where it stands is said with
/// <see cref="ThemePlacing"/>.
/// <code>
/// var menu = screen.Column("Menu").At(TextAlign.Left, 120, 0, 640, 800);
/// menu.Button("DRIVE").Clicked += Drive;
/// menu.Button("WORKSHOP").Clicked += OpenWorkshop;
/// </code>
/// </summary>
public static partial class Theme
{
    /// <summary>Degrees by which titles, buttons and panels lean; what is read stands upright.</summary>
    public const float Slant = 8f;

    private const float ButtonHeight = 108f;

    /// <summary>Makes fonts, small pictures and templates known. Call it once before the first screen.</summary>
    public static void Register()
    {
        ThemeFonts.Register();
        ThemeSprites.Register();
        TemplateStore.Register(OnScreenKeyboardMenu.AssetPath, KeyboardTemplate.Build, isRect: true);
    }

    /// <summary>Turns the root of a screen into a canvas that takes the pointer.</summary>
    public static RectPlacement Screen(this SceneObject root, int order = 0)
    {
        root.Layer = LayerTable.UI;
        var canvas = root.AddComponent<Canvas>();
        canvas.Order = order;
        root.AddComponent<CanvasScaler>();
        root.AddComponent<CanvasHitTester>();
        root.AddComponent<UiGroup>();
        return root.Rect!;
    }

    public static UiShape Shape(this RectPlacement parent, string name, Color color, float slant = 0f)
    {
        var shape = parent.Piece(name).SceneObject.AddComponent<UiShape>();
        (shape.Color, shape.Slant, shape.IsTarget) = (color, slant, false);
        return shape;
    }

    /// <summary>A dark sheet to put things on. It keeps the pointer from what lies behind.</summary>
    public static RectPlacement Panel(this RectPlacement parent, string name, bool leans = false)
    {
        var panel = parent.Shape(name, ThemeColors.Panel, leans ? Slant : 0f);
        panel.IsTarget = true;
        if (!leans) panel.Radius = 6f;
        return panel.Rect;
    }

    /// <summary>Something to read.</summary>
    public static UiText Label(this RectPlacement parent, string text, float size = 40f, TextAlign align = TextAlign.Left, Color? color = null)
    {
        var label = parent.Piece("Label").SceneObject.AddComponent<UiText>();
        (label.Font, label.FontSize, label.MinSize, label.Align) = (ThemeFonts.Text, size, size * 0.6f, align);
        (label.Color, label.IsTarget, label.Text) = (color ?? ThemeColors.Text, false, text);
        return label;
    }

    /// <summary>Something to see: heavy, leaning capitals.</summary>
    public static UiText Heading(this RectPlacement parent, string text, float size = 76f, TextAlign align = TextAlign.Left, Color? color = null)
    {
        var heading = parent.Label(text, size, align, color);
        (heading.Font, heading.Slant, heading.Wraps) = (ThemeFonts.Title, Slant, false);
        return heading;
    }

    /// <summary>The name of a screen with its orange slash, and a quiet line below.</summary>
    public static RectPlacement Title(this RectPlacement parent, string text, string note = "")
    {
        var title = parent.Piece("Title").At(TextAlign.TopLeft, 120f, 90f, 1400f, 190f);
        title.Shape("Slash", ThemeColors.Accent, Slant).Rect.At(TextAlign.TopLeft, 0f, 4f, 24f, 126f);
        title.Heading(text, 168f, TextAlign.TopLeft).Rect.At(TextAlign.TopLeft, 50f, -34f, 1300f, 200f);
        if (note.Length == 0) return title;
        var below = title.Label(note, 38f, TextAlign.TopLeft, ThemeColors.Quiet);
        below.LetterSpacing = 0.09f;
        below.Rect.At(TextAlign.TopLeft, 44f, 140f, 1300f, 50f);
        return title;
    }

    /// <summary>Something to press.</summary>
    /// <param name="note">A quiet word at the right end.</param>
    public static UiButton Button(this RectPlacement parent, string text, string note = "") => parent.Button<UiButton>(text, note);

    public static T Button<T>(this RectPlacement parent, string text, string note = "") where T : UiButton, new()
    {
        var rect = parent.Piece(text).Sized(0f, ButtonHeight);
        var button = rect.SceneObject.AddComponent<T>();
        var look = rect.Plate(button);
        // Capitals look centred when their middle is, so the text fills the whole height.
        var label = rect.Heading(text, 76f);
        label.Rect.Fill(left: 56f, right: 60f);
        look.Add(label, ThemeColors.Text, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Quiet.WithAlpha(0.45f));
        if (note.Length == 0) return button;
        var quiet = rect.Label(note, 34f, TextAlign.Right);
        quiet.Wraps = false;
        quiet.Rect.Fill(left: 260f, right: 56f);
        look.Add(quiet, ThemeColors.Quiet, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Quiet.WithAlpha(0.3f));
        return button;
    }

    /// <summary>The common body of all controls: a leaning plate that turns orange under the focus.</summary>
    internal static ButtonLook Plate(this RectPlacement rect, Selectable control, Color? color = null, bool hasStripes = true)
    {
        var glow = rect.Shape("Glow", Color.Clear, Slant);
        glow.Softness = 36f;
        var plate = rect.Shape("Plate", ThemeColors.Panel, Slant);
        plate.IsTarget = true;
        var look = rect.SceneObject.AddComponent<ButtonLook>();
        Color dark = ThemeColors.Accent.WithAlpha(0f);
        look.Add(glow, dark, ThemeColors.Accent.WithAlpha(0.4f), ThemeColors.Accent.WithAlpha(0.7f), dark);
        look.Add(plate, color ?? ThemeColors.Panel, ThemeColors.Accent, ThemeColors.Cash, ThemeColors.Panel.WithAlpha(0.45f));
        (control.Transition, control.TargetGraphic) = (StateTransition.None, plate);
        if (!hasStripes) return look;

        var stripe = rect.Shape("Stripe", ThemeColors.Edge, Slant);
        stripe.Rect.At(TextAlign.Left, 0f, 0f, 8f, 0f);
        (stripe.Rect.AnchorMin, stripe.Rect.AnchorMax) = (new(0f, 0f), new(0f, 1f));
        var end = rect.Shape("End", Color.Clear, Slant);
        end.Rect.At(TextAlign.Right, 0f, 0f, 14f, 0f);
        (end.Rect.AnchorMin, end.Rect.AnchorMax) = (new(1f, 0f), new(1f, 1f));
        Color hidden = ThemeColors.Text.WithAlpha(0f);
        look.Add(stripe, ThemeColors.Edge, ThemeColors.AccentTop, ThemeColors.Text, ThemeColors.Edge.WithAlpha(0.3f));
        look.Add(end, hidden, ThemeColors.Text, ThemeColors.Text, hidden);
        return look;
    }
}
