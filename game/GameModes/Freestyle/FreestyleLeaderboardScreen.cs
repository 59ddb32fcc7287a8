/*
 * Binds the shared points leaderboard to freestyle scores, adding nothing else.
 */
namespace FOZ;

public class FreestyleLeaderboardScreen(LevelInfo levelInfo, EventLeaderboard.IListener listener)
    : PointsLeaderboardScreen<FreestyleScore>(levelInfo, listener);
