using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// All achievements and how far the player has come, the nearest to being won first. It lies over whatever is open, and
/// closes itself.
/// </summary>
public sealed class AchievementsMenu : GameMenu<AchievementsMenuUI>
{
    public const string AssetPath = "UI/Achievements";

    public AchievementsMenu(Func<AchievementInfo, float> progressOf)
        : base(AssetPath, GameMenuOption.VisibleByDefault)
    {
        var all = Info.ByType<AchievementInfo>().OrderByDescending(progressOf).ToList();
        foreach (AchievementInfo info in all)
            AchievementsMenuTemplate.AddRow(UI.list, info, progressOf(info));
        UiLayout.LayoutNow(UI.list); // before the first row gets the focus, which scrolls to where it then stands
        Set(UI.count, "achievements_count", all.Count(info => progressOf(info) >= 1f), all.Count);
        UI.backButton.Clicked += Destroy;
    }

    public static void Open() => _ = new AchievementsMenu(Scoring.GetAchievementProgress);

    /// <summary>Says at the bottom of the screen that one was won, and lets the game go on.</summary>
    public static void Announce(AchievementInfo info) =>
        AsyncErrorHandling.WrapErrors(
            Announcements.Show(new LanguageKey("achievements_won", new LanguageKey(info.Key)))
        );
}
