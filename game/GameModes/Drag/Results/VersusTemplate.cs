using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class VersusTemplate() : ScreenTemplate<VersusScreenUI>(VersusScreen.AssetPath)
{
    private const float CardWidth = 860f, FromMiddle = 640f, CardTop = 290f;

    public override IMenu Sample()
    {
        var screen = new VersusScreen("event_semifinal", Assets.Load<Sprite>(Info.ByType<LevelInfo>().First().Logo), Nobody<VersusScreen.IListener>());
        var penalised = new DragSplits(3);
        penalised.AddPenalty(2.5f);
        penalised.RegisterCheckpoint(2, 24.31f);
        screen.SetWinnerInfo("You", new DragSplits([7.412f, 6.108f, 8.93f]));
        screen.SetLoserInfo("Bobbie Jo Hutchinson", penalised);
        screen.MarkPlayer(true);
        return screen;
    }

    protected override void Build(RectPlacement screen, VersusScreenUI ui)
    {
        screen.ComesAfterDriving();
        screen.Shade();
        ui.qualifierTitle = screen.Header().Title;
        ui.stageIcon = screen.Image("Logo").At(TextAlign.Top, 0f, 340f, 360f, 180f);
        (ui.winnerText, ui.winner) = Card(screen, "Winner", -FromMiddle, ThemeColors.Good);
        (ui.loserText, ui.loser) = Card(screen, "Loser", FromMiddle, ThemeColors.Quiet);
        var versus = screen.Shape("Versus", ThemeColors.Accent, Theme.Slant).At(TextAlign.Top, 0f, 600f, 240f, 170f).Rect;
        ui.vsText = versus.Heading("", 150f, TextAlign.Center, ThemeColors.TextOnAccent).Fill(top: -10f, bottom: -10f);
        ui.nextButton = screen.MainButton("Next");
        screen.Footer().SelectHint();
    }

    private static (UiText Verdict, DragSplitsInfoUI Card) Card(RectPlacement screen, string name, float x, Color color)
    {
        var box = screen.Box(name, 22f).At(TextAlign.Top, x, CardTop, CardWidth, 0f).Fitted();
        var card = box.SceneObject.AddComponent<DragSplitsInfoUI>();
        var verdict = box.Heading("", 64f, TextAlign.Left, color).Sized(0f, 70f);
        card.playerName = box.Heading("", 96f).Sized(0f, 110f);
        (card.playerName.Plain, card.playerName.Overflow) = (true, TextOverflow.Ellipsis);
        box.Rule();
        for (int i = 0; i < card.splits.Length; i++) (card.splitTexts[i], card.splits[i]) = box.Fact(size: 50f);
        box.Rule();
        (card.drivingTimeText, card.drivingTime) = box.Fact(size: 46f);
        (card.penaltyTimeText, card.penaltyTime) = box.Fact(size: 46f, color: ThemeColors.Bad);
        (card.totalTimeText, card.totalTime) = box.Fact(size: 76f);
        return (verdict, card);
    }
}
