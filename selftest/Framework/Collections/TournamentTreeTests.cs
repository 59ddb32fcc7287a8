/*
 * Plays the first round of an eight-player tournament and checks who moves on.
 */
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture]
public sealed class TournamentTreeTests
{
    [Test("Simulates a small tournament, to check that the flow is correct", 10f)]
    private void RunTournament()
    {
        var tree = new TournamentTree<string, int>(["Ada", "Bo", "Cy", "Di", "Ed", "Flo", "Gus", "Hal"]);
        tree.SetWinner(0, "Ada", 11);
        tree.SetResult(1, TournamentWinner.PlayerB, 11);
        tree.SetWinner(2, "Flo", 11);
        tree.SetWinner(3, "Gus", 11);
        // Winners advance in game order, and player B of game 1 is Di. Eight players need 4 + 2 +
        // 1 = 7 games; the second round is unplayed, so its winner is null.
        tree.GetCompetitorsInRound(1).Should().Equal("Ada", "Di", "Flo", "Gus");
        (tree.GetTotalGames(), tree.GetBracketData(0, 3), tree.GetWinner(1, 0)).Should().Be((7, 11, null));
    }
}
