using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public partial class Drag
{
    /// <summary>How one race has ended.</summary>
    public class DragResults(DragBracketResult player, DragBracketResult opponent, RenderTexture?[] photos) : PhaseData
    {
        public readonly DragBracketResult player = player, opponent = opponent;

        /// <summary>One for each split that was passed; the receiver's to free.</summary>
        public readonly RenderTexture?[] photos = photos;
    }

    /// <summary>The developer overlay leaves out this race and all that would follow it.</summary>
    public class TournamentWon : NoData;

    /// <summary>The player's races over a whole event.</summary>
    public class DragCompletion : PhaseData
    {
        /// <summary>By <see cref="DragRoundType"/>; 0 for a round that was not reached.</summary>
        public float[] playerTimes { get; set; } = new float[4];
        public float[] opponentTimes { get; set; } = new float[4];
        public float playerPenaltyTime { get; set; }

        /// <summary>Of splits that carried a penalty.</summary>
        public int numberOfPenalties { get; set; }

        /// <summary>The player's best time of all rounds; null before the first.</summary>
        public float? QuickestRun => playerTimes.Where(static seconds => seconds > 0f).Select(static seconds => (float?)seconds).Min();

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
