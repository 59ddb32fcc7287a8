/*
 * Makes the screen with itself as the listener, fills it and starts the delayed fade-in, while
 * Standings handles Next and the clean-up.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The points to beat, before the run.</summary>
public abstract class PointsStandings<TScreen, TScore> : Standings<TScreen>
    where TScreen : PointsLeaderboardScreen<TScore>
    where TScore : PointsScore
{
    protected PointsStandings(
        Func<LevelInfo, EventLeaderboard.IListener, TScreen> makeScreen,
        EventScores<TScore> scores,
        CompetitorData player,
        Placement cameraHolder,
        LevelInfo levelInfo,
        IGlobalSettings settings,
        float delay,
        IPhaseOwner owner
    )
        : base(settings, cameraHolder, owner)
    {
        eventLeaderboard = makeScreen(levelInfo, this);
        eventLeaderboard.SetScores(scores, player);
        // Opens the table towards its end: with 16 scores the index is 15, and TopRow gives 11.
        DisplayDelay(delay, scores.Count - 1);
    }
}
