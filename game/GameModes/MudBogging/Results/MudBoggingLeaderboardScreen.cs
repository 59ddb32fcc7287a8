/*
 * Fixes the points leaderboard to MudBoggingScore, for both results and standings.
 */
namespace FOZ;

public class MudBoggingLeaderboardScreen(LevelInfo levelInfo, EventLeaderboard.IListener listener)
    : PointsLeaderboardScreen<MudBoggingScore>(levelInfo, listener);
