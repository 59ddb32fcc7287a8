/*
 * Writes one row of the career table through set-only properties, and marks the player's row by
 * showing the focus lines and giving all three texts the cash colour.
 */
using EngineLayer;

namespace FOZ;

public sealed class CareerEventSelectScoreUI : Component
{
    public UiText place = null!,
        playerName = null!,
        score = null!;
    public Graphic focusLines = null!;

    public string Place
    {
        set => place.Text = value;
    }
    public string PlayerName
    {
        set => playerName.Text = value;
    }
    public string Score
    {
        set => score.Text = value;
    }

    public void Highlight(bool highlighted)
    {
        focusLines.SceneObject.SetActive(highlighted);
        place.Color = playerName.Color = score.Color = highlighted ? ThemeColors.Cash : ThemeColors.Text;
    }
}
