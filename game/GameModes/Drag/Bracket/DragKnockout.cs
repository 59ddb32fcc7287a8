/*
 * Fills the tree from the tournament and waits for the player to go on. The constructor enters the
 * rounds already played at once, and a coroutine adds the coming one after DELAY and then offers
 * the button, whose click ends the phase through Next.
 */
using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// The tree of the knockout, before each of its rounds. The coming round's pairs appear after a moment.
/// </summary>
public class DragKnockout : GameGlobalsPhase, WaitForSecondsRealtimeDragQualifierListener
{
    public const float DELAY = 1.3f; // seconds

    private readonly DragQualifierMenu dragQualifierMenu;
    private readonly KnockoutTournament tournament;
    private readonly CompetitorData player;
    private readonly CameraDirector cameras;

    public DragKnockout(
        KnockoutTournament tournament,
        CompetitorData player,
        LevelInfo levelInfo,
        Placement cameraPosition,
        IGlobalSettings settings,
        IPhaseOwner owner
    )
        : base(owner)
    {
        this.tournament = tournament;
        this.player = player;
        cameras = new CameraDirector(settings.QualitySettings, new CameraStatic("DragKnockout", cameraPosition, 60f));
        dragQualifierMenu = new DragQualifierMenu(Assets.Load<Sprite>(levelInfo.Logo), this);
        dragQualifierMenu.OfferNext(false); // the player must see the next opponent first
        dragQualifierMenu.SetActive(true);
        // Stops short of the coming round: before round 2, rounds 0 and 1 are entered here and
        // round 2 by the coroutine. Before round 0 nothing is entered.
        for (int round = 0; round < tournament.Round; round++)
            SetCompetitors(round);
        StartCoroutine(RevealComingRound());
    }

    public void Next() => End();

    public override void OnShow() => dragQualifierMenu.SetActive(true);

    public override void OnHide() => dragQualifierMenu.SetActive(false);

    public override void OnDestroy()
    {
        dragQualifierMenu.Destroy();
        cameras.Destroy();
    }

    private IEnumerator RevealComingRound()
    {
        yield return Wait.Seconds(DELAY);
        SetCompetitors(tournament.Round);
        dragQualifierMenu.OfferNext(true);
    }

    /// <summary>
    /// Enters the names and times of a round and marks the winners of the one before it. The result
    /// of the round just played is thus revealed together with the pairs that follow from it.
    /// </summary>
    private void SetCompetitors(int round)
    {
        for (int bracket = 0; bracket < tournament.GetBracketsInRound(round); bracket++)
        {
            var pair = tournament.GetCompetitorsInBracket(round, bracket);
            // IndexOf gives 0 or 1 for the player's place in the pair and -1 if the player is not
            // in it, which is what the menu expects.
            dragQualifierMenu.SetCompetitors(round, bracket, pair[0].Name, pair[1].Name, Array.IndexOf(pair, player));
            string[] times = Array.ConvertAll(pair, competitor =>
                tournament.GetResultBefore(round, competitor).GetFormattedScore()
            );
            dragQualifierMenu.SetTimes(round, bracket, times[0], times[1]);
        }
        // The first round has no earlier one whose winners could be marked.
        if (round == 0)
            return;
        for (int before = round - 1, bracket = 0; bracket < tournament.GetBracketsInRound(before); bracket++)
        {
            // Compares the winner with the first of the pair only; if they differ, the second has
            // won.
            bool firstWon = tournament
                .GetCompetitorsInBracket(before, bracket)[0]
                .Equals(tournament.GetWinner(before, bracket));
            dragQualifierMenu.SetWinners(
                before,
                bracket,
                firstWon ? TournamentWinner.PlayerA : TournamentWinner.PlayerB
            );
        }
    }
}
