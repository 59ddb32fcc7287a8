using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// Which phase follows which.
public abstract partial class GameModuleDragBase<T>
{
    private bool lostInitialQualifier; // scraped in as the last of the eight

    private bool IsOver => knockoutTournament.PlayerKnockedOut || knockoutTournament.Finished;

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (HandledByBaseEvent(sender, data)) return;
        switch (sender)
        {
            case DragStandings when knockoutTournament.RoundType == DragRoundType.Qualifier:
                phase = StartFlyBy([playerTruck, opponentTruck], [playerInfo.Spawn, opponentInfo.Spawn]);
                break;
            case FlyByCompetitors:
                phase = CreateDragPhase();
                break;
            case Drag run when data is Drag.DragResults results:
                Record(run, results);
                break;
            case DragStandings or DragResults:
                if (!IsOver) respawnTruckTask = RespawnTrucks();
                if (IsOver && HasPhotos) phase = new EndPhotoScreen(capturedScreenshots!, level.GateCameraPos, Global, this);
                else GoOn();
                break;
            case EndPhotoScreen:
                DropUploadedPhotos(data);
                GoOn();
                break;
            case DragKnockout:
                AsyncErrorHandling.WrapErrors(OnKnockoutPhaseEnd());
                break;
            case DragEndResults:
                TryShowUnlockScreen(endResultData!.PlayerRank);
                break;
        }
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (!DebugSession.IsAllowed || IsOver || !QUI.Button("Win Drag Tournament")) return;
        var won = new DragBracketResult(player, new DragSplits([1f, 1f, 1f]), eventInfo.GetLeaderboardInfo());
        while (!knockoutTournament.Finished)
            knockoutTournament.CompleteRound([won, .. Simulate([.. knockoutTournament.GetCurrentCompetitors().Where(other => !other.Equals(player))])]);
        ShowEndResults();
    }

    /// <summary>A tie goes to the player.</summary>
    internal static (DragBracketResult Winner, DragBracketResult Loser) DeterminePostDragResults(DragBracketResult player, DragBracketResult opponent) =>
        player.Score <= opponent.Score ? (player, opponent) : (opponent, player);

    private DragStandings ShowStandings(DragBracketResult[] table, float delay) =>
        new(table, player, level.GateCameraPos, LevelInfo, Global, delay, KNOCKOUT_COMPETITOR_COUNT, this);

    private void Record(Drag run, Drag.DragResults results)
    {
        var round = knockoutTournament.RoundType;
        if (!results.player.Splits!.DidNotFinish) Scoring.ReportScore(results.player); // else it has no time
        dragCompletion.AddRound(results, round);
        respawnCount = run.respawnCount;
        AccruedWear = run.TruckWear;
        capturedScreenshots = results.photos;
        PresentTruck();

        DragBracketResult[] table;
        if (round == DragRoundType.Qualifier)
        {
            (preStandingsScores[^2], preStandingsScores[^1]) = (results.opponent, results.player);
            table = [.. preStandingsScores.OrderBy(result => result.Score)];
            lostInitialQualifier = Array.IndexOf(table, results.player) == KNOCKOUT_COMPETITOR_COUNT - 1;
            phase = ShowStandings(table, 0.5f);
        }
        else
        {
            table = EventScoring.GetKnockoutResults(eventInfo, results, knockoutTournament, difficultyScoringModifier.TimeModifier);
            var (winner, loser) = DeterminePostDragResults(results.player, results.opponent);
            phase = new DragResults(round, winner, loser, LevelInfo, level.GateCameraPos, Global, this);
        }
        knockoutTournament.CompleteRound(table);
    }

    // Only the photos of the last race are kept for the gallery.
    private void GoOn()
    {
        if (IsOver)
        {
            EngineLog.Log("Knocked Out!");
            SimulateTournament();
            ShowEndResults();
            return;
        }
        Array.ForEach(capturedScreenshots ?? [], EngineObject.Destroy);
        capturedScreenshots = null;
        phase = new DragKnockout(knockoutTournament, player, LevelInfo, level.GateCameraPos, Global, this);
    }

    private void SimulateTournament()
    {
        while (!knockoutTournament.Finished) knockoutTournament.CompleteRound(Simulate(knockoutTournament.GetCurrentCompetitors()));
    }

    private void ShowEndResults()
    {
        var table = knockoutTournament.TallyEndOfRoundScores();
        int place = Array.FindIndex(table, result => result.Competitor.Equals(player));
        var statistics = profile.Statistics;
        statistics.AddDragCompleted(place == 0); // before the report, which saves them
        Global.Achievements.CheckDragMaster(statistics.DragsWon, statistics.DragWinPercentage);
        if (place == 0 && lostInitialQualifier) Global.Achievements.UnlockTheUnderdog();
        ReportScore(eventInfo, table, player, null, respawnCount, dragCompletion);
        phase = new DragEndResults(table, eventInfo.GetRewards(), place, sponsorRewards, level.GateCameraPos, LevelInfo, cashListener, Global, this);
    }
}
