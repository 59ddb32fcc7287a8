/*
 * Adds a card with the venue's picture and logo to the side column of the shared trophy layout,
 * and builds a sample as the winner would see it.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class EventFinalScreenTemplate() : FinalScreenTemplate<EventFinalScreenUI>(EventFinalScreen.AssetPath)
{
    public override IMenu Sample()
    {
        var screen = new EventFinalScreen(0, Info.ByType<LevelInfo>().First(), Nobody<EventFinalScreen.IListener>());
        // Without this the sample stays in the waiting state, with trophy and side column hidden.
        screen.PlayTrophyAnimation();
        return screen;
    }

    protected override void Complete(RectPlacement stage, RectPlacement side, EventFinalScreenUI ui)
    {
        var card = side.Panel("Venue").Sized(0f, 492f);
        ui.levelImage = card.Image("Picture").Fill(8f, 8f, 8f, 8f);
        // At the left, since the truck in each venue's photo is at the right.
        ui.levelLogo = card.Image("Logo").At(TextAlign.BottomLeft, -20f, -110f, 560f, 280f);
    }
}
