/*
 * Names a game's result; zero, a new bracket's default, means undecided.
 */
namespace JUXFramework;

public enum TournamentWinner
{
    Undecided = 0,
    PlayerA = 1,
    PlayerB = 2,
}
