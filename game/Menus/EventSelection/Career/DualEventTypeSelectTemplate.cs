/*
 * Builds the screen with the two card lists: a header at the top, the carousels in a column below,
 * and the select, back and restart buttons. Both lists come from AddList and start hidden, and
 * DualEventTypeSelect shows those that have entries. Sample passes null for the challenges, so
 * only the careers can appear there.
 */
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

internal sealed class DualEventTypeSelectTemplate()
    : ScreenTemplate<DualEventTypeSelectUI>(DualEventTypeSelect.AssetPath)
{
    public override IMenu Sample() =>
        new DualEventTypeSelect(
            Info.ByType<CareerInfo>(),
            null,
            Context.Current.Get<Profile>(),
            Nobody<DualEventTypeSelect.IListener>()
        );

    protected override void Build(RectPlacement screen, DualEventTypeSelectUI ui)
    {
        screen.Shade(TextAlign.Top, 420f);
        screen.Header("career_choose");

        // The lists are low on the screen, because the camera shows the wall of belts above them.
        RectPlacement lists = screen.Column("Lists", 40f).Fill(bottom: 230f);
        // Takes the free height above the lists and so pushes them to the bottom of the column.
        lists.Spacer();
        ui.topScroll = AddList(lists, "Careers");
        ui.topListings = ui.topScroll.content;
        (ui.topLeftArrow, ui.topRightArrow) = ui.topScroll.Arrows();
        ui.bubbleSelect = ui.topScroll.Rect.Dots().Along(TextAlign.Bottom, 40f, -44f);

        ui.bottomScroll = AddList(lists, "Challenges");
        ui.bottomListing = ui.bottomScroll.content;
        (ui.bottomLeftArrow, ui.bottomRightArrow) = ui.bottomScroll.Arrows();

        ui.selectButton = screen.MainButton("Select").PassedBy();
        ui.selectButton.KeepLit(); // the focus stays on the list
        ui.topScroll.TakesFocus();
        var footer = screen.Footer();
        ui.backButton = footer.Back();
        ui.restartButton = footer.HintButton("menu_restart", ActionableType.Action3, EngineLayer.Key.R);
    }

    /// <summary>
    /// The entries do not set the width of the content; DualEventTypeSelect.CreateEventItems does,
    /// from the number of cards. The height of 480 leaves 120 to spare around a challenge card of
    /// 360.
    /// </summary>
    private static ScrollRectSnap AddList(RectPlacement lists, string name) =>
        lists.Piece(name).Sized(0f, 480f).Hidden().Carousel(name, fitsEntries: false);
}
