/*
 * Adds debug buttons to the race, shown only if DebugSession allows them, that end the race or the
 * tournament at once or freeze the opponent. The race buttons go through EndWith, which sets three
 * splits for each lane and then calls End, so the result takes the usual path.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

public partial class Drag
{
    private float winTime;

    public override void OnQUI()
    {
        base.OnQUI();
        if (!DebugSession.IsAllowed)
            return;
        if (QUI.Button("Win Round"))
            EndWith(1f, 2f, 2f);
        if (QUI.Button("Lose Round"))
            EndWith(2f, 1f, 1f);
        if (QUI.Button($"Set Finish Time ({winTime}s)"))
            winTime += 5f;
        if (QUI.Button("Win With Time"))
            EndWith(winTime / 3f, winTime, winTime);
        // At a winTime of 30 the player gets 10 in each split and the opponent 7.5.
        if (QUI.Button("Lose With Time"))
            EndWith(winTime / 3f, winTime * 0.25f, winTime * 0.25f);
        if (QUI.Button("Win With Photo Finish"))
            EndWith(1f, 1f, 1.09f);
        if (eventModule is not null && QUI.Button("Win Drag Tournament"))
            End(new TournamentWon());
        if (QUI.Button("Freeze Opponent Truck"))
            opponentLane.Truck.rigidbody.Frozen = FrozenAxes.All;
        if (QUI.Button("Unfreeze Opponent Truck"))
            opponentLane.Truck.rigidbody.Frozen = FrozenAxes.None;
    }

    /// <summary>Ends the race with made-up splits.</summary>
    internal void EndWith(float playerSplit, float opponentSplit, float opponentLastSplit)
    {
        playerLane.SetSplits(playerSplit, playerSplit, playerSplit);
        opponentLane.SetSplits(opponentSplit, opponentSplit, opponentLastSplit);
        End();
    }
}
