using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

// Says what to press: the footer of a screen, and buttons that have a key of their own.
public static partial class Theme
{
    /// <summary>
    /// The row at the lower left, for <see cref="Back"/>, <see cref="HintButton"/> and <see cref="Hint"/>.
    /// </summary>
    public static RectPlacement Footer(this RectPlacement screen) =>
        screen.Row("Footer", 28f).Aligned(TextAlign.Left).At(TextAlign.BottomLeft, Margin, 64f, 1500f, 80f);

    /// <summary>The way out, which Escape and the pad's second button press too.</summary>
    public static BackButton Back(this RectPlacement footer, string key = "menu_back") =>
        footer.KeyedButton<BackButton>(key, ActionableType.Cancel, Key.Escape);

    /// <summary>
    /// A small button that the focus passes by: it is clicked, or pressed by its own key and button of the pad.
    /// </summary>
    /// <param name="key">The key of its text.</param>
    public static ButtonExtended HintButton(
        this RectPlacement footer,
        LanguageKey key,
        ActionableType padButton,
        Key keyboardKey
    ) => footer.KeyedButton<ButtonExtended>(key, padButton, keyboardKey).PressedBy(padButton, keyboardKey);

    /// <summary>Says that Enter or the pad's first button presses what has the focus.</summary>
    public static RectPlacement SelectHint(this RectPlacement footer) =>
        footer.Hint("menu_select", ActionableType.Confirm, [Key.Return]);

    /// <summary>
    /// Says what a key or a button of the pad does, and shows the one of the device that was used last.
    /// </summary>
    /// <param name="key">The key of its text.</param>
    /// <param name="isOnlyWay">
    /// Whether no finger can do it, so that the hint stays even for players who touch the screen.
    /// </param>
    public static RectPlacement Hint(
        this RectPlacement footer,
        LanguageKey key,
        ActionableType padButton,
        Key[] keys,
        bool isOnlyWay = false
    )
    {
        var row = footer.Row("Hint", 16f, new Edges(12f, 0f)).Aligned(TextAlign.Left);
        row.Prompt(padButton, keys).GetComponent<DeviceHint>()!.forKeysOnly = isOnlyWay ? null : row;
        row.Label("", 38f).OneLine().Says(key);
        return row;
    }

    /// <summary>Only the key or the button of the pad, in a row.</summary>
    public static RectPlacement Prompt(this RectPlacement row, ActionableType padButton, params Key[] keys)
    {
        var prompt = row.Row("Prompt", 0f).Aligned(TextAlign.Center);
        var hint = prompt.SceneObject.AddComponent<DeviceHint>();
        hint.button = padButton;
        hint.keys = keys;
        hint.forKeysOnly = prompt;
        hint.print = prompt.KeyCap(out hint.keyCap);
        hint.padIcon = prompt.Image("Pad");
        hint.padIcon.Rect.Sized(60f, 60f).SceneObject.SetActive(false);
        return prompt;
    }

    /// <summary>Gives any button a key and a button of the pad. Show them with <see cref="Prompt"/>.</summary>
    public static T PressedBy<T>(this T button, ActionableType padButton, Key key)
        where T : ButtonExtended
    {
        var shortcut = button.SceneObject.AddComponent<Shortcut>();
        shortcut.padButton = padButton;
        shortcut.key = key;
        return button;
    }

    private static T KeyedButton<T>(
        this RectPlacement footer,
        LanguageKey key,
        ActionableType padButton,
        Key keyboardKey
    )
        where T : ButtonExtended, new()
    {
        var rect = footer.Row(key.key ?? "Button", 16f, new Edges(28f, 0f)).Aligned(TextAlign.Center).Sized(0f, 80f);
        var button = rect.SceneObject.AddComponent<T>().PassedBy();
        var look = rect.Plate(button, hasStripes: false);
        var label = rect.Label("", 38f).OneLine().Says(key);
        look.AddContent(label);

        // The label comes first in the tree, where menus look for the text of a button, and last in the row.
        rect.Prompt(padButton, keyboardKey);
        rect.GetComponent<LayoutRow>()!.IsReversed = true;
        return button;
    }

    private static UiText KeyCap(this RectPlacement row, out SceneObject keyCap)
    {
        var cap = row.Row("Key", 0f, new Edges(16f, 0f)).Aligned(TextAlign.Center).Sized(0f, 48f);
        var shape = cap.SceneObject.AddComponent<UiShape>();
        shape.Color = ThemeColors.Text;
        shape.Radius = 8f;
        shape.IsTarget = false;
        keyCap = cap.SceneObject;
        var print = cap.Label("", 32f, TextAlign.Center, ThemeColors.TextOnAccent).OneLine();
        print.Plain = true;
        return print;
    }
}
