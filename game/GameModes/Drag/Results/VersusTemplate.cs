/*
 * Builds the layout that VersusScreen fills, with the winner's card above the loser's and a plate
 * between them. Build assigns the fields of the UI and calls Card once for each racer, so both
 * cards have the same structure. Sample makes a screen with invented runs, through the same calls
 * as for real ones.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The path is the constant that VersusScreen passes to its own base, so the two can't drift apart.
/// </summary>
internal sealed class VersusTemplate() : ScreenTemplate<VersusScreenUI>(VersusScreen.AssetPath)
{
    private const float CardWidth = 1140f;

    public override IMenu Sample()
    {
        var screen = new VersusScreen(
            "event_semifinal",
            Assets.Load<Sprite>(Info.ByType<LevelInfo>().First().Logo),
            Nobody<VersusScreen.IListener>()
        );
        var penalised = new DragSplits(3);
        // Without a penalty, SetSplits would hide the loser's penalty row in the sample.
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
        screen.Shade(TextAlign.Right);
        ui.qualifierTitle = StandingsLayout.Header(screen).Title;
        ui.stageIcon = StandingsLayout.Logo(screen);
        // One above the other: the truck stands to the left of them, as it does in all results.
        var cards = screen.Column("Cards", 12f).At(TextAlign.TopRight, Theme.Margin, 214f, CardWidth, 0f).Fitted();
        (ui.winnerText, ui.winner) = Card(cards, "Winner", ThemeColors.Good);
        var versus = cards
            .Piece("Versus")
            .Sized(0f, 84f)
            .Shape("Plate", ThemeColors.Accent, Theme.Slant)
            .At(TextAlign.Center, 0f, 0f, 190f, 84f)
            .Rect;
        ui.vsText = versus.Heading("", 84f, TextAlign.Center, ThemeColors.TextOnAccent).Fill(top: -10f, bottom: -10f);
        (ui.loserText, ui.loser) = Card(cards, "Loser", ThemeColors.Quiet);
        ui.nextButton = screen.MainButton("Next");
        screen.Footer().SelectHint();
    }

    /// <summary>
    /// The verdict is returned beside the card because it belongs to VersusScreenUI, while the
    /// other labels are fields of DragSplitsInfoUI.
    /// </summary>
    private static (UiText Verdict, DragSplitsInfoUI Card) Card(RectPlacement column, string name, Color color)
    {
        var box = column.Box(name, 14f);
        // The component comes first, because its arrays set the number of split columns and take
        // the labels made below.
        var card = box.SceneObject.AddComponent<DragSplitsInfoUI>();
        var heading = box.Row("Heading", 30f).Sized(0f, 92f);
        // The name grows into the width that the verdict leaves, and one that is still too long
        // ends in an ellipsis.
        card.playerName = heading.Heading("", 88f).Sized(1f, 0f, grows: true);
        card.playerName.Plain = true;
        card.playerName.Overflow = TextOverflow.Ellipsis;
        var verdict = heading.Heading("", 56f, TextAlign.Right, color);
        var splits = box.Row("Splits", 24f).Sized(0f, 96f);
        // The loop has the same bound as the one in SetSplits, so each label that is filled there
        // has been made here.
        for (int i = 0; i < card.splits.Length; i++)
        {
            var split = splits.Column("Split", 0f).Sized(1f, 0f, grows: true);
            card.splitTexts[i] = split.Quiet(32f).Sized(0f, 38f);
            card.splits[i] = split.Heading("", 54f).Sized(0f, 58f);
        }
        // This row is kept as card.penalty, which SetSplits switches on and off as a whole. The
        // total is added to the box instead, so it stays visible for a run without a penalty.
        var penalty = card.penalty = box.Row("Penalty", 60f).Sized(0f, 60f);
        (card.drivingTimeText, card.drivingTime) = penalty
            .Column("Driving", 0f)
            .Sized(1f, 0f, grows: true)
            .Fact(size: 38f);
        (card.penaltyTimeText, card.penaltyTime) = penalty
            .Column("Added", 0f)
            .Sized(1f, 0f, grows: true)
            .Fact(size: 38f, color: ThemeColors.Bad);
        (card.totalTimeText, card.totalTime) = box.Fact(size: 60f);
        return (verdict, card);
    }
}
