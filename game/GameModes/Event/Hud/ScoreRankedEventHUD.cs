using JUXFramework;

namespace FOZ;

/// <summary>The display of a run against others: it adds the player's total and place.</summary>
public abstract class ScoreRankedEventHUD<T> : ScoreEventHUD<T>
    where T : ScoreRankedEventHUDUI
{
    protected ScoreRankedEventHUD(string assetPath)
        : base(assetPath)
    {
        LiveText.SetNumber(UI.total, 0);
        Set(UI.posText, "event_position_short");
    }

    public void SetPosition(int position, int totalCompetitors)
    {
        animatorInterceptor.SetTrigger(ANIMATOR_PROP_POSITION_PUNCH);
        LiveText.SetPlace(UI.position, position, totalCompetitors);
    }

    /// <summary>Makes the total run up to a new number.</summary>
    public void SetTotal(int total) => UI.CountTo(total);

    /// <param name="score">The score of the competitor ahead, or null in the lead.</param>
    public void SetScoreToBeat(int? score) =>
        Set(UI.scoreToBeat, score is { } ahead ? new LanguageKey("event_score_to_beat", ahead) : "event_in_the_lead");
}
