/*
 * Lays out the screen that breaks down a mud bogging result, with the venue on the left and a card
 * of figures on the right. Build assigns each field of MudBoggingBreakdownUI, and its local Row
 * makes one captioned figure on the card. Sample fills a menu with made-up figures, so that the
 * layout can be seen without a run.
 */
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

internal sealed class MudBoggingBreakdownTemplate()
    : ScreenTemplate<MudBoggingBreakdownUI>(MudBoggingBreakdownMenu.AssetPath)
{
    /// <summary>
    /// The border comes off before the 16:9 ratio is applied and is added again after it: (880 -
    /// 16) * 9 / 16 + 16 = 502 high, around a picture of 864 by 486.
    /// </summary>
    private const float SideWidth = 880f,
        Border = 8f;

    public override IMenu Sample()
    {
        var menu = new MudBoggingBreakdownMenu(
            Nobody<MudBoggingBreakdownMenu.IListener>(),
            Info.ByType<LevelInfo>().First(),
            Context.Current.Get<IAudio>()
        );
        menu.SetActive(true);
        menu.ShowResults(17, 2, 1.7f, 714, 71.42f, 1.6f);
        menu.ShowAllStats(true);
        return menu;
    }

    protected override void Build(RectPlacement screen, MudBoggingBreakdownUI ui)
    {
        screen.ComesAfterDriving();
        screen.Shade();
        ui.titleText = screen.Header().Title;
        // Without its frame, the photo would be lost in front of the same venue.
        ui.levelBackdrop = screen
            .Panel("Venue")
            .At(TextAlign.TopLeft, Theme.Margin, 340f, SideWidth, (SideWidth - 2f * Border) * 9f / 16f + 2f * Border)
            .Image("Picture")
            .Fill(Border, Border, Border, Border);
        // Centred on the photo, as 160 + 560 + 160 = 880, and overlapping its lower edge, which
        // lies at 340 + 502 = 842.
        ui.levelLogo = screen.Image("Logo").At(TextAlign.TopLeft, Theme.Margin + 160f, 740f, 560f, 280f);

        var card = screen.Box("Figures", 26f).At(TextAlign.TopRight, Theme.Margin, 340f, 1140f, 0f).Fitted();
        ui.gatesPassed = Row("gates_passed", 64f, ThemeColors.Text);
        ui.polesSmashed = Row("gates_destroyed", 64f, ThemeColors.Text);
        ui.timeTaken = Row("time_taken", 64f, ThemeColors.Text);
        ui.penaltyTime = Row("penalty_time", 64f, ThemeColors.Bad);
        ui.timeBonus = Row("time_bonus", 64f, ThemeColors.Good);
        card.Rule();
        ui.totalScore = Row("total_score", 96f, ThemeColors.Cash);
        ui.skipButton = screen.MainButton("Skip");
        ui.nextButton = screen.MainButton("Next");
        screen.Footer().SelectHint();

        UiText Row(string name, float size, Color color)
        {
            var value = card.Fact("event_mudbogging_" + name, size, color).Value;
            // The group sits on the parent of the value, so that it takes in the caption too.
            value.Placement.Parent!.SceneObject.AddComponent<UiGroup>();
            return value;
        }
    }
}
