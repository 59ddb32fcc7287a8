using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The two lines that lead from a bracket to the next round. The winner's is lit.</summary>
public class KnockoutLines : Component
{
    public Color activeColour = ThemeColors.Accent,
        inactiveColour = ThemeColors.Edge;
    public KnockoutLine playerA = null!,
        playerB = null!;

    public void SetWinner(TournamentWinner winner)
    {
        EnableLine(playerA, winner == TournamentWinner.PlayerA);
        EnableLine(playerB, winner == TournamentWinner.PlayerB);
    }

    public void EnableLine(KnockoutLine line, bool enabled)
    {
        line.output.Color = line.connector.Color = line.input.Color = enabled ? activeColour : inactiveColour;
        if (enabled)
            line.Placement.SiblingIndex = 1; // above the other, with which it shares its last stretch
    }
}
