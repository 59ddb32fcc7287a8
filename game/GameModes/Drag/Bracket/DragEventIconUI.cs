/*
 * Fades the plate and its texts to new colours over a short time. EnablePlayer notes where the
 * colours start and end, and OnFrame moves them there until faded reaches 1.
 */
using EngineLayer;

namespace FOZ;

/// <summary>A name plate in the tree of a knockout. It is faint until somebody has reached it.</summary>
public class DragEventIconUI : Component
{
    public const float Faint = 0.45f;

    private const float FadeTime = 0.75f; // seconds

    public Graphic background = null!;
    public UiText competitorName = null!,
        time = null!;

    private Color plateFrom,
        plateTo,
        nameFrom,
        nameTo;
    /// <summary>
    /// Starts at 1, the end of a fade, so OnFrame leaves the colours alone until EnablePlayer is
    /// called.
    /// </summary>
    private float faded = 1f;

    public string CompetitorName
    {
        get => competitorName.Text;
        set => competitorName.Text = value;
    }

    /// <param name="highlighted">Whether the plate is the player's own.</param>
    public void EnablePlayer(bool enabled, bool highlighted)
    {
        float alpha = enabled ? 1f : Faint;
        // Starting from the present colour avoids a jump when a fade is interrupted by another.
        plateFrom = background.Color;
        plateTo = (highlighted ? ThemeColors.Cash : ThemeColors.PanelSolid).WithAlpha(alpha);
        nameFrom = competitorName.Color;
        nameTo = (highlighted ? ThemeColors.TextOnAccent : ThemeColors.Text).WithAlpha(alpha);
        faded = 0f;
    }

    protected override void OnFrame()
    {
        if (faded >= 1f)
            return;
        faded = Numbers.Clamp01(faded + Clock.Delta / FadeTime);
        // Quick at first and slow at the end: halfway through the time, 0.5 gives a share of 0.75.
        float share = 1f - (1f - faded) * (1f - faded);
        background.Color = Color.Lerp(plateFrom, plateTo, share);
        competitorName.Color = time.Color = Color.Lerp(nameFrom, nameTo, share);
    }
}
