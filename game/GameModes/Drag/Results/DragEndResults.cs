/*
 * Sets up the final table of the tournament and keeps the prize count-up that the table returns.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The order after the tournament, and the player's prize.</summary>
public class DragEndResults : EventEndResults<DragEndResultsScreen>
{
    public DragEndResults(
        DragBracketResult[] scores,
        IReward[] rewards,
        int playerIndex,
        IReward[]? careerRewards,
        Placement cameraStart,
        LevelInfo levelInfo,
        ICashDisplay cashListener,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(cashListener, settings, cameraStart, owner)
    {
        eventLeaderboard = new DragEndResultsScreen(levelInfo, this);
        // The screen looks up the player by playerIndex, so it must be a valid index into scores;
        // -1 would throw here.
        cashMainUICountup = eventLeaderboard.SetScores(scores, playerIndex, rewards, careerRewards);
        DisplayDelay(0f, playerIndex);
    }
}
