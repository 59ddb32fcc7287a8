using System;
using System.Globalization;
using JUXFramework;

namespace FOZ;

public class DragStandingsScreen(LevelInfo levelInfo, EventLeaderboard.IListener listener) : EventLeaderboard(levelInfo, listener)
{
    /// <param name="disableAfterRank">From this row on all but the player's are faded.</param>
    public void SetScores(DragBracketResult[] scores, int playerIndex, int disableAfterRank)
    {
        bool hasRaced = playerIndex >= 0 && scores[playerIndex].Splits is not null;
        Set(UI.title, !hasRaced ? "event_standings" : playerIndex < disableAfterRank ? "event_qualified" : "event_not_qualified");
        Set(UI.note, "event_quickest_go_on", disableAfterRank);
        var rows = SetRows(scores, playerIndex < 0 ? null : scores[playerIndex].Competitor, "none", "general_time", i => (null, TimeOf(scores[i].Splits)));
        for (int i = disableAfterRank; i < rows.Count; i++) rows[i].SetDisabled(i != playerIndex);
    }

    private static LanguageKey TimeOf(DragSplits? splits) =>
        splits is null ? new LanguageKey(null, "-")
        : splits.DidNotFinish ? new LanguageKey("event_did_not_finish")
        : new LanguageKey("format_monospace", TimeSpan.FromSeconds(splits.TotalTime).ToString(@"m\:ss\.fff", CultureInfo.InvariantCulture));
}
