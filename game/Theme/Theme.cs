using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The building blocks of all screens. Each adds a piece below a rectangle and returns it, to be placed with <see cref="ThemePlacing"/>.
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

    /// <summary>The room that every screen keeps free at its left and right edge.</summary>
    public const float Margin = 120f;

    public const float ButtonHeight = 108f;

    /// <summary>Makes fonts, small pictures and templates known. Call it once before the first screen.</summary>
    public static void Register()
    {
        ThemeFonts.Register();
        ThemeIcons.Register();
        foreach (var template in ScreenTemplate.All)
            TemplateStore.Register(template.Path, template.Make, isRect: true);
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
        shape.Color = color;
        shape.Slant = slant;
        shape.IsTarget = false;
        return shape;
    }

    /// <summary>A dark sheet to put things on. It keeps the pointer from what lies behind.</summary>
    public static RectPlacement Panel(this RectPlacement parent, string name, bool leans = false)
    {
        var panel = parent.Shape(name, ThemeColors.Panel, leans ? Slant : 0f);
        panel.IsTarget = true;
        if (!leans)
            panel.Radius = 6f;
        return panel.Rect;
    }

    /// <summary>A text to read.</summary>
    public static UiText Label(
        this RectPlacement parent,
        string text,
        float size = 40f,
        TextAlign align = TextAlign.Left,
        Color? color = null
    )
    {
        var label = parent.Piece("Label").SceneObject.AddComponent<UiText>();
        label.Font = ThemeFonts.Text;
        label.FontSize = size;
        label.MinSize = size * 0.6f;
        label.Align = align;
        label.Color = color ?? ThemeColors.Text;
        label.IsTarget = false;
        label.Text = text;
        return label;
    }

    /// <summary>A text to be seen: heavy, leaning capitals.</summary>
    public static UiText Heading(
        this RectPlacement parent,
        string text,
        float size = 76f,
        TextAlign align = TextAlign.Left,
        Color? color = null
    )
    {
        var heading = parent.Label(text, size, align, color);
        heading.Font = ThemeFonts.Title;
        heading.Slant = Slant;
        heading.Wraps = false;
        heading.Capitals = true;
        return heading;
    }

    /// <summary>
    /// The name of a screen with its orange slash, and a quiet line below. The menu fills in what is still empty.
    /// </summary>
    /// <param name="key">The text key of the title, if that never changes.</param>
    public static (UiText Title, UiText Note) Header(this RectPlacement screen, LanguageKey? key = null)
    {
        screen.Shade(TextAlign.Top, 420f).SiblingIndex = 0; // for a bright scene behind; few screens have a background that would cover it
        var header = screen.Piece("Title").At(TextAlign.TopLeft, 120f, 90f, 1400f, 190f);
        header.Shape("Slash", ThemeColors.Accent, Slant).Rect.At(TextAlign.TopLeft, 0f, 4f, 24f, 126f);
        var title = header.Heading("", 168f, TextAlign.TopLeft).At(TextAlign.TopLeft, 50f, -34f, 1300f, 200f);
        var note = header
            .Label("", 38f, TextAlign.TopLeft, ThemeColors.Text.WithAlpha(0.8f))
            .At(TextAlign.TopLeft, 44f, 158f, 1300f, 50f);
        note.LetterSpacing = 0.09f;
        note.Capitals = true;
        return (key is null ? title : title.Says(key), note);
    }

    /// <summary>Sets a text of the layout, which no menu changes. It follows the player's language.</summary>
    /// <param name="piece">A text, or a control with one.</param>
    public static T Says<T>(this T piece, LanguageKey key)
        where T : Component
    {
        var text = piece.Caption().SceneObject.GetOrAddComponent<FixedText>();
        text.Key = key;
        if (text.SceneObject.ActiveInTree)
            text.Show();
        return piece;
    }

    /// <summary>The first text of a control.</summary>
    public static UiText Caption(this Component control) =>
        control.GetComponentInChildren<UiText>(includeInactive: true)!;

    /// <summary>Keeps a text from wrapping and shrinking, for a row that grows with it.</summary>
    public static UiText OneLine(this UiText text)
    {
        text.Wraps = false;
        text.MinSize = 0f;
        return text;
    }

    /// <summary>Gives the control the focus when its screen opens.</summary>
    public static T TakesFocus<T>(this T control)
        where T : Selectable
    {
        if (control.GetComponentInParents<ControlFocus>(includeInactive: true) is { } screen)
            screen.First = control;
        return control;
    }

    /// <summary>
    /// For a screen that appears while the player's thumb may still be on the throttle, which is also the button for
    /// "next".
    /// </summary>
    public static void ComesAfterDriving(this RectPlacement screen) =>
        screen.GetComponentInParents<ControlFocus>(includeInactive: true)!.Reluctance = 1.2f;

    /// <summary>
    /// For a control that spends, decides for good or throws away. It takes no press from a player in a hurry until
    /// they have stopped.
    /// </summary>
    /// <param name="meaning">
    /// Texts besides its own that say what the press is for. When one changes, the player has to stop again.
    /// </param>
    public static T HeldBack<T>(this T control, params UiText[] meaning)
        where T : Selectable
    {
        control.SceneObject.AddComponent<HeldBack>().meaning = [control.Caption(), .. meaning];
        return control;
    }

    /// <summary>For a control that only the mouse and fingers press. Keys and pad get there another way.</summary>
    public static T PassedBy<T>(this T control)
        where T : Selectable
    {
        control.SetNavigationMode(NavigationMode.None);
        if (control.GetComponent<ButtonLook>() is { } look)
            look.LightsUnderPointer = true;
        return control;
    }

    /// <summary>
    /// For a button that leads to no other screen, so that more than one press of it can count within a frame.
    /// </summary>
    public static T Changes<T>(this T button, PressEffect effect)
        where T : UiButton
    {
        button.Effect = effect;
        return button;
    }

    /// <summary>The column of buttons at the left of a screen, below its title.</summary>
    public static RectPlacement MenuColumn(this RectPlacement screen, float width = 680f) =>
        screen.Column("Menu").At(TextAlign.TopLeft, Margin, 370f, width, 860f);

    /// <summary>The one thing to press next: large, at the lower right, and with the focus.</summary>
    public static ButtonExtended MainButton(this RectPlacement screen, string name)
    {
        var button = screen
            .Pressable<ButtonExtended>(name, out var look)
            .At(TextAlign.BottomRight, Margin, 64f, 620f, 132f)
            .TakesFocus();
        look.AddContent(button.Rect.Heading(name, 92f, TextAlign.Center).Fill(left: 48f, right: 132f));
        look.AddContent(
            button.Rect.Icon(FOZ.Icon.Right, color: ThemeColors.Accent).At(TextAlign.Right, 48f, 0f, 64f, 64f)
        );
        return button;
    }

    /// <summary>A square button with a picture in place of words.</summary>
    public static ButtonExtended IconButton(this RectPlacement parent, Icon icon, float size = ButtonHeight) =>
        parent.IconButton<ButtonExtended>(icon, size);

    public static T IconButton<T>(this RectPlacement parent, Icon icon, float size = ButtonHeight)
        where T : UiButton, new()
    {
        var button = parent
            .Pressable<T>(icon.ToString(), out var look, hasStripes: false)
            .At(TextAlign.Center, 0f, 0f, size, size)
            .Sized(size, size);
        look.AddContent(button.Rect.Icon(icon, size * 0.56f));
        look.Swell = 1.1f;
        return button;
    }

    /// <summary>Puts a picture before the text of a <see cref="Button"/>.</summary>
    public static T With<T>(this T button, Icon icon)
        where T : UiButton
    {
        var picture = button.Rect.Icon(icon, color: ThemeColors.Quiet).At(TextAlign.Left, 48f, 0f, 60f, 60f);
        button.GetComponent<ButtonLook>()!.AddContent(picture);
        button.Caption().Rect.OffsetMin = new Vector2(132f, 0f);
        return button;
    }

    /// <summary>
    /// An empty plate to press. What is put on it turns dark with <see cref="ButtonLook.AddContent"/>.
    /// </summary>
    public static T Pressable<T>(
        this RectPlacement parent,
        string name,
        out ButtonLook look,
        Color? color = null,
        bool hasStripes = true
    )
        where T : Selectable, new()
    {
        var rect = parent.Piece(name);
        var control = rect.SceneObject.AddComponent<T>();
        look = rect.Plate(control, color, hasStripes);
        return control;
    }

    /// <summary>
    /// A large upright card to press, which gets a bright frame under the focus and leaves its pictures as they are.
    /// </summary>
    public static T Tile<T>(this RectPlacement parent, string name)
        where T : Selectable, new()
    {
        var control = parent.Piece(name).SceneObject.AddComponent<T>();
        control.Rect.TilePlate(control);
        return control;
    }

    /// <summary>
    /// Makes a piece that exists already look like a <see cref="Tile"/>, such as the root of a list's entry.
    /// </summary>
    public static ButtonLook TilePlate(this RectPlacement rect, Selectable control, float gap = 0f)
    {
        var glow = rect.Shape("Glow", Color.Clear).Fill(gap, gap, gap, gap);
        var plate = rect.Shape("Plate", ThemeColors.Panel).Fill(gap, gap, gap, gap);
        var frame = rect.Shape("Frame", Color.Clear).Fill(gap - 6f, gap - 6f, gap - 6f, gap - 6f);
        glow.Softness = 28f;
        plate.Radius = 8f;
        plate.IsTarget = true;
        (frame.Radius, frame.Border) = (12f, 8f);
        var look = rect.Animate(control, plate, glow);
        Color clear = ThemeColors.Accent.WithAlpha(0f);
        look.Add(plate, ThemeColors.Panel, Color.Hex(0x232831), ThemeColors.Key, ThemeColors.Panel.WithAlpha(0.6f));
        look.Add(frame, clear, ThemeColors.Accent, ThemeColors.Cash, clear);
        frame.Rect.Loose();
        look.Swell = 1.02f;
        return look;
    }

    /// <summary>A button with a text.</summary>
    /// <param name="note">A quiet word at the right end.</param>
    public static ButtonExtended Button(this RectPlacement parent, string text, string note = "") =>
        parent.Button<ButtonExtended>(text, note);

    public static T Button<T>(this RectPlacement parent, string text, string note = "")
        where T : UiButton, new()
    {
        var rect = parent.Piece(text).Sized(0f, ButtonHeight);
        var button = rect.SceneObject.AddComponent<T>();
        var look = rect.Plate(button);
        // Capitals look centred when their middle is, so the text fills the whole height.
        var label = rect.Heading(text, 76f);
        label.Rect.Fill(left: 56f, right: 60f);
        look.AddContent(label);
        if (note.Length == 0)
            return button;
        var quiet = rect.Label(note, 34f, TextAlign.Right);
        quiet.Wraps = false;
        quiet.Rect.Fill(left: 260f, right: 56f);
        look.Add(
            quiet,
            ThemeColors.Quiet,
            ThemeColors.TextOnAccent,
            ThemeColors.TextOnAccent,
            ThemeColors.Quiet.WithAlpha(0.3f)
        );
        return button;
    }

    /// <summary>The common body of all controls: a leaning plate that turns orange under the focus.</summary>
    public static ButtonLook Plate(
        this RectPlacement rect,
        Selectable control,
        Color? color = null,
        bool hasStripes = true
    )
    {
        var glow = rect.Shape("Glow", Color.Clear, Slant);
        glow.Softness = 36f;
        var plate = rect.Shape("Plate", ThemeColors.Panel, Slant);
        plate.IsTarget = true;
        var look = rect.Animate(control, plate, glow);
        look.Add(
            plate,
            color ?? ThemeColors.Panel,
            ThemeColors.Accent,
            ThemeColors.Cash,
            ThemeColors.Panel.WithAlpha(0.45f)
        );
        if (!hasStripes)
            return look;

        var stripe = rect.Shape("Stripe", ThemeColors.Edge, Slant);
        stripe.Rect.Along(TextAlign.Left, 8f).Loose();
        var end = rect.Shape("End", Color.Clear, Slant);
        end.Rect.Along(TextAlign.Right, 14f).Loose();
        Color hidden = ThemeColors.Text.WithAlpha(0f);
        look.Add(stripe, ThemeColors.Edge, ThemeColors.AccentTop, ThemeColors.Text, ThemeColors.Edge.WithAlpha(0.3f));
        look.Add(end, hidden, ThemeColors.Text, ThemeColors.Text, hidden);
        return look;
    }

    private static ButtonLook Animate(this RectPlacement rect, Selectable control, UiShape plate, UiShape glow)
    {
        glow.Rect.Loose();
        plate.Rect.Loose();
        control.Transition = StateTransition.None;
        control.TargetGraphic = plate;
        rect.SceneObject.AddComponent<UIButtonSound>().SoundCache =
            control is BackButton ? ThemeSounds.BackButton : ThemeSounds.Button;
        var look = rect.SceneObject.AddComponent<ButtonLook>();
        look.LightsUnderPointer = control.Navigation.Mode == NavigationMode.None && control is not OnScreenKeyboardKey;
        Color dark = ThemeColors.Accent.WithAlpha(0f);
        look.Add(glow, dark, ThemeColors.Accent.WithAlpha(0.4f), ThemeColors.Accent.WithAlpha(0.7f), dark);
        return look;
    }
}
