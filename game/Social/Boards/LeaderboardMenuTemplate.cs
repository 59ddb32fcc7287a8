/*
 * Builds the widgets of the leaderboard screen and stores them in the fields of LeaderboardMenuUI,
 * which LeaderboardMenu then works with. Build puts the venue tile on the left, the board panel
 * beside it and the hint buttons in the footer. Sample makes a filled menu without a Leaderboards
 * phase, using a listener from Nobody and invented results.
 */
using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class LeaderboardMenuTemplate() : ScreenTemplate<LeaderboardMenuUI>(LeaderboardMenu.AssetPath)
{
    /// <summary>
    /// Used by both the venue tile and the board panel, which keeps their top edges level and the
    /// panel clear of the tile.
    /// </summary>
    private const float ParkWidth = 800f,
        Top = 320f;

    public override IMenu Sample()
    {
        // With isOnline left at false, the sample has the local note and neither refresh nor
        // friends button.
        var menu = new LeaderboardMenu(
            Nobody<LeaderboardMenu.IListener>(),
            Phases.Leaderboards.GameMode.ObstacleCourse
        );
        LevelInfo level = Info.ByType<LevelInfo>().First();
        var day = new DateTime(2024, 3, 10, 17, 4, 0, DateTimeKind.Utc);
        menu.SetParkName(level.Name);
        menu.SetParkPicture(Assets.Load<Sprite>(level.Image));
        menu.ShowElements(entriesVisible: true, loadingVisible: false, messageVisible: false);
        // The null names make the rows show dates instead. Rank 1 scores 30731 and lies 9 hours
        // before the given day and time; rank 10 scores 37310 and lies 90 hours before it.
        menu.UpdateBoardEntries(
            [
                .. Enumerable
                    .Range(1, 10)
                    .Select(rank => new LeaderboardEntry(rank, null, 30000 + 731 * rank, day.AddHours(-9 * rank))),
            ],
            Phases.Leaderboards.ResolveLeaderboardInfo(level, Phases.Leaderboards.GameMode.ObstacleCourse)
        );
        menu.EnablePageDown(true);
        return menu;
    }

    protected override void Build(RectPlacement screen, LeaderboardMenuUI ui)
    {
        (ui.title, ui.note) = screen.Header();
        var park = screen
            .Tile<Selectable>("Park")
            .At(TextAlign.TopLeft, Theme.Margin, Top, ParkWidth, 590f)
            .TakesFocus();
        ui.parkPicture = park.Rect.Image("Picture").Along(TextAlign.Top, 441f, 8f, 8f);
        ui.parkName = park.Rect.Heading("", 88f, TextAlign.Center).Along(TextAlign.Bottom, 140f, 0f, 140f);
        ui.leftButton = park.Rect.IconButton(Icon.Left, 96f).At(TextAlign.BottomLeft, 28f, 22f, 96f, 96f).PassedBy();
        ui.rightButton = park.Rect.IconButton(Icon.Right, 96f).At(TextAlign.BottomRight, 28f, 22f, 96f, 96f).PassedBy();
        SideSteps.Add(park, ui.leftButton, ui.rightButton);

        // The left inset adds up the tile's margin, its width and a gap of 48, so a change of
        // ParkWidth moves the panel along.
        RectPlacement board = screen.Panel("Board").Fill(Theme.Margin + ParkWidth + 48f, Theme.Margin, Top, 190f);
        ui.entries = board.Column("Entries", 6f, new Edges(24f, 24f));
        // The order matters: UpdateBoardEntries puts entry 0 into row 0, and so on.
        ui.rows = [.. Enumerable.Range(0, LeaderboardMenu.PageSize).Select(index => AddRow(ui.entries, index))];
        // Entries, message and loading share the panel, so ShowElements has to hide the ones not
        // wanted.
        ui.message = board.Label("", 56f, TextAlign.Center, ThemeColors.Quiet).Fill(120f, 120f);
        ui.loading = board.Piece("Loading");
        ui.loading.Spinner();
        // A child of the loading piece, so it appears and vanishes with the spinner.
        ui.loadingTooltip = ui
            .loading.Label("", 44f, TextAlign.Center, ThemeColors.Quiet)
            .At(TextAlign.Center, 0f, -110f, 900f, 70f);

        var footer = screen.Footer();
        ui.backButton = footer.Back();
        ui.pageUpButton = footer
            .HintButton("leaderboards_page_up", ActionableType.LeftBumper, EngineLayer.Key.Q)
            .Changes(PressEffect.View);
        ui.pageDownButton = footer
            .HintButton("leaderboards_page_down", ActionableType.RightBumper, EngineLayer.Key.E)
            .Changes(PressEffect.View);
        ui.refreshButton = footer.HintButton("leaderboards_refresh", ActionableType.Action3, EngineLayer.Key.R);
        ui.friendsButton = footer.HintButton("leaderboards_friends", ActionableType.Action4, EngineLayer.Key.F);
    }

    private static LeaderboardMenuUI.Row AddRow(RectPlacement entries, int index)
    {
        // Even rows get a faint tint and odd ones none, which makes stripes.
        RectPlacement row = entries
            .Shape("Row", Color.White.WithAlpha(index % 2 == 0 ? 0.03f : 0f))
            .Rect.Sized(0f, 82f);
        // The order must match the Row record. Rank, Name and Score are all UiText, so swapping
        // them would still compile and put values in the wrong columns.
        return new(
            row,
            row.Icon(Icon.Trophy).At(TextAlign.Left, 130f, 0f, 56f, 56f),
            row.Heading("", 60f, TextAlign.Right).Along(TextAlign.Left, 100f),
            row.Label("", 44f, TextAlign.Left, ThemeColors.Quiet).Fill(left: 220f, right: 340f),
            row.Heading("", 64f, TextAlign.Right).Along(TextAlign.Right, 310f, 28f)
        );
    }
}
