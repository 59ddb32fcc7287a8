/*
 * Plays an eight-player knockout through TournamentTree and checks how round and game counts
 * follow from the number of players. Winners are entered bracket by bracket, and MoveToNextRound
 * then pairs them for the next round. The brackets of a past round stay readable by round and
 * bracket index.
 */
using System;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TournamentTests
{
    [Fact]
    public void WinnersMeetInTheNextRound()
    {
        string[] players = Enumerable.Range(0, 8).Select(i => $"c{i}").ToArray();
        var tree = new TournamentTree<string, int[]>(players);
        tree.SetWinner(0, "c0", [11]);
        // PlayerB is the second of the pair, so bracket 1 (c2 against c3) goes to c3.
        tree.SetResult(1, TournamentWinner.PlayerB, [11]);
        tree.SetWinner(2, "c5", [11]);
        // Bracket 3 has no winner yet, so the tree stays in its round.
        Assert.False(tree.MoveToNextRound());
        Assert.Contains("c0 was not involved", Assert.Throws<Exception>(() => tree.SetWinner(3, "c0", [11])).Message);
        tree.SetWinner(3, "c7", [11]);
        // A second call replaces both winner and data: c6's history below starts with 12, and c7
        // becomes the loser.
        tree.SetWinner(3, "c6", [12]); // the judges changed their minds
        Assert.True(tree.MoveToNextRound());

        Assert.Equal("c0 c3 c5 c6", string.Join(" ", tree.GetCurrentCompetitors()));
        Assert.Equal("c5", tree.GetCurrentOpponent("c6"));
        Assert.Null(tree.GetCurrentOpponent("c7"));
        Assert.Null(tree.GetWinner(1, 0));
        Assert.Equal("c7", tree.GetLoser(0, 3));

        tree.SetWinner(0, "c3", [21]);
        tree.SetWinner(1, "c6", [22]);
        tree.MoveToNextRound();
        tree.SetWinner(0, "c6", [31]);
        // Leaving the final succeeds once and puts Round at 3, equal to the total; there is no
        // bracket left to move on from after that.
        Assert.True(tree.MoveToNextRound());
        Assert.False(tree.MoveToNextRound());
        Assert.Equal((3, 3, 0), (tree.Round, tree.GetTotalRounds(), tree.GetBracketsInCurrentRound()));
        Assert.Empty(tree.GetCurrentCompetitors());
        Assert.Equal([12, 22, 31], tree.GetBracketData("c6").Select(data => data[0]));
    }

    [Theory]
    [InlineData(2, 1, 1)]
    [InlineData(8, 3, 7)]
    [InlineData(16, 4, 15)]
    public void PlayerCountDecidesTheNumberOfRoundsAndGames(int players, int rounds, int games)
    {
        // Every game removes one player, so games are players - 1: eight players need 4 + 2 + 1 =
        // 7.
        var tree = new TournamentTree<int, int>(new int[players]);
        Assert.Equal((rounds, games), (tree.GetTotalRounds(), tree.GetTotalGames()));
    }
}
