/*
 * Fills the table of qualifying times, before and after the player's run. The player's splits
 * decide which, since they are null until there is a run. Scores must come in order of rank,
 * because the row number alone decides who is through.
 */
using System;
using JUXFramework;

namespace FOZ;

public class DragStandingsScreen(LevelInfo levelInfo, EventLeaderboard.IListener listener)
    : EventLeaderboard(levelInfo, listener)
{
    /// <param name="disableAfterRank">From this row on all but the player's are faded.</param>
    public void SetScores(DragBracketResult[] scores, int playerIndex, int disableAfterRank)
    {
        // A negative index means that the player is not in the list, which then counts as not
        // having raced.
        bool hasRaced = playerIndex >= 0 && scores[playerIndex].Splits is not null;
        // Ranks count from 0: with a cutoff of 4, index 3 is through and index 4 is not.
        Set(
            UI.title,
            !hasRaced ? "event_standings"
                : playerIndex < disableAfterRank ? "event_qualified"
                : "event_not_qualified"
        );
        Set(UI.note, "event_quickest_go_on", disableAfterRank);
        // The penalty column gets its caption only if at least one finisher has a penalty to show.
        string penalties = Array.Exists(scores, score => PenaltyOf(score.Splits) is not null)
            ? "event_mudbogging_penalty_time"
            : "none";
        var rows = SetRows(
            scores,
            playerIndex < 0 ? null : scores[playerIndex].Competitor,
            penalties,
            "general_time",
            i => (PenaltyOf(scores[i].Splits), TimeOf(scores[i].Splits))
        );
        // Rows before the cutoff are left alone, and with fewer rows than the cutoff the loop does
        // nothing.
        for (int i = disableAfterRank; i < rows.Count; i++)
            rows[i].SetDisabled(i != playerIndex);
    }

    // The penalty is already part of the time beside it.
    private static LanguageKey? PenaltyOf(DragSplits? splits) =>
        splits is { DidNotFinish: false, TotalPenalty: > 0f }
            ? new LanguageKey("format_monospace", "+" + splits.TotalPenalty.ToFormattedTime())
            : null;

    /// <summary>
    /// A dash stands for no run yet, which differs from a run without a finish.
    /// </summary>
    private static LanguageKey TimeOf(DragSplits? splits) =>
        splits is null ? new LanguageKey(null, "-")
        : splits.DidNotFinish ? new LanguageKey("event_did_not_finish")
        : new LanguageKey("format_monospace", splits.TotalTime.ToFormattedTime());
}
