using JUXFramework;

namespace FOZ;

/// <summary>The display of a freestyle run, with the meter for bonus time below its clock.</summary>
public class FreestyleModeHUD : ScoreRankedEventHUD<FreestyleModeHUDUI>
{
    public const string AssetPath = "UI/InGame/FreestyleHUD";

    private const float LossShownFor = 4f; // seconds

    /// <param name="trickThreshold">The share of the meter from which on there is bonus time.</param>
    public FreestyleModeHUD(float trickThreshold)
        : base(AssetPath)
    {
        Set(UI.bonusText, "event_bonus_hold", BonusMeter.BONUSTIME_AMOUNT);
        ExplainMeter();
        UI.PlaceOnMeter(UI.bonusThresholdMarker, trickThreshold);
        Tint(false);
    }

    /// <summary>Makes the meter glide to a new share.</summary>
    public void SetBonusProgress(float percentage) => UI.GlideTo(percentage);

    public void SetBonusTime(bool bonusTime)
    {
        animatorInterceptor.SetBool(ANIMATOR_PROP_BONUS, bonusTime);
        Tint(bonusTime);
        if (bonusTime)
        {
            UI.Flash();
            return;
        }
        Set(UI.bonusHint, "event_bonus_lost", BonusMeter.BONUSTIME_AMOUNT);
        UI.bonusHint.Color = ThemeColors.Bad;
        UI.RunWithDelay(LossShownFor, ExplainMeter);
    }

    /// <summary>Takes away what stands below the meter, for the time after the run.</summary>
    public void HideHints()
    {
        UI.bonusText.Placement.Parent!.SceneObject.SetActive(false);
        UI.bonusHint.Placement.Parent!.SceneObject.SetActive(false);
    }

    private void ExplainMeter()
    {
        Set(UI.bonusHint, "event_bonus_fill", BonusMeter.BONUSTIME_AMOUNT);
        UI.bonusHint.Color = ThemeColors.Text;
    }

    private void Tint(bool isBonus)
    {
        UI.bonusText.Placement.Parent!.SceneObject.SetActive(isBonus);
        UI.bonusHint.Placement.Parent!.SceneObject.SetActive(!isBonus);
        (UI.bonusMarker.Enabled, UI.bonusMarkerActive.Enabled) = (!isBonus, isBonus);
        UI.timeText.Color = isBonus ? UI.bonusColour : ThemeColors.Quiet;
        ScoreColour = isBonus ? UI.bonusColour : UI.defaultTextColour;
        UI.timeValue.TintColor = UI.position.Color = UI.score.Color = UI.total.Color = ScoreColour;
        UI.trickBackdrop.Color = UI.bonusProgress.Color = isBonus ? UI.bonusColour : UI.defaultBackgroundColour;
    }
}
