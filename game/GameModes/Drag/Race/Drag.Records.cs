using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public partial class Drag
{
    /// <summary>How one race has ended.</summary>
    public class DragResults(DragBracketResult player, DragBracketResult opponent, RenderTexture?[] photos) : PhaseData
    {
        public readonly DragBracketResult player = player,
            opponent = opponent;

        /// <summary>One photo for each split that was passed. The receiver must free them.</summary>
        public readonly RenderTexture?[] photos = photos;
    }

    /// <summary>The record for when the developer overlay skips the rest of the tournament.</summary>
    public class TournamentWon : NoData;

    /// <summary>The player's races over a whole event.</summary>
    public class DragCompletion : PhaseData
    {
        /// <summary>
        /// The player's times, indexed by <see cref="DragRoundType"/>; 0 for a round that was not reached.
        /// </summary>
        public float[] playerTimes { get; set; } = new float[4];
        public float[] opponentTimes { get; set; } = new float[4];
        public float playerPenaltyTime { get; set; }

        /// <summary>The number of splits that carried a penalty.</summary>
        public int numberOfPenalties { get; set; }

        /// <summary>The player's best time of all rounds; null before the first.</summary>
        public float? QuickestRun =>
            playerTimes.Where(static seconds => seconds > 0f).Select(static seconds => (float?)seconds).Min();

        /// <summary>The name of the last round.</summary>
        public string? knockout { get; set; }

        public void AddRound(DragResults results, DragRoundType round)
        {
            knockout = round.ToString();
            (playerTimes[(int)round], opponentTimes[(int)round]) = (results.player.Score, results.opponent.Score);
            playerPenaltyTime += results.player.Splits!.TotalPenalty;
            numberOfPenalties += results.player.Splits.Penalties.Count(penalty => penalty != 0f);
        }
    }
}
