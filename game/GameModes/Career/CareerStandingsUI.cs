/*
 * Holds the parts of the standings screen; they are null until CareerStandingsTemplate assigns
 * them, and CareerLeaderboardScreen relies on them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class CareerStandingsUI : UI
{
    public UiText title = null!,
        subtitle = null!,
        place = null!,
        name = null!,
        pointsTitle = null!;
    public UiImage logo = null!;
    public CareerLeaderboardScoreUI scoreTemplate = null!;
    public RectPlacement listArea = null!;
    public ScrollRectSnap scroll = null!;
    public UiButton next = null!;
}
