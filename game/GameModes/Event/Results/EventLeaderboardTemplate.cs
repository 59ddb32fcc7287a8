using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class EventLeaderboardTemplate() : ScreenTemplate<EventLeaderboardUI>(EventLeaderboard.AssetPath)
{
    private const float TableWidth = 1140f, RowHeight = 72f, RowGap = 6f, SideWidth = 640f;

    public override IMenu Sample()
    {
        var info = Info.ByType<FreestyleEventInfo>().First();
        CompetitorData[] field = [.. new Competitors(DifficultyCalculator.NoDifficulty, 7).Next(GameModeFreestyle.COMPETITOR_COUNT)];
        var scores = EventScoring.GenerateFreestyleScores(field, info, 1f);
        var screen = new FreestyleLeaderboardScreen(info.GetLevelInfo(), Nobody<EventLeaderboard.IListener>());
        screen.SetScores(scores, scores[2].Competitor, info.GetRewards(), info.GetRewards());
        return screen;
    }

    protected override void Build(RectPlacement screen, EventLeaderboardUI ui)
    {
        screen.Shade();
        (ui.title, ui.note) = screen.Header();
        ui.standingsLogo = screen.Image("Logo").At(TextAlign.TopLeft, Theme.Margin, 300f, SideWidth, SideWidth / 2f);
        Rewards(screen, ui);

        var table = screen.Piece("Table").At(TextAlign.TopRight, Theme.Margin, 214f, TableWidth, 1010f);
        var captions = table.Shape("Captions", ThemeColors.PanelSolid, Theme.Slant).Along(TextAlign.Top, 56f).Rect;
        (ui.place, ui.name, ui.leftColumnTitle, ui.rightColumnTitle) = Cells(captions, align => captions.Quiet(32f, align));
        ui.scroll = table.Rows(spacing: RowGap).Fill(right: -44f, top: 56f).PassedBy();
        ui.listArea = ui.scroll.content;
        ui.scoreTemplate = Row(ui.listArea);

        ui.next = screen.MainButton("Next");
        screen.Footer().SelectHint();
    }

    private static EventLeaderboardScoreUI Row(RectPlacement list)
    {
        var plate = list.Shape("Row", ThemeColors.Panel, Theme.Slant).Sized(0f, RowHeight).Rect;
        var row = plate.SceneObject.AddComponent<EventLeaderboardScoreUI>();
        var mark = plate.Shape("Mark", ThemeColors.Cash, Theme.Slant);
        (mark.Border, row.mark) = (4f, mark);
        (row.place, row.playerName, row.score1, row.score2) = Cells(plate, align => plate.Heading("", 54f, align));
        (row.playerName.Plain, row.playerName.Overflow) = (true, TextOverflow.Ellipsis);
        row.place.Capitals = false;
        return row.Hidden();
    }

    private static (UiText Place, UiText Name, UiText Left, UiText Right) Cells(RectPlacement row, System.Func<TextAlign, UiText> text) =>
    (
        text(TextAlign.Left).Along(TextAlign.Left, 120f, 36f), text(TextAlign.Left).Fill(left: 166f, right: 550f),
        text(TextAlign.Right).Along(TextAlign.Right, 250f, 290f), text(TextAlign.Right).Along(TextAlign.Right, 250f, 36f)
    );

    private static void Rewards(RectPlacement screen, EventLeaderboardUI ui)
    {
        var side = ui.rewardTitleAreaHolder = screen.Column("Rewards", 28f).At(TextAlign.TopLeft, Theme.Margin, 300f, SideWidth, 0f).Fitted().Hidden();
        ui.rewardLogo = side.Image("Logo").Sized(0f, SideWidth / 2f);
        (ui.playerRewardHolder, ui.playerRewardTitle, ui.subPlayerRewardTitle, ui.playerRewardValue) = Reward(side, 150f);
        (ui.careerRewardHolder, ui.careerRewardTitle, ui.subCareerRewardTitle, ui.careerRewardValue) = Reward(side, 100f);
    }

    private static (RectPlacement Holder, UiText Title, UiText Subscriber, UiText Value) Reward(RectPlacement side, float size)
    {
        var box = side.Box("Reward", 0f, leans: true);
        var title = box.Quiet(40f).Sized(0f, 56f);
        var value = box.Price(size);
        var subscriber = box.Piece("Subscriber").Sized(0f, 48f).Hidden().Label("", 36f, TextAlign.Left, ThemeColors.Good);
        return (box, title, subscriber, value);
    }
}
