/*
 * Records which leaderboard was meant, by game mode, park and state.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class Leaderboard : Analytic
{
    public Leaderboard(string gameMode, string park, string state)
        : base("leaderboard")
    {
        Add("gameMode", gameMode);
        Add("park", park);
        Add("state", state);
    }
}
