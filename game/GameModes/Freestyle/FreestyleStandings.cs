using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public class FreestyleStandings(
    EventScores<FreestyleScore> scores,
    CompetitorData player,
    Placement cameraHolder,
    LevelInfo levelInfo,
    IGlobalSettings settings,
    float delay,
    IPhaseOwner owner
)
    : PointsStandings<FreestyleLeaderboardScreen, FreestyleScore>(
        static (level, phase) => new(level, phase),
        scores,
        player,
        cameraHolder,
        levelInfo,
        settings,
        delay,
        owner
    );
