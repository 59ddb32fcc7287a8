using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace JUXFramework;

/// <summary>
/// A knockout tournament of 2, 4, 8 ... competitors. The first round pairs neighbours; each result moves its winner
/// into the next round, and the caller may keep some data with it.
/// </summary>
public class TournamentTree<T, V>
{
    private readonly T[] competitors;
    private readonly Bracket[] brackets; // all games, the first round's first and the final last

    public TournamentTree(T[] competitors)
    {
        this.competitors = competitors;
        brackets = new Bracket[GetTotalGames()];
        for (int i = 0; i < competitors.Length / 2; i++)
            (brackets[i].playerA, brackets[i].playerB) = (competitors[2 * i], competitors[2 * i + 1]);
    }

    /// <summary>The current round, from 0. After the final it equals the number of rounds.</summary>
    public int Round { get; private set; }

    /// <summary>Decides a game of the current round. Deciding it again replaces the first result.</summary>
    public void SetResult(int bracketIndex, TournamentWinner result, V data)
    {
        ref Bracket bracket = ref brackets[IndexOf(Round, bracketIndex)];
        bracket.winner = result;
        bracket.bracketData = data;
        T? advancing = result == TournamentWinner.PlayerA ? bracket.playerA : bracket.playerB;
        int next = IndexOf(Round + 1, bracketIndex / 2);
        if (next >= brackets.Length)
            return; // that was the final
        if (bracketIndex % 2 == 0)
            brackets[next].playerA = advancing;
        else
            brackets[next].playerB = advancing;
    }

    public void SetWinner(int bracketIndex, T winner, V data)
    {
        Bracket bracket = brackets[IndexOf(Round, bracketIndex)];
        if (IsSame(bracket.playerB, winner))
            SetResult(bracketIndex, TournamentWinner.PlayerB, data);
        else if (IsSame(bracket.playerA, winner))
            SetResult(bracketIndex, TournamentWinner.PlayerA, data);
        else
            throw new Exception(
                $"TournamentTree.SetResult(): {winner} was not involved with the specified tournament bracket"
            );
    }

    /// <summary>The winner of a game, or the default value while it is undecided.</summary>
    public T? GetWinner(int round, int bracketIndex) =>
        brackets[IndexOf(round, bracketIndex)] switch
        {
            { winner: TournamentWinner.PlayerA } bracket => bracket.playerA,
            { winner: TournamentWinner.PlayerB } bracket => bracket.playerB,
            _ => default,
        };

    /// <summary>The loser of a game, or the default value while it is undecided.</summary>
    public T? GetLoser(int round, int bracketIndex) =>
        brackets[IndexOf(round, bracketIndex)] switch
        {
            { winner: TournamentWinner.PlayerA } bracket => bracket.playerB,
            { winner: TournamentWinner.PlayerB } bracket => bracket.playerA,
            _ => default,
        };

    public V? GetBracketData(int round, int bracketIndex) => brackets[IndexOf(round, bracketIndex)].bracketData;

    /// <summary>The data kept with the competitor's games, from the first round on.</summary>
    public V[] GetBracketData(T player) =>
        brackets
            .Where(bracket => bracket.Holds(player) && bracket.bracketData is not null)
            .Select(bracket => bracket.bracketData!)
            .ToArray();

    /// <summary>
    /// The competitor's opponent in the current round, or the default value if they are no longer in it.
    /// </summary>
    public T? GetCurrentOpponent(T competitor)
    {
        foreach (Bracket bracket in BracketsOf(Round))
        {
            if (IsSame(bracket.playerA, competitor))
                return bracket.playerB;
            if (IsSame(bracket.playerB, competitor))
                return bracket.playerA;
        }
        return default;
    }

    /// <summary>
    /// Moves on to the next round. Returns false, and changes nothing, while a game of this round is undecided or when
    /// no round is left.
    /// </summary>
    public bool MoveToNextRound()
    {
        if (Round >= GetTotalRounds() || !AllBracketsComplete())
            return false;
        Round++;
        return true;
    }

    public bool CompetitorInRound(T competitor, int roundIndex) =>
        BracketsOf(roundIndex).Any(bracket => bracket.Holds(competitor));

    public bool CompetitorInCurrentRound(T competitor) => CompetitorInRound(competitor, Round);

    public int GetTotalRounds() => BitOperations.Log2((uint)competitors.Length);

    public int GetTotalGames() => IndexOf(GetTotalRounds(), 0);

    public int GetBracketsInRound(int round) => (competitors.Length >> round) / 2;

    public int GetBracketsInCurrentRound() => GetBracketsInRound(Round);

    public bool AllBracketsComplete() => BracketsOf(Round).All(bracket => bracket.winner != TournamentWinner.Undecided);

    public T?[] GetCompetitorsInBracket(int round, int bracket) => brackets[IndexOf(round, bracket)].Players;

    public T?[] GetCompetitorsInBracket(int bracket) => GetCompetitorsInBracket(Round, bracket);

    public T?[] GetCompetitorsInRound(int round) => BracketsOf(round).SelectMany(bracket => bracket.Players).ToArray();

    public T?[] GetCurrentCompetitors() => GetCompetitorsInRound(Round);

    private int IndexOf(int round, int bracketIndex)
    {
        int index = bracketIndex;
        for (int earlier = 0; earlier < round; earlier++)
            index += GetBracketsInRound(earlier);
        return index;
    }

    private IEnumerable<Bracket> BracketsOf(int round) =>
        brackets.Skip(IndexOf(round, 0)).Take(GetBracketsInRound(round));

    private static bool IsSame(T? slot, T competitor) =>
        slot is not null && EqualityComparer<T>.Default.Equals(slot, competitor);

    /// <summary>One game.</summary>
    public struct Bracket
    {
        public T? playerA,
            playerB; // empty while not yet known
        public TournamentWinner winner;
        public V? bracketData;

        internal readonly T?[] Players => [playerA, playerB];

        internal readonly bool Holds(T competitor) => IsSame(playerA, competitor) || IsSame(playerB, competitor);
    }
}
