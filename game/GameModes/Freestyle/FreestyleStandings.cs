using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The scores to beat, before the run.</summary>
public class FreestyleStandings : Standings<FreestyleLeaderboardScreen>
{
    public FreestyleStandings(EventScores<FreestyleScore> scores, CompetitorData player, Placement cameraHolder, LevelInfo levelInfo,
        IGlobalSettings settings, float delay, IPhaseOwner owner) : base(settings, cameraHolder, owner)
    {
        eventLeaderboard = new FreestyleLeaderboardScreen(levelInfo, this);
        eventLeaderboard.SetScores(scores, player);
        DisplayDelay(delay, scores.Count - 1);
    }
}
