using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The qualifying times: those to beat before the run, and who is through after it.</summary>
public class DragStandings : Standings<DragStandingsScreen>
{
    /// <param name="cutoff">How many go on to the knockout.</param>
    public DragStandings(
        DragBracketResult[] scores,
        CompetitorData player,
        Placement cameraStart,
        LevelInfo levelInfo,
        IGlobalSettings settings,
        float timeDelay,
        int cutoff,
        IPhaseOwner owner
    )
        : base(settings, cameraStart, owner)
    {
        int playerIndex = Array.FindIndex(scores, score => score.Competitor.Equals(player));
        eventLeaderboard = new DragStandingsScreen(levelInfo, this);
        eventLeaderboard.SetScores(scores, playerIndex, cutoff);
        DisplayDelay(timeDelay, playerIndex);
    }
}
