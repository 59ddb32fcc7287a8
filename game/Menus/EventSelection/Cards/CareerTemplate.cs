/*
 * Builds the card that CareerMenuItem fills, with the venues at the upper right, the kinds of
 * events at the lower left and the prize above them. Everything a career may need is created here,
 * and the menu item then shows only what applies. The order of venueIcons is what ties the two
 * together.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CareerTemplate() : EventCardTemplate<CareerEventMenuItemUI>(CareerMenuItem.AssetPath)
{
    public override IMenu Sample()
    {
        var card = new CareerMenuItem(Info.ByType<CareerInfo>().Last(), null, 5);
        // Place 0 is the first, so the sample shows the highest award.
        card.SetAwardLevel(0);
        card.SetInProgress(2, 5);
        return card;
    }

    protected override void Build(RectPlacement screen, CareerEventMenuItemUI ui)
    {
        RectPlacement face = AddCard(screen, ui, height: 460f);
        ui.awardImage.Rect.Rotate(0f, 0f, 57f); // the menu turns a belt back by 45 degrees, and a trophy upright

        RectPlacement venues = face.Row("Venues", 8f)
            .Aligned(TextAlign.Right)
            .At(TextAlign.TopRight, 40f, 56f, AwardWidth - 60f, 130f);
        // One hidden image for each id from 1 to the highest, so that the index is always the id
        // less 1. An unused id still gets its image, or the later ones would move up. There must
        // be at least one level, since Max throws on an empty sequence.
        ui.venueIcons =
        [
            .. Enumerable
                .Range(1, Info.ByType<LevelInfo>().Max(static level => level.Id))
                .Select(id => venues.Image($"Venue {id}").Rect.Sized(246f, 124f).Hidden()),
        ];

        RectPlacement kinds = face.Row("Kinds", 16f)
            .Aligned(TextAlign.Left)
            .At(TextAlign.BottomLeft, 56f, 40f, 1040f, 130f);
        ui.freestyleIcon = Kind(kinds, Icon.Star);
        ui.dragIcon = Kind(kinds, Icon.Flag);
        ui.quarterMileIcon = Kind(kinds, Icon.Gauge);
        ui.mudBoggingIcon = Kind(kinds, Icon.Drop);
        // These are the same objects as the icons above, so switching one off through either field
        // hides the whole tile.
        ui.levelIcons.freestyle = ui.freestyleIcon.SceneObject;
        ui.levelIcons.drag = ui.dragIcon.SceneObject;
        ui.levelIcons.quaterMile = ui.quarterMileIcon.SceneObject;
        ui.levelIcons.mudBogging = ui.mudBoggingIcon.SceneObject;

        RectPlacement prize = face.Row("Prize", 24f)
            .Aligned(TextAlign.Left)
            .At(TextAlign.TopLeft, 440f, 22f, 700f, 64f);
        ui.prizeText = prize.Quiet(40f);
        ui.prize = prize.Price(54f);

        // Stays empty until SetAwardLevel fits the award image into it, which happens only for
        // careers that aren't championships.
        ui.trophyHolder = face.Piece("Trophy").At(TextAlign.BottomRight, 130f, 30f, 200f, 200f);
        AddLock(face, ui);
    }

    /// <summary>
    /// A tile with its symbol at the top and a caption below. It hides the method of the same name
    /// in the base class.
    /// </summary>
    private static new RectPlacement Kind(RectPlacement kinds, Icon icon)
    {
        RectPlacement tile = kinds.Shape(icon.ToString(), ThemeColors.Well, Theme.Slant).Rect.Sized(244f, 130f);
        tile.Icon(icon, color: ThemeColors.Accent).At(TextAlign.Top, 0f, 14f, 52f, 52f);
        // Empty for now: CareerMenuItem finds this text through Caption and sets the name of the
        // kind.
        tile.Heading("", 48f, TextAlign.Center).Along(TextAlign.Bottom, 60f, 6f, 14f);
        return tile;
    }
}
