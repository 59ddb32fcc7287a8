using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class EventEndPhotoScreenTemplate() : ScreenTemplate<EventEndPhotoScreenUI>(EventEndPhotoScreen.AssetPath)
{
    private const int Slots = 3;

    public override IMenu Sample() => new EventEndPhotoScreen(
        [.. Info.ByType<LevelInfo>().Take(Slots).Select(level => Assets.Load<Sprite>(level.Image)?.Texture)], Nobody<EventEndPhotoScreen.IListener>());

    protected override void Build(RectPlacement screen, EventEndPhotoScreenUI ui)
    {
        screen.Glass();
        screen.Header("photos_of_run").Note.Says("photos_pick");
        var row = screen.Row("Photos", 36f).Aligned(TextAlign.Center).Fill(Theme.Margin, Theme.Margin, 330f, 330f);
        ui.previews = [.. Enumerable.Range(0, Slots).Select(_ => PhotoTile.Add(row, Icon.Check, 72f).Sized(750f, 430f, grows: true))];
        ui.uploadButton = screen.Button("Keep").With(Icon.Save).At(TextAlign.BottomRight, Theme.Margin + 660f, 76f, 600f, Theme.ButtonHeight);
        ui.continueButton = screen.MainButton("Continue").Says("menu_continue");
        ui.backButton = screen.Footer().Back();
    }
}
