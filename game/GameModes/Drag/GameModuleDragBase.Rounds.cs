/*
 * Drives the tournament as a chain of phases: a phase that ends calls OnEnd, which picks the next
 * one by the sender's type, its data and the current round. A race goes through Record, which
 * enters it in knockoutTournament and shows the standings or the result; GoOn then leads to the
 * next knockout race or to the closing photos and end results. Once the player is out or has won,
 * BookTournament makes up the rounds that are left and fills finalOrder, which the end screen
 * reads.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// The order of the phases.
public abstract partial class GameModuleDragBase<T>
{
    private readonly List<RenderTexture?> earlierPhotos = []; // of the races before the last one
    private DragBracketResult[] finalOrder = []; // once the tournament is recorded
    private bool lostInitialQualifier; // scraped in as the last of the eight

    /// <summary>
    /// BookTournament plays on until Finished, so this stays true from the player's last race
    /// through to GoOn.
    /// </summary>
    private bool IsOver => knockoutTournament.PlayerKnockedOut || knockoutTournament.Finished;

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (HandledByBaseEvent(sender, data))
            return;
        switch (sender)
        {
            // Before the qualifier the standings lead to the fly-by; after it the same screen must
            // reach the GoOn case below, so this case has to stay above that one.
            case DragStandings when knockoutTournament.RoundType == DragRoundType.Qualifier:
                phase = StartFlyBy([playerTruck, opponentTruck], [playerInfo.Spawn, opponentInfo.Spawn]);
                break;
            case FlyByCompetitors:
                phase = CreateDragPhase();
                break;
            case Drag run when data is Drag.DragResults results:
                Record(run, results);
                break;
            case Drag when data is Drag.TournamentWon:
                WinTournament();
                break;
            case DragStandings or DragResults:
                GoOn();
                break;
            case EndPhotoScreen:
                DropEarlierPhotos();
                DropUploadedPhotos(data);
                ShowEndResults();
                break;
            case DragKnockout:
                AsyncErrorHandling.WrapErrors(OnKnockoutPhaseEnd());
                break;
            case DragEndResults:
                TryShowUnlockScreen(endResultData!.PlayerRank);
                break;
        }
    }

    private DragStandings ShowStandings(DragBracketResult[] table, float delay) =>
        new(table, player, level.GateCameraPos, LevelInfo, Global, delay, KNOCKOUT_COMPETITOR_COUNT, this);

    private void Record(Drag run, Drag.DragResults results)
    {
        // Read before CompleteRound, which moves the tournament on.
        var round = knockoutTournament.RoundType;
        if (!results.player.Splits!.DidNotFinish)
            Scoring.ReportScore(results.player); // else it has no time
        // Added before CompleteRound, because that may book the tournament, and ReportScore then
        // needs this race's times and respawns.
        dragCompletion.AddRound(results, round);
        respawnCount = run.respawnCount;
        AccruedWear = run.TruckWear;
        capturedScreenshots = results.photos;
        PresentTruck();

        if (round == DragRoundType.Qualifier)
        {
            (preStandingsScores[^2], preStandingsScores[^1]) = (results.opponent, results.player);
            DragBracketResult[] table = [.. preStandingsScores.OrderBy(result => result.Score)];
            // IndexOf counts from 0: with eight places and seven quicker rivals, the player is at
            // 7, the last index that qualifies. On equal scores OrderBy keeps the array's order,
            // which puts the player after the rivals.
            lostInitialQualifier = Array.IndexOf(table, results.player) == KNOCKOUT_COMPETITOR_COUNT - 1;
            CompleteRound(table);
            phase = ShowStandings(table, 0.5f);
        }
        else
        {
            CompleteRound(SimulateRound(results));
            bool isWon = KnockoutTournament.IsWonByPlayer(results.player, results.opponent);
            var (winner, loser) = isWon ? (results.player, results.opponent) : (results.opponent, results.player);
            phase = new DragResults(round, winner, loser, LevelInfo, level.GateCameraPos, Global, this);
        }
    }

    private void CompleteRound(DragBracketResult[] table)
    {
        knockoutTournament.CompleteRound(table);
        // After the player's last race the photos stay in capturedScreenshots, apart from the
        // earlier ones. Otherwise they move to earlierPhotos, and the null keeps them from being
        // listed twice.
        if (IsOver)
            BookTournament();
        else
        {
            earlierPhotos.AddRange(capturedScreenshots ?? []);
            capturedScreenshots = null;
        }
    }

    private void GoOn()
    {
        if (!IsOver)
        {
            // Runs up to its first wait at once, so the new opponent and lanes are set before the
            // screen is made; the rest goes on behind it until OnKnockoutPhaseEnd awaits the task.
            respawnTruckTask = RespawnTrucks();
            phase = new DragKnockout(knockoutTournament, player, LevelInfo, level.GateCameraPos, Global, this);
            return;
        }
        EngineLog.Note("Knocked Out!");
        RenderTexture?[] photos = [.. capturedScreenshots ?? [], .. earlierPhotos];
        if (photos.Any(photo => photo.Exists()))
            phase = new EndPhotoScreen(photos, level.GateCameraPos, Global, this);
        else
            ShowEndResults();
    }

    // The gallery only takes the photos of the last race. With all of them, a single tournament would push out most
    // others.
    private void DropEarlierPhotos()
    {
        earlierPhotos.ForEach(EngineObject.Destroy);
        // Emptied because OnDestroy calls this again.
        earlierPhotos.Clear();
    }

    private void WinTournament()
    {
        var won = new DragBracketResult(player, new DragSplits([1f, 1f, 1f]), eventInfo.GetLeaderboardInfo());
        // Gives the player the same winning result in each open round, while the others' times are
        // made up; the filter keeps the player from being entered twice.
        while (!knockoutTournament.Finished)
            knockoutTournament.CompleteRound([
                won,
                .. Simulate([.. knockoutTournament.GetCurrentCompetitors().Where(other => !other.Equals(player))]),
            ]);
        BookTournament();
        PresentTruck();
        ShowEndResults();
    }

    // Records the tournament as soon as the player's last race is over.
    private void BookTournament()
    {
        // A player who is knocked out still needs a final place, so the later rounds are made up
        // without a race; after a won final the loop does not run.
        while (!knockoutTournament.Finished)
            knockoutTournament.CompleteRound(SimulateRound(null));
        finalOrder = knockoutTournament.TallyEndOfRoundScores();
        int place = finalOrder.IndexOf(player);
        var statistics = profile.Statistics;
        statistics.AddDragCompleted(place == 0);
        Global.Achievements.CheckDragMaster(statistics.DragsWon, statistics.DragWinPercentage);
        if (place == 0 && lostInitialQualifier)
            Global.Achievements.UnlockTheUnderdog();
        ReportScore(eventInfo, finalOrder, player, null, respawnCount, dragCompletion, dragCompletion.QuickestRun);
    }

    private DragBracketResult[] SimulateRound(Drag.DragResults? results) =>
        EventScoring.GetKnockoutResults(
            eventInfo,
            results,
            knockoutTournament,
            difficultyScoringModifier.TimeModifier,
            chance
        );

    private void ShowEndResults() =>
        phase = new DragEndResults(
            finalOrder,
            eventInfo.GetRewards(),
            finalOrder.IndexOf(player),
            sponsorRewards,
            level.GateCameraPos,
            LevelInfo,
            cashListener,
            Global,
            this
        );
}
