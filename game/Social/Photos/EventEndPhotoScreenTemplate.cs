/*
 * Builds the widgets of the photo screen into EventEndPhotoScreenUI, and makes a sample of it from
 * the pictures of the levels. The number of tiles made here is the most photos that
 * EventEndPhotoScreen accepts.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class EventEndPhotoScreenTemplate()
    : ScreenTemplate<EventEndPhotoScreenUI>(EventEndPhotoScreen.AssetPath)
{
    private const int Slots = 12; // three in each race of a tournament

    /// <summary>
    /// A level whose picture does not load gives a null and so a hidden slot. More than 12 levels
    /// would make the constructor throw.
    /// </summary>
    public override IMenu Sample() =>
        new EventEndPhotoScreen(
            [.. Info.ByType<LevelInfo>().Select(level => Assets.Load<Sprite>(level.Image)?.Texture)],
            Nobody<EventEndPhotoScreen.IListener>()
        );

    protected override void Build(RectPlacement screen, EventEndPhotoScreenUI ui)
    {
        screen.Glass();
        ui.note = screen.Header("photos_of_run").Note.Says("photos_pick");
        // FitFrames later replaces the cell size to suit the number of photos, and reads the
        // spacing set here.
        var photos = screen
            .Grid("Photos", 750f, 430f, spacing: 36f)
            .At(TextAlign.Center, 0f, 0f, EventEndPhotoScreenUI.Room.X, EventEndPhotoScreenUI.Room.Y);
        ui.frames = photos.GetComponent<LayoutGrid>()!;
        ui.frames.Align = TextAlign.Center;
        // The position in this array is the photo's index, as used for selecting and uploading.
        ui.previews = [.. Enumerable.Range(0, Slots).Select(_ => PhotoTile.Add(photos, Icon.Check, 72f))];
        ui.uploadButton = screen
            .Button("Share")
            .With(Icon.Share)
            .At(TextAlign.BottomRight, Theme.Margin + 660f, 76f, 600f, Theme.ButtonHeight);
        ui.continueButton = screen.MainButton("Continue").Says("menu_continue");
        ui.backButton = screen.Footer().Back();
    }
}
