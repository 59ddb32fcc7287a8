/*
 * Passes the final order on to the shared leaderboard, which gets the player as a competitor and
 * not as an index.
 */
using System.Collections;

namespace FOZ;

public class DragEndResultsScreen(LevelInfo levelInfo, EventLeaderboard.IListener listener)
    : EventLeaderboard(levelInfo, listener)
{
    /// <returns>The count-up of the player's prize, not yet started.</returns>
    public IEnumerator SetScores(
        DragBracketResult[] scores,
        int playerIndex,
        IReward[] rewards,
        IReward[]? careerReward
    ) => SetResults(scores, scores[playerIndex].Competitor, null, rewards, careerReward);
}
