/*
 * Builds the screen of the level browser in code and makes a filled sample of it. Build sets the
 * fields of SinglePlayerEventSelectUI, which LevelSelect reads from its constructor on, so a new
 * field there has to be assigned here. The row templates are built hidden and serve only to be
 * copied. Sample creates a real LevelSelect and fills it through the same setters the game uses,
 * with made-up values that reach the special cases.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class LevelSelectTemplate() : EventSelectTemplate<SinglePlayerEventSelectUI>(LevelSelect.AssetPath)
{
    public override IMenu Sample()
    {
        var menu = new LevelSelect(8, Nobody<LevelSelect.IListener>());
        menu.SetEventImages(Info.ByType<LevelInfo>().First());
        // The first three careers get the places 0 to 2 and the rest count as never finished. The
        // amounts run 0, 300, 600 and so on, and only the third is active, so the sponsor line
        // shows 600.
        foreach (var (place, career) in Info.ByType<CareerInfo>().Index())
            menu.AddCareerBelt(career, place < 3 ? place : int.MaxValue, 300 * place, place == 2);
        // The ranks 1, 3, 2 and never finished use each of the four trophy slots once.
        menu.AddScore("0:31.480", "gamemode_obstaclecourse", 1);
        menu.AddScore("0:14.052", "gamemode_muddrag", 3);
        menu.AddScore($"{48_250:N0}", "gamemode_freestyle", 2);
        menu.AddScore("-", "gamemode_mudbogging", int.MaxValue);
        menu.SetPlacePrize(1300);
        // One win and four losses show both the singular and the plural text.
        menu.SetWins(1);
        menu.SetLosses(4);
        menu.SetSelectedIndex(0);
        return menu;
    }

    protected override void Build(RectPlacement screen, SinglePlayerEventSelectUI ui)
    {
        screen.Header("event_choose_venue");
        ui.panel = AddPanel(screen); // below the venue, whose right arrow the tutorial frames up to here
        AddFacts(ui.panel, ui);
        RectPlacement venue = AddVenue(screen, ui);
        // LevelSelect registers itself with this zone when it is constructed, so the component has
        // to be there by then.
        ui.swipeZone = ui.canvasGroup.SceneObject.AddComponent<SwipeInputZone>();
        ui.swipeZone.horizontal = true;
        ui.swipeZone.horizontalThreshold = 20f;
        ui.bubbleSelect = venue.Dots().Along(TextAlign.Bottom, 40f, -56f);
        // Badge returns the text, but the frame around it is what must be placed and hidden. Hence
        // the step to the parent: SetSubscriptionPass then switches text and frame together.
        ui.subscriptionText = ui.canvasGroup.SceneObject.Rect!.Badge(ThemeColors.Cash);
        ui.subscriptionPass = ((RectPlacement)ui.subscriptionText.Placement.Parent!)
            .At(TextAlign.BottomLeft, 32f, 32f, 300f, 50f)
            .Hidden()
            .SceneObject;

        ui.unlockButton = screen
            .Pressable<ButtonExtended>("Unlock", out var look)
            .At(TextAlign.BottomRight, Theme.Margin + 660f, 64f, 680f, 132f);
        // Of the 680 units of the button, the label takes 56 to 310 and the price 330 to 624,
        // which leaves a gap of 20. AddContent makes each part known to the look of the button, so
        // that it is greyed along with it.
        ui.unlockText = look.AddContent(ui.unlockButton.Rect.Heading("", 84f).Fill(left: 56f, right: 370f));
        var price = ui.unlockButton.Rect.Row("Price", 14f).Aligned(TextAlign.Right).Fill(left: 330f, right: 56f);
        look.AddContent(price.Image("Coin", SpriteTable.Find("money")).Sized(56f, 56f));
        ui.unlockPriceText = look.AddContent(price.Heading("", 76f, TextAlign.Left, ThemeColors.Cash).OneLine());
        // Both buttons lead to the arrows, since a locked level offers unlocking in place of
        // selecting and the player must be able to move on from either.
        SideSteps.Add(ui.selectButton, ui.leftButton, ui.rightButton);
        SideSteps.Add(ui.unlockButton, ui.leftButton, ui.rightButton);

        AddRowTemplates(screen, ui);
    }

    private static void AddFacts(RectPlacement panel, SinglePlayerEventSelectUI ui)
    {
        (ui.firstPlaceDescriptor, ui.firstPlaceValue) = panel.Fact(size: 54f);
        var tally = panel.Row("Tally").Sized(0f, 60f);
        // Wins and losses have the same base width and both grow, so they share the row evenly.
        ui.wins = tally.Heading("", 52f, TextAlign.Left, ThemeColors.Good).Sized(1f, 0f, grows: true);
        ui.losses = tally.Heading("", 52f, TextAlign.Right, ThemeColors.Quiet).Sized(1f, 0f, grows: true);
        panel.Rule();
        // The height fits four score rows exactly: 4 × 86, plus 3 gaps of 4, plus 12 above and
        // below make 380. A fifth row or a taller template needs a new height here.
        ui.listArea = panel.Column("Scores", 4f, new Edges(0f, 12f)).Sized(0f, 380f);
        panel.Rule();
        (ui.sponsorDescriptor, ui.sponsorValue) = panel.Fact(size: 40f);
        ui.beltListArea = panel.Row("Belts", 8f).Sized(0f, 140f);
    }

    private static void AddRowTemplates(RectPlacement screen, SinglePlayerEventSelectUI ui)
    {
        Sprite trophy = ThemeIcons.Of(Icon.Trophy);
        // The slots share one sprite; AddScore tells the places apart by colour.
        ui.trophySlots = [trophy, trophy, trophy, trophy];

        // The templates hang on the screen and not in the lists they are copied to, because
        // ClearScores destroys whatever the score list contains.
        RectPlacement score = screen.Piece("Score").Sized(0f, 86f).Hidden();
        ui.scoreTemplate = score.SceneObject.AddComponent<SinglePlayerEventSelectScoreUI>();
        ui.scoreTemplate.trophyImage = score.Image("Trophy").At(TextAlign.Left, 0f, 0f, 62f, 62f);
        // Ends 250 from the right, which is the width of the score beside it.
        ui.scoreTemplate.mode = score.Label("", 46f).Fill(left: 84f, right: 250f);
        ui.scoreTemplate.score = score.Heading("", 58f, TextAlign.Right).Along(TextAlign.Right, 250f);

        // Belts grow evenly, so the row is shared out among however many there are.
        RectPlacement belt = screen.Piece("Belt").Sized(1f, 0f, grows: true).Hidden();
        ui.beltTemplate = belt.SceneObject.AddComponent<SinglePlayerEventSelectBeltUI>();
        ui.beltTemplate.beltImage = belt.Image("Belt").Fill(bottom: 44f);
        ui.beltTemplate.cash = belt.Label("", 32f, TextAlign.Center).Along(TextAlign.Bottom, 44f);
    }
}
