using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One row of a career's standings.</summary>
public class CareerLeaderboardScoreUI : UI
{
    public UiText place = null!,
        playerName = null!,
        points = null!;
    public Graphic mark = null!;

    /// <summary>Marks the player's own row.</summary>
    public void SetHighlighted(bool highlighted)
    {
        place.Color = playerName.Color = points.Color = highlighted ? ThemeColors.Cash : ThemeColors.Text;
        mark.Enabled = highlighted;
    }
}
