using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The scores to beat, before the run.</summary>
public class MudBoggingStandings : Standings<MudBoggingLeaderboardScreen>
{
    public MudBoggingStandings(EventScores<MudBoggingScore> scores, CompetitorData player, Placement cameraHolder, LevelInfo levelInfo,
        IGlobalSettings settings, float delay, IPhaseOwner owner) : base(settings, cameraHolder, owner)
    {
        eventLeaderboard = new MudBoggingLeaderboardScreen(levelInfo, this);
        eventLeaderboard.SetScores(scores, player);
        DisplayDelay(delay, scores.Count - 1);
    }
}
