/*
 * Turns rounds and brackets into the plates and lines of DragQualifierMenuUI. DragKnockout calls
 * it round by round, and the button's click goes back through the listener.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The tree of a knockout of eight. Round 0 is the quarter-final.</summary>
public class DragQualifierMenu : GameMenu<DragQualifierMenuUI>
{
    public const string AssetPath = "UI/DragQualifierMenu";

    public DragQualifierMenu(Sprite? logo, WaitForSecondsRealtimeDragQualifierListener listener)
        : base(AssetPath)
    {
        UI.stageIcon.Sprite = logo;
        // Without a logo the image is switched off.
        UI.stageIcon.Enabled = logo != null;
        UI.nextButton.Clicked += listener.Next;
        Set(UI.title, "event_knockout");
        SetText(UI.nextButton, "menu_next");
    }

    public void OfferNext(bool isOffered) => UI.nextButton.SceneObject.SetActive(isOffered);

    /// <param name="playerIndex">Which of the two is the player; -1 for neither.</param>
    public void SetCompetitors(int round, int bracket, string playerA, string playerB, int playerIndex)
    {
        // Only rounds 0 to 2 have plates; any other round is ignored.
        if (PlatesOf(round) is not { } plates)
            return;
        for (int slot = 0; slot < 2; slot++)
        {
            // The plates of a bracket lie side by side in the array: bracket 3 uses plates 6 and
            // 7.
            plates[2 * bracket + slot].CompetitorName = slot == 0 ? playerA : playerB;
            // Starts the plate's fade to full strength. An index of -1 matches neither slot, so
            // neither plate is highlighted.
            plates[2 * bracket + slot].EnablePlayer(true, slot == playerIndex);
        }
    }

    /// <summary>Shows the times with which the two have reached the round.</summary>
    public void SetTimes(int round, int bracket, string playerA, string playerB)
    {
        if (PlatesOf(round) is not { } plates)
            return;
        (plates[2 * bracket].time.Text, plates[2 * bracket + 1].time.Text) = (playerA, playerB);
    }

    /// <summary>
    /// The final leads to no further round and has no lines, so for round 2 the call does nothing.
    /// </summary>
    public void SetWinners(int round, int bracket, TournamentWinner winner) =>
        (
            round switch
            {
                0 => UI.quaterFinalLines,
                1 => UI.semiFinalLines,
                _ => null,
            }
        )?[bracket].SetWinner(winner);

    private DragEventIconUI[]? PlatesOf(int round) =>
        round switch
        {
            0 => UI.quaterFinal,
            1 => UI.semiFinal,
            2 => UI.final,
            _ => null,
        };
}
