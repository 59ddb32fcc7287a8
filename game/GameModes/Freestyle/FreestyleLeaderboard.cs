/*
 * Shows the results of a freestyle event by passing its arguments to the shared points results,
 * together with a factory that makes the freestyle leaderboard screen from a level and a listener.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public class FreestyleLeaderboard(
    EventScores<FreestyleScore> scores,
    CompetitorData player,
    IReward[] rewards,
    IReward[]? careerRewards,
    Placement cameraHolder,
    LevelInfo levelInfo,
    ICashDisplay cashListener,
    IGlobalSettings settings,
    IPhaseOwner owner
)
    : PointsResults<FreestyleLeaderboardScreen, FreestyleScore>(
        static (level, phase) => new(level, phase),
        scores,
        player,
        rewards,
        careerRewards,
        cameraHolder,
        levelInfo,
        cashListener,
        settings,
        owner
    );
