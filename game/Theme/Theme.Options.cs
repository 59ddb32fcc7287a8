/*
 * Builds the rows of an options menu, with a name at the left and a list, slider, switch or arrow
 * at the right. A public method first calls OptionRow for the plate, the name and an empty value
 * area, then puts its own control into that area and stores it in the fields of the row component.
 * Small buttons inside a row come from BareButton and stay out of key and pad navigation, so the
 * focus remains on the row.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Rows for screens of options, in a column or in Rows. Each must be built before it wakes, which only works in a
// template.
public static partial class Theme
{
    private const float OptionHeight = 104f,
        OptionValueWidth = 560f;

    /// <param name="key">The text key of the row's name, or null if the menu sets that.</param>
    public static OptionsMenuRowList ListRow(this RectPlacement parent, LanguageKey? key = null)
    {
        var row = parent.OptionRow<OptionsMenuRowList>(key, out var value, out var look);
        // The inset of 90 at both sides is the width of an arrow in AddArrows, which leaves 560 -
        // 180 = 380 for the text.
        row.listText = look.AddContent(value.Heading("", 56f, TextAlign.Center).Fill(left: 90f, right: 90f));
        row.AddArrows(value, look);
        row.Clicked += row.MoveRight;
        return row;
    }

    /// <inheritdoc cref="ListRow"/>
    public static OptionsMenuRowSlider SliderRow(
        this RectPlacement parent,
        LanguageKey? key = null,
        float min = 0f,
        float max = 1f
    )
    {
        var row = parent.OptionRow<OptionsMenuRowSlider>(key, out var value, out var look);
        var area = value.Shape("Slider", Color.Clear).Fill(left: 104f, right: 104f);
        // Shape turns this off. The clear area is taller than the 20 high track, so the pointer
        // needn't hit the track itself.
        area.IsTarget = true;
        row.slider = area.SceneObject.AddComponent<UiSlider>().PassedBy();
        row.slider.Transition = StateTransition.None;
        (row.slider.Min, row.slider.Max) = (min, max);
        // 560 - 208 = 352, the width of the slider's area after its two insets of 104. Change them
        // together.
        area.Rect.Piece("Track").At(TextAlign.Center, 0f, 0f, OptionValueWidth - 208f, 20f).Track(row.slider, look);
        row.AddArrows(value, look);
        return row;
    }

    /// <inheritdoc cref="ListRow"/>
    public static OptionsMenuRowToggle ToggleRow(this RectPlacement parent, LanguageKey? key = null)
    {
        // The look is dropped, so the halves keep their colours when the plate lights up.
        var row = parent.OptionRow<OptionsMenuRowToggle>(key, out var value, out _);
        var well = value.Shape("Well", Color.Hex(0x090B0E, 0.85f), Slant).At(TextAlign.Center, 0f, 0f, 460f, 64f).Rect;
        (row.leftArrowButton, row.offGraphic, row.offText) = Half(TextAlign.Left, "menu_off", ThemeColors.Quiet);
        (row.rightArrowButton, row.onGraphic, row.onText) = Half(TextAlign.Right, "menu_on", ThemeColors.Good);
        // The halves take the place of the arrow buttons; a press elsewhere on the plate flips the
        // state.
        row.Clicked += () => row.ToggleState(!row.Toggled, invoke: true);
        return row;

        (UiButton, Graphic, UiText) Half(TextAlign side, string text, Color color)
        {
            // Two halves of 230 fill the well's 460.
            var button = well.BareButton(text).Along(side, 230f);
            var mark = button.Rect.Shape("Mark", color, Slant).Fill(6f, 6f, 6f, 6f);
            return (
                button,
                mark,
                button.Rect.Heading("", 46f, TextAlign.Center).Fill(left: 14f, right: 14f).Says(text)
            );
        }
    }

    /// <inheritdoc cref="ListRow"/>
    public static OptionsMenuRowButton ButtonRow(this RectPlacement parent, LanguageKey? key = null)
    {
        var row = parent.OptionRow<OptionsMenuRowButton>(key, out var value, out var look);
        // The icon is as orange as the plate under the focus, and would vanish there if AddContent
        // didn't darken it.
        look.AddContent(value.Icon(FOZ.Icon.Right, color: ThemeColors.Accent).At(TextAlign.Right, 22f, 0f, 46f, 46f));
        return row;
    }

    private static T OptionRow<T>(
        this RectPlacement parent,
        LanguageKey? key,
        out RectPlacement value,
        out ButtonLook look
    )
        where T : OptionsMenuRowComponent, new()
    {
        var row = parent.Pressable<T>(key?.key ?? "Row", out look).Sized(0f, OptionHeight);
        look.Swell = 1.012f;
        (row.normalColour, row.highlightedColour) = (ThemeColors.Panel, ThemeColors.Accent);
        row.canvasGroup = row.SceneObject.AddComponent<UiGroup>();
        // Made before the other texts, because Caption takes the first one it finds. The value
        // reaches 32 + 560 = 592 from the right edge and the name stops at 610, so 18 stay free.
        row.displayText = look.AddContent(row.Rect.Label("", 48f).Fill(left: 52f, right: OptionValueWidth + 50f));
        // Without a key no FixedText is added, which would compete with the name that the menu
        // sets.
        if (key is not null)
            row.displayText.Says(key);
        // Shares its place with the value, so only one of the two should show at a time.
        row.disabledText = row
            .Rect.Label("", 40f, TextAlign.Center)
            .Along(TextAlign.Right, OptionValueWidth, 32f)
            .Hidden();
        value = row.Rect.Piece("Value").Along(TextAlign.Right, OptionValueWidth, 32f);
        // This is the whole value area, so hiding it hides the text or slider along with the
        // arrows.
        row.arrowPanel = value.SceneObject;
        return row;
    }

    private static void AddArrows(this OptionsMenuRowComponent row, RectPlacement value, ButtonLook look)
    {
        row.leftArrowButton = Arrow(FOZ.Icon.Left, TextAlign.Left);
        row.rightArrowButton = Arrow(FOZ.Icon.Right, TextAlign.Right);

        UiButton Arrow(Icon icon, TextAlign side)
        {
            var button = value.BareButton(icon.ToString()).Along(side, 90f);
            // Added to the row's look, since a bare button has none: the arrows darken with the
            // whole row.
            look.AddContent(button.Rect.Icon(icon, 46f, ThemeColors.Accent));
            return button;
        }
    }

    /// <summary>A place to click within another control.</summary>
    private static UiButton BareButton(this RectPlacement parent, string name)
    {
        var area = parent.Shape(name, Color.Clear);
        area.IsTarget = true;
        area.SceneObject.AddComponent<UIButtonSound>().SoundCache = ThemeSounds.Button;
        return area.SceneObject.AddComponent<UiButton>().PassedBy();
    }
}
