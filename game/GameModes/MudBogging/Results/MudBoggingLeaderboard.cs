/*
 * Binds the general PointsResults phase to mud bogging scores and passes its arguments on
 * unchanged. Its own part is the static lambda that makes the screen, with the phase as the
 * screen's listener.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public class MudBoggingLeaderboard(
    EventScores<MudBoggingScore> scores,
    CompetitorData player,
    IReward[] rewards,
    IReward[]? careerRewards,
    Placement cameraHolder,
    LevelInfo levelInfo,
    ICashDisplay cashListener,
    IGlobalSettings settings,
    IPhaseOwner owner
)
    : PointsResults<MudBoggingLeaderboardScreen, MudBoggingScore>(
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
