/*
 * Lays out the screen for choosing a backup and assigns the parts that SaveSelectMenu works with.
 * The arrows, dots and texts are placed from the frame's constants, so they move along when the
 * frame does. The description, date and missing-picture texts start empty, and the menu fills
 * them.
 */
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

internal sealed class SaveSelectTemplate() : ScreenTemplate<SaveSelectUI>(SaveSelectMenu.AssetPath)
{
    private const float FrameWidth = 1200f,
        FrameHeight = 675f,
        FrameTop = 280f;

    protected override int Order => ScreenOrder.Popup;

    public override IMenu Sample()
    {
        // Four pages with the last one selected, which is the new game: it needs no backup and
        // starts no load.
        var menu = new SaveSelectMenu(4, Nobody<SaveSelectMenu.IListener>());
        menu.SetSelectedIndex(3);
        menu.DisplaySaveFile(new NewSaveSlot());
        return menu;
    }

    protected override void Build(RectPlacement screen, SaveSelectUI ui)
    {
        screen.Backdrop();
        screen.Header("save_select_title");

        var well = screen.Shape("Well", ThemeColors.Well).At(TextAlign.Top, 0f, FrameTop, FrameWidth, FrameHeight);
        well.IsTarget = true;
        ui.SwipeZone = well.SceneObject.AddComponent<SwipeInputZone>();
        ui.SwipeZone.horizontal = true;
        ui.LoadBackground = well.Rect.Shape("Background", ThemeColors.Key);
        // Empty at first; SaveSelectMenu adds each screenshot inside it.
        ui.ImageFrame = well.Rect.Piece("Frame");
        // Starts transparent, because ShowNewProfileImage fades it in.
        ui.NewProfileImage = well.Rect.Icon(Icon.Plus, 260f, ThemeColors.Accent.WithAlpha(0f));
        ui.ImageMissingText = well.Rect.Label("", 48f, TextAlign.Center, ThemeColors.Quiet);
        ui.ImageLoadSpinner = well.Rect.Spinner();
        ui.LocalText = well
            .Rect.Row("Marks")
            .At(TextAlign.TopLeft, 24f, 24f, 700f, 56f)
            .Aligned(TextAlign.Left)
            .Badge(ThemeColors.Cash);

        ui.LeftButton = Arrow(screen, Icon.Left, -1f).PressedBy(ActionableType.DPadLeft, Key.LeftArrow);
        ui.RightButton = Arrow(screen, Icon.Right, 1f).PressedBy(ActionableType.DPadRight, Key.RightArrow);

        // The frame's lower edge, 280 + 675 = 955. The dots then start at 975, the description at
        // 1015 and the date at 1101.
        const float below = FrameTop + FrameHeight;
        ui.BubbleSelect = screen.Dots().At(TextAlign.Top, 0f, below + 20f, 1600f, 30f);
        ui.DescriptionText = screen
            .Heading("", 76f, TextAlign.Center)
            .At(TextAlign.Top, 0f, below + 60f, FrameWidth, 90f);
        ui.DateText = screen
            .Label("", 46f, TextAlign.Center, ThemeColors.Quiet)
            .At(TextAlign.Top, 0f, below + 146f, FrameWidth, 60f);

        ui.SelectButton = screen.MainButton("Select").HeldBack(ui.DateText);
        var footer = screen.Footer();
        ui.CancelButton = footer.Back("menu_cancel");
        ui.DeleteButton = footer.HintButton("menu_delete", ActionableType.Action3, Key.Delete);
    }

    /// <summary>
    /// The side is -1 for left and 1 for right. The arrow stands 600 + 110 = 710 from the middle,
    /// which leaves 62 between the frame and a button 96 wide. Its top is 280 + 337.5 - 75 = 542.5;
    /// taking off half its height of 150 centres it on the frame.
    /// </summary>
    private static ButtonExtended Arrow(RectPlacement screen, Icon icon, float side) =>
        screen
            .IconButton(icon)
            .At(TextAlign.Top, side * (FrameWidth / 2f + 110f), FrameTop + FrameHeight / 2f - 75f, 96f, 150f)
            .PassedBy()
            .Changes(PressEffect.View);
}
