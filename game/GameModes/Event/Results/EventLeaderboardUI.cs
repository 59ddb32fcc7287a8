/*
 * Holds the widgets of an event's table, assigned by EventLeaderboardTemplate and filled by
 * EventLeaderboard.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class EventLeaderboardUI : UI
{
    public UiText title = null!,
        note = null!,
        place = null!,
        name = null!,
        leftColumnTitle = null!,
        rightColumnTitle = null!;
    /// <summary>
    /// The first holds both reward boxes and is shown only with results; the career box also needs
    /// a prize above zero.
    /// </summary>
    public RectPlacement rewardTitleAreaHolder = null!,
        playerRewardHolder = null!,
        careerRewardHolder = null!;
    public UiText playerRewardTitle = null!,
        subPlayerRewardTitle = null!,
        playerRewardValue = null!;
    public UiText careerRewardTitle = null!,
        subCareerRewardTitle = null!,
        careerRewardValue = null!;
    public UiImage standingsLogo = null!,
        rewardLogo = null!;
    /// <summary>
    /// SetRows destroys it after the last row, so AddScore must not be called later.
    /// </summary>
    public EventLeaderboardScoreUI scoreTemplate = null!;
    public RectPlacement listArea = null!;
    public ScrollRectSnap scroll = null!;
    public UiButton next = null!;
    public ConfettiCannon[] confettiCannons = [];
}
