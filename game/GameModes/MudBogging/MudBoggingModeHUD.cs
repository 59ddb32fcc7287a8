using JUXFramework;

namespace FOZ;

/// <summary>The display of a mud run. Its clock counts up, and its panel is red for bad news.</summary>
public class MudBoggingModeHUD() : ScoreRankedEventHUD<MudBoggingModeHUDUI>(AssetPath)
{
    public const string AssetPath = "UI/InGame/MudBoggingHUD";

    private const float PanicTime = 10f; // seconds

    private float penaltyTotal,
        shownBonus;

    /// <summary>Seconds after which the run ends by itself. The clock warns of it shortly before.</summary>
    public float TimeLimit { get; set; } = 300f;

    public override void SetTrick(int score, string key, LanguageKey statusText, int multiplier, bool forcePunch)
    {
        Tint(UI.defaultColors);
        base.SetTrick(score, key, statusText, multiplier, forcePunch);
    }

    public void SetFailedTrick(int score, string key, LanguageKey statusText, int multiplier, bool forcePunch)
    {
        Tint(UI.penaltyColors);
        base.SetTrick(score, key, statusText, multiplier, forcePunch);
    }

    public void SetPenaltyTime(string key, float penaltyTime) => SetPenaltyTime(key, penaltyTime, alreadyPaid: 0f);

    /// <param name="alreadyPaid">Earlier penalties for the same trip off the track. The message includes them.</param>
    public void SetPenaltyTime(string key, float penaltyTime, float alreadyPaid)
    {
        var message = new LanguageKey(key, (alreadyPaid + penaltyTime).ToFormattedSeconds(decimals: 2));
        SetFailedTrick(0, key, message, 1, false);
        UI.penaltySplash.SetActive(true);
        UI.penaltyTime.ShowPenalties(penaltyTotal += penaltyTime);
    }

    /// <summary>What the points would be multiplied by if the run ended now.</summary>
    public void SetTimeBonus(float bonus)
    {
        if (bonus == shownBonus)
            return;
        shownBonus = bonus;
        Set(UI.scoreToBeat, "event_mudbogging_bonus_now", bonus.ToString("0.0"));
    }

    protected override bool IsTimePanic(float time) => time > TimeLimit - PanicTime;

    private void Tint(MudBoggingModeHUDUI.TrickColorSwatch swatch) =>
        (UI.statusSplash.Color, UI.tricks.Color) = (swatch.backgroundColor, swatch.textColor);
}
