using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The order after the run, and the player's prize.</summary>
public abstract class PointsResults<TScreen, TScore> : EventEndResults<TScreen>
    where TScreen : PointsLeaderboardScreen<TScore>
    where TScore : PointsScore
{
    /// <param name="rewards">The prizes, by place.</param>
    /// <param name="careerRewards">What the sponsor adds, by place.</param>
    protected PointsResults(
        Func<LevelInfo, EventLeaderboard.IListener, TScreen> makeScreen,
        EventScores<TScore> scores,
        CompetitorData player,
        IReward[] rewards,
        IReward[]? careerRewards,
        Placement cameraHolder,
        LevelInfo levelInfo,
        ICashDisplay cashListener,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(cashListener, settings, cameraHolder, owner)
    {
        eventLeaderboard = makeScreen(levelInfo, this);
        cashMainUICountup = eventLeaderboard.SetScores(scores, player, rewards, careerRewards);
        DisplayDelay(0f, scores.IndexOf(player));
    }
}
