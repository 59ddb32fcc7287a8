/*
 * Builds the career event screen: a header, the venue, and a panel with the winnings above the
 * table. Build also makes one hidden row on the screen, outside the table, which CareerEventSelect
 * copies for each competitor. Sample makes the same screen with invented standings and a listener
 * from Nobody, so it needs no running career.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CareerEventSelectTemplate()
    : EventSelectTemplate<CareerEventSelectUI>(CareerEventSelect.AssetPath)
{
    public override IMenu Sample()
    {
        var menu = new CareerEventSelect(2, 5, Nobody<CareerEventSelect.IListener>());
        menu.SetEventImages(Info.ByType<LevelInfo>().First());
        menu.SetKind(Info.ByType<DragEventInfo>().First());
        menu.SetTotalEarnings(2400);
        // Twelve rows with scores from 24 down to 2; the third, with 20, is the player's.
        menu.ShowCareerInformation([
            .. Enumerable
                .Range(0, 12)
                .Select(place => new CareerScore(place == 2 ? "Barn Burner" : "Mud Duck", 24 - 2 * place, place == 2)),
        ]);
        return menu;
    }

    protected override void Build(RectPlacement screen, CareerEventSelectUI ui)
    {
        (ui.progress, ui.kind) = screen.Header();
        AddVenue(screen, ui);
        ui.panel = AddPanel(screen);
        ui.topDescriptor = ui.panel.Label("", 50f, TextAlign.Center).Sized(0f, 70f);
        ui.panel.Rule();
        // With no spacing, twelve rows of 56 take a height of 672.
        ui.scroll = ui.panel.Spacer().Rows("Table", spacing: 0f).PassedBy();
        ui.listArea = ui.scroll.content;

        // A full field of twelve fits without scrolling, which a pad could not do here.
        RectPlacement row = screen.Piece("Row").Sized(0f, 56f).Hidden();
        ui.scoreTemplate = row.SceneObject.AddComponent<CareerEventSelectScoreUI>();
        ui.scoreTemplate.focusLines = row.Shape("Focus", ThemeColors.Cash.WithAlpha(0.16f), Theme.Slant)
            .Fill(-16f, -16f);
        ui.scoreTemplate.place = row.Heading("", 44f).Along(TextAlign.Left, 100f);
        ui.scoreTemplate.place.Capitals = false;
        // The name starts 10 after the place column, which is 100 wide, and stops where the score
        // column begins.
        ui.scoreTemplate.playerName = row.Label("", 40f).Fill(left: 110f, right: 100f);
        ui.scoreTemplate.playerName.Plain = true; // the player's own is free text
        ui.scoreTemplate.score = row.Heading("", 46f, TextAlign.Right).Along(TextAlign.Right, 100f);
    }
}
