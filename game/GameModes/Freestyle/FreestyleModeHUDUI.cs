/*
 * Holds the parts of the freestyle display and moves its meter. GlideTo only records a start and a
 * target; Update then carries the fill and both position marks there over a second.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class FreestyleModeHUDUI : ScoreRankedEventHUDUI
{
    private const float GlideTime = 1f; // seconds

    public UiImage bonusProgress = null!;

    /// <summary>The hint below the meter, which makes way for the bonus itself when there is one.</summary>
    public UiText bonusHint = null!;
    public Graphic flash = null!,
        bonusMarker = null!,
        bonusMarkerActive = null!,
        bonusThresholdMarker = null!,
        trickBackdrop = null!;
    public Color bonusColour = ThemeColors.Cash,
        defaultTextColour = ThemeColors.Text,
        defaultBackgroundColour = ThemeColors.Accent;

    /// <summary>
    /// The glide runs from 0 to 1. It begins at 1, so Update leaves the meter alone until a target
    /// is set.
    /// </summary>
    private float startPercent,
        targetPercent,
        glided = 1f;

    public void GlideTo(float share)
    {
        // Repeating the same target must not restart the glide, or the meter would never arrive. A
        // new one starts from the fill now shown, so the bar does not jump.
        if (share != targetPercent)
        {
            startPercent = bonusProgress.FillAmount;
            targetPercent = share;
            glided = 0f;
        }
    }

    /// <summary>
    /// On a bar 400 wide, a share of 0.75 puts the mark at X = 300.
    /// </summary>
    public void PlaceOnMeter(Graphic mark, float share) =>
        mark.Rect.AnchoredPosition = mark.Rect.AnchoredPosition with { X = bonusProgress.Rect.Rect.Width * share };

    public void Flash()
    {
        flash.Alpha = 0.3f;
        flash.alphaTo(0.6f, 0f, Ease.CubicOut);
    }

    protected override void Update()
    {
        base.Update();
        if (glided >= 1f)
            return;
        glided += Clock.Delta / GlideTime;
        // Halfway through a glide from 0.4 to 0.6, the fill is 0.5.
        bonusProgress.FillAmount = Numbers.Lerp(startPercent, targetPercent, glided);
        PlaceOnMeter(bonusMarker, bonusProgress.FillAmount);
        PlaceOnMeter(bonusMarkerActive, bonusProgress.FillAmount);
    }
}
