/*
 * Builds the keyboard as a panel with a title, a preview field, five rows of keys and a hint, and
 * hands the pieces to OnScreenKeyboardUI, the grid and KeyboardLook. The keys are placed by a
 * running list of cells, 12 to a row, in which a wide key fills several. The order of the calls in
 * AddKeys is therefore the layout, and the spans of each row must add up to 12.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Builds the on-screen keyboard. Its keys stand where <see cref="VirtualSelectableKeyboardGrid"/> puts their prompts.
/// </summary>
internal sealed class KeyboardTemplate()
    : ScreenTemplate<OnScreenKeyboardUI>(OnScreenKeyboardMenu.AssetPath, ScreenKind.Piece)
{
    private const int Columns = 12,
        NarrowColumns = 10;
    private const float ColumnWidth = 140.6f,
        WideColumnWidth = 162f,
        RowHeight = 136.8f,
        Gap = 12f;
    private const float FirstRow = -47.5f; // its middle, below that of the grid
    /// <summary>
    /// 10 * 140.6 + 2 * 162 - 12 = 1718: the gap after the last column is taken off, so that the
    /// keys end flush with the sheet.
    /// </summary>
    private const float Width = NarrowColumns * ColumnWidth + (Columns - NarrowColumns) * WideColumnWidth - Gap;
    private const float Margin = 72f,
        PromptRoom = 96f;

    /// <summary>
    /// The first row fills all 12 cells. The others have 10 characters, which leaves the two wide
    /// columns to a command key.
    /// </summary>
    private static readonly string[] letters = ["1234567890-'", "qwertyuiop", "asdfghjkl@", "zxcvbnm,.!"];

    /// <summary>
    /// Must match the rows of letters in length, as both are read with the same index: 12, 10, 10
    /// and 10. The third row takes 4 accents after its 6 signs and the last takes the other 10, so
    /// each language needs at least 14.
    /// </summary>
    private static string[] Signs => ["!?#$%^&*()_\"", "+=/\\:;~`<>", "[]{}|€" + Accents[..4], Accents[4..]];

    private static string Accents =>
        Language.Current switch
        {
            SystemLanguage.French => "àâçèéêëîïôùûüœ",
            SystemLanguage.Spanish => "¿¡ºáàçèéíñóòúü",
            _ => "£àáäçèéíñóöúüß",
        };

    public override IMenu Sample() =>
        new OnScreenKeyboardMenu(
            "popup_name_truck",
            "Mud Duck",
            24,
            FieldContent.Any,
            null,
            Nobody<OnScreenKeyboardMenu.IListener>()
        );

    // It makes its own canvas, since its grid looks after the focus.
    protected override void Build(RectPlacement screen, OnScreenKeyboardUI ui)
    {
        screen.SceneObject.Screen(ScreenOrder.Keyboard).GetComponent<CanvasScaler>()!.Match = 1f; // prompts are placed in heights of the canvas
        screen.Glass();

        var panel = screen.Shape("Panel", ThemeColors.PanelSolid);
        panel.Radius = 10f;
        panel.Rect.At(TextAlign.Center, 0f, 0f, Width + 2f * Margin, 1170f);
        // Added before the text and the keys, because both steps store their pieces in it.
        var look = panel.SceneObject.AddComponent<KeyboardLook>();
        var sheet = panel.Rect.Piece("Sheet").Fill(Margin, Margin, 52f, 40f);

        AddText(sheet, ui, look);
        AddKeys(sheet.Piece("Keys").At(TextAlign.Top, 0f, 406f, Width, 0f), ui, look);

        look.hint = sheet.Piece("Hint").At(TextAlign.BottomLeft, 0f, 0f, 64f, 64f).SceneObject.AddComponent<UiImage>();
        look.hint.IsTarget = false;
        // A child of the hint's picture, so it disappears with it when KeyboardLook hides that for
        // want of a pad. It starts at 80, which is 16 past the picture's width of 64.
        ui.TypeHint = look.hint.Rect.Label("", 40f, color: ThemeColors.Quiet);
        ui.TypeHint.Rect.At(TextAlign.Left, 80f, 0f, 600f, 64f);
    }

    private static void AddText(RectPlacement sheet, OnScreenKeyboardUI ui, KeyboardLook look)
    {
        sheet.Shape("Slash", ThemeColors.Accent, Theme.Slant).Rect.At(TextAlign.TopLeft, 6f, 6f, 18f, 84f);
        ui.Title = sheet.Heading("", 104f);
        ui.Title.Rect.At(TextAlign.TopLeft, 48f, -16f, Width - 340f, 128f);
        look.counter = sheet.Heading("", 60f, TextAlign.Right, ThemeColors.Quiet);
        look.counter.Rect.At(TextAlign.TopRight, 8f, 12f, 260f, 96f);

        ui.focus = ui.PreviewField = sheet.Field<OnScreenKeyboardTextField>("", size: 80f);
        ui.PreviewField.Rect.At(TextAlign.Top, 0f, 124f, Width, 136f);
        ui.PreviewField.SetNavigationMode(NavigationMode.Explicit);
    }

    private static void AddKeys(RectPlacement area, OnScreenKeyboardUI ui, KeyboardLook look)
    {
        var grid = ui.ControllerGroup = area.SceneObject.AddComponent<VirtualSelectableKeyboardGrid>();
        var cells = new List<UiButton>();
        // Read once, since the property builds its arrays anew at each access.
        string[] signs = Signs;
        var native = KeyboardLetters.Of(Language.Current);
        ui.NativePageName = native?.Name;
        ui.Join = native?.Join;

        // Each call appends at the next free cell. A command after ten characters lands in columns
        // 10 and 11 and completes its row; the last row is 2 + 6 + 2 + 2.
        Characters(0);
        Characters(1);
        grid.BackspaceButton = ui.BackSpace = Command("Delete", "", 2, repeats: true);
        Characters(2);
        grid.EnterButton = ui.Enter = Command("Done", "", 2, color: ThemeColors.Good);
        Characters(3);
        grid.CapsLockButton = ui.CapsLock = Command("Caps", "", 2);
        // Has to follow the making of the key, which gives it PressEffect.Value.
        ui.Enter.Effect = PressEffect.Screen;
        var symbols = Command("Symbols", "", 2);
        grid.SymbolsButton = ui.Symbols = symbols;
        var space = Character(' ', ' ', 6);
        // Set by hand, since only Characters fills in the native page and the space isn't one of
        // its rows.
        space.nativeModeCharacter = " ";
        grid.CaratLeftButton = ui.Left = Command("Left", "←", 2, repeats: true, size: 76f);
        grid.CaratRightButton = ui.Right = Command("Right", "→", 2, repeats: true, size: 76f);

        look.pageLabel = symbols.Text!;
        look.pageLabel.Capitals = false;
        // Replaces the margins from Command: here the room for the prompt is on the left.
        look.pageLabel.Rect.Fill(left: PromptRoom, right: 16f);
        var bar = space.Rect.Shape("Bar", ThemeColors.Quiet, Theme.Slant);
        bar.Rect.At(TextAlign.Center, 0f, -18f, 220f, 10f);
        space
            .GetComponent<ButtonLook>()!
            .Add(bar, ThemeColors.Quiet, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Edge);
        // The space is 831.6 wide, so the 1.1 of the letters would add about 83, far more than the
        // gaps. At 1.015 it gains about 12.5, much like a letter.
        space.GetComponent<ButtonLook>()!.Swell = 1.015f;
        look.capsLamp = ui.CapsLock.Rect.Shape("Lamp", ThemeColors.Well, Theme.Slant);
        look.capsLamp.Rect.At(TextAlign.Left, 24f, 0f, 14f, 64f);

        // A wide key stands in several cells, hence Distinct. Commands are of another type and
        // drop out, which leaves the 42 characters and the space.
        ui.Keys = [.. cells.OfType<OnScreenKeyboardKey>().Distinct()];
        // Neighbours are found by cell, because the key nearest to a wide one is a letter of the next row.
        grid.buttons = [.. cells];
        // The first cell of the second row, which is the Q.
        grid.defaultButton = cells[Columns];
        // Receives the 12 cells of a row, not the five rows that are laid out.
        grid.numRows = Columns;
        grid.preferClosest = false;
        grid.Transition = StateTransition.None;
        grid.promptScale = 0.64f;
        grid.SetNavigationMode(NavigationMode.Explicit); // and no neighbours, because the only way out is to be done

        void Characters(int row)
        {
            for (int i = 0; i < letters[row].Length; i++)
            {
                var key = Character(letters[row][i], signs[row][i], 1);
                if (native is null)
                    continue;
                // The native rows are one string parted by spaces, and need as many characters in
                // each row as the letters have. Without shifted rows the whole chain yields null,
                // and the shifted character becomes empty.
                key.nativeModeCharacter = native.Rows.Split(' ')[row][i].ToString();
                key.nativeShiftedCharacter = native.ShiftedRows?.Split(' ')[row][i].ToString() ?? "";
            }
        }

        OnScreenKeyboardKey Character(char letter, char symbol, int span)
        {
            var key = Key<OnScreenKeyboardKey>(letter.ToString(), span, ThemeColors.Key, out var keyLook);
            key.alphaModeCharacter = letter.ToString();
            key.symModeCharacter = symbol.ToString();
            var label = key.Rect.Label("", 72f, TextAlign.Center);
            (label.Plain, label.Wraps) = (true, false);
            keyLook.Add(label, ThemeColors.Text, ThemeColors.TextOnAccent, ThemeColors.TextOnAccent, ThemeColors.Edge);
            keyLook.Swell = 1.1f;
            return key;
        }

        ButtonExtended Command(
            string name,
            string text,
            int span,
            bool repeats = false,
            float size = 60f,
            Color? color = null
        )
        {
            var key = Key<ButtonExtended>(name, span, ThemeColors.Well, out var keyLook);
            key.repeatable = repeats;
            var label = key.Rect.Heading(text, size, TextAlign.Center);
            label.Rect.Fill(left: 40f, right: PromptRoom);
            keyLook.Add(
                label,
                color ?? ThemeColors.Text,
                ThemeColors.TextOnAccent,
                ThemeColors.TextOnAccent,
                ThemeColors.Edge
            );
            return key;
        }

        T Key<T>(string name, int span, Color color, out ButtonLook keyLook)
            where T : ButtonExtended, new()
        {
            // The number of cells filled so far gives the place of the next key: 22 means row 1,
            // column 10.
            var (row, column) = int.DivRem(cells.Count, Columns);
            // Measuring from edge to edge lets a key span columns of either width: a letter gets
            // 128.6, and a command in the last two columns 1730 - 1406 - 12 = 312.
            float left = LeftOf(column),
                width = LeftOf(column + span) - left - Gap;
            // The horizontal position is that of the key's middle, 64.3 for the first one, to go
            // with the centred pivot set below.
            var rect = area.Piece(name)
                .At(TextAlign.Left, left + width * 0.5f, -FirstRow - row * RowHeight, width, RowHeight - Gap);
            rect.Pivot = new Vector2(0.5f); // it swells about its middle

            var key = rect.SceneObject.AddComponent<T>();
            key.SetNavigationMode(NavigationMode.None);
            key.Effect = PressEffect.Value;
            keyLook = rect.Plate(key, color, hasStripes: false);
            rect.GetComponent<UIButtonSound>()!.SoundCache = ThemeSounds.Key;
            // One entry for each cell covered. The next key's place and the grid's search for
            // neighbours both rest on this.
            cells.AddRange(Enumerable.Repeat(key, span));
            return key;
        }
    }

    /// <summary>
    /// Also takes 12, one past the last column, for the right edge of a key that ends the row: 1406
    /// + 2 * 162 = 1730.
    /// </summary>
    private static float LeftOf(int column) =>
        column <= NarrowColumns
            ? column * ColumnWidth
            : NarrowColumns * ColumnWidth + (column - NarrowColumns) * WideColumnWidth;
}
