/*
 * Shows the same screen as MudBoggingLeaderboard through PointsStandings, which takes a delay but
 * no rewards or cash display. The lambda makes the screen.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public class MudBoggingStandings(
    EventScores<MudBoggingScore> scores,
    CompetitorData player,
    Placement cameraHolder,
    LevelInfo levelInfo,
    IGlobalSettings settings,
    float delay,
    IPhaseOwner owner
)
    : PointsStandings<MudBoggingLeaderboardScreen, MudBoggingScore>(
        static (level, phase) => new(level, phase),
        scores,
        player,
        cameraHolder,
        levelInfo,
        settings,
        delay,
        owner
    );
