using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The order after the run, and the player's prize.</summary>
public class FreestyleLeaderboard : EventEndResults<FreestyleLeaderboardScreen>
{
    /// <param name="rewards">By place.</param>
    /// <param name="careerRewards">What the sponsor adds, by place.</param>
    public FreestyleLeaderboard(EventScores<FreestyleScore> scores, CompetitorData player, IReward[] rewards, IReward[]? careerRewards,
        Placement cameraHolder, LevelInfo levelInfo, ICashDisplay cashListener, IGlobalSettings settings, IPhaseOwner owner)
        : base(cashListener, settings, cameraHolder, owner)
    {
        eventLeaderboard = new FreestyleLeaderboardScreen(levelInfo, this);
        cashMainUICountup = eventLeaderboard.SetScores(scores, player, rewards, careerRewards);
        DisplayDelay(0f, scores.IndexOf(player));
    }
}
