using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What both event browsers have: the venue at the left, and room for a panel at the right.</summary>
internal abstract class EventSelectTemplate<T>(string path) : ScreenTemplate<T>(path)
    where T : EventSelectUI, new()
{
    private const float PanelWidth = 760f,
        Top = 310f,
        Bottom = 260f;

    /// <returns>The picture of the venue, which keeps its proportions.</returns>
    protected static RectPlacement AddVenue(RectPlacement screen, T ui)
    {
        RectPlacement room = screen.Piece("Venue").Fill(Theme.Margin, Theme.Margin + PanelWidth + 48f, Top, Bottom);
        RectPlacement picture = room.Panel("Picture");
        picture.Pivot = new Vector2(0f, 0.5f); // on a wide screen it stays below the title
        var fitter = picture.SceneObject.AddComponent<AspectFitter>();
        fitter.Mode = AspectMode.InsideParent;
        fitter.Aspect = 16f / 9f;
        ui.canvasGroup = picture.SceneObject.AddComponent<UiGroup>();
        ui.imageFrame = picture.Piece("Images");
        // At the left, since the truck in each venue's photo is at the right.
        ui.circuitImage = picture.Image("Circuit").At(TextAlign.BottomLeft, 24f, 24f, 300f, 300f);

        ui.lockRegion = picture.Shape("Lock", Color.Hex(0x06070A, 0.72f)).Rect;
        // In the sky above the truck, which players should see before they pay for the venue.
        ui.lockRegion.Icon(Icon.Lock).At(TextAlign.TopRight, 330f, 24f, 110f, 110f);
        ui.lockRegion.Label("", 50f, TextAlign.Top)
            .At(TextAlign.TopRight, 35f, 146f, 700f, 190f)
            .Says("level_locked_reason");
        ui.lockRegion.Hidden();
        ui.logo = picture.Piece("Corner").Fill(16f, 0f, 12f).Image("Logo").At(TextAlign.TopLeft, 10f, 10f, 560f, 280f);

        ui.leftButton = picture
            .IconButton(Icon.Left)
            .At(TextAlign.Left, -40f, 0f, 96f, 150f)
            .PassedBy()
            .PressedBy(ActionableType.LeftBumper, EngineLayer.Key.Q);
        ui.rightButton = picture
            .IconButton(Icon.Right)
            .At(TextAlign.Right, -30f, 0f, 96f, 150f)
            .PassedBy()
            .PressedBy(ActionableType.RightBumper, EngineLayer.Key.E);
        ui.selectButton = screen.MainButton("Select");
        ui.backButton = screen.Footer().Back();
        return picture;
    }

    protected static RectPlacement AddPanel(RectPlacement screen)
    {
        RectPlacement room = screen.Piece("Facts").Fill(0f, Theme.Margin, Top, Bottom);
        return room.Box("Panel", 8f).At(TextAlign.Right, 0f, 0f, PanelWidth, 850f);
    }
}
