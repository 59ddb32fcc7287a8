/*
 * Builds the one screen that serves as an event's table both before and after the run.
 * StandingsLayout gives the measures and columns, and this class adds the rewards at the left, the
 * confetti and the button. EventLeaderboard later writes the texts, copies the row and decides
 * which of the hidden pieces to show.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using static FOZ.StandingsLayout;

namespace FOZ;

internal sealed class EventLeaderboardTemplate() : ScreenTemplate<EventLeaderboardUI>(EventLeaderboard.AssetPath)
{
    public override IMenu Sample()
    {
        var info = Info.ByType<FreestyleEventInfo>().First();
        CompetitorData[] field =
        [
            .. new Competitors(DifficultyCalculator.NoDifficulty, 7).Next(GameModeFreestyle.COMPETITOR_COUNT),
        ];
        // The competitor at index 2 stands in for the player, so the sample marks a row other than
        // the first.
        var scores = EventScoring.GenerateFreestyleScores(field, info, 1f);
        var screen = new FreestyleLeaderboardScreen(info.GetLevelInfo(), Nobody<EventLeaderboard.IListener>());
        screen.SetScores(scores, scores[2].Competitor, info.GetRewards(), info.GetRewards());
        return screen;
    }

    protected override void Build(RectPlacement screen, EventLeaderboardUI ui)
    {
        screen.ComesAfterDriving();
        screen.Shade();
        (ui.title, ui.note) = Header(screen);
        ui.standingsLogo = Logo(screen);
        Rewards(screen, ui);

        (RectPlacement captions, ui.scroll) = Table(screen);
        (ui.place, ui.name, ui.rightColumnTitle) = Captions(captions);
        ui.listArea = ui.scroll.content;

        // One row serves as the pattern for the whole table: AddScore copies it into listArea and
        // activates the copy. It is hidden so that the pattern itself does not show up as an empty
        // row.
        var (plate, mark) = Row(ui.listArea);
        var row = plate.SceneObject.AddComponent<EventLeaderboardScoreUI>();
        (row.place, row.playerName, row.score2) = Cells(plate);
        (ui.leftColumnTitle, row.score1) = InnerColumn(captions, plate);
        row.mark = mark;
        ui.scoreTemplate = row.Hidden();

        ui.confettiCannons = ConfettiCannon.Pair(screen);
        ui.next = screen.MainButton("Next");
        screen.Footer().SelectHint();
    }

    /// <summary>
    /// Starts hidden at the same corner and width as the standings logo. SetRewardData swaps the
    /// two after the run, which is why this column has a logo of its own.
    /// </summary>
    private static void Rewards(RectPlacement screen, EventLeaderboardUI ui)
    {
        var side = ui.rewardTitleAreaHolder = screen
            .Column("Rewards", 28f)
            .At(TextAlign.TopLeft, Theme.Margin, SideTop, SideWidth, 0f)
            .Fitted()
            .Hidden();
        ui.rewardLogo = side.Image("Logo").Sized(0f, SideWidth / 2f);
        (ui.playerRewardHolder, ui.playerRewardTitle, ui.subPlayerRewardTitle, ui.playerRewardValue) = Reward(
            side,
            150f
        );
        (ui.careerRewardHolder, ui.careerRewardTitle, ui.subCareerRewardTitle, ui.careerRewardValue) = Reward(
            side,
            100f
        );
    }

    private static (RectPlacement Holder, UiText Title, UiText Subscriber, UiText Value) Reward(
        RectPlacement side,
        float size
    )
    {
        var box = side.Box("Reward", 0f, leans: true);
        var title = box.Quiet(40f).Sized(0f, 56f);
        var value = box.Price(size);
        // The hidden piece is the label's parent, and EventLeaderboard activates that parent for
        // subscribers. Putting another level between them would leave the label unseen.
        var subscriber = box.Piece("Subscriber")
            .Sized(0f, 48f)
            .Hidden()
            .Label("", 36f, TextAlign.Left, ThemeColors.Good);
        return (box, title, subscriber, value);
    }
}
