using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One row of an event's table.</summary>
public class EventLeaderboardScoreUI : UI
{
    public UiText place = null!,
        playerName = null!,
        score1 = null!,
        score2 = null!;
    public Graphic mark = null!;

    /// <summary>Marks the player's own row.</summary>
    public void SetHighlighted(bool highlighted)
    {
        Tint(highlighted ? ThemeColors.Cash : ThemeColors.Text);
        mark.Enabled = highlighted;
    }

    /// <summary>Fades the row of a competitor who is out.</summary>
    public void SetDisabled(bool disabled) => Tint(disabled ? place.Color.WithAlpha(0.4f) : place.Color);

    private void Tint(Color color) => place.Color = playerName.Color = score1.Color = score2.Color = color;
}
