using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Analytics.Events;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// From the end of the run to the end of the event.
public abstract partial class GameModuleEvent
{
    private const int PaidPlaces = 12;
    private const float LeftOfTheTable = -0.22f; // metres aside for each metre ahead

    /// <summary>The photos of the run. The mode stores and frees those that are left.</summary>
    internal RenderTexture?[]? capturedScreenshots;

    /// <summary>What the sponsor pays, by place; null in an event without prizes.</summary>
    protected readonly IReward[]? sponsorRewards;
    protected Event.EventData? endResultData;

    private LevelInfo? unlockedLevel; // opened by this run

    /// <summary>
    /// What the sponsor pays, by place: the full amount to a winner, and the same share of it to the others as of the
    /// event's first prize.
    /// </summary>
    internal static IReward[]? SponsorRewardsOf(EventInfo info, int sponsorAmount)
    {
        if (!info.HasRewards)
            return null;
        float first = info.GetReward(0).Value;
        return
        [
            .. Enumerable
                .Range(0, PaidPlaces)
                .Select(place => new EventReward(
                    first == 0f ? 0 : (int)(info.GetReward(place).Value / first * sponsorAmount)
                )),
        ];
    }

    protected int GetSponsorAmount(int position) => sponsorRewards?[position].Value ?? 0;

    /// <summary>
    /// Pays the prize for a finished event, records its result, tells the mode, and saves it all at once: nothing may
    /// be lost when the game is killed in between, or left at one of the screens that follow.
    /// </summary>
    /// <param name="boardScore">The score for the leaderboard, or null when that has it already.</param>
    /// <param name="bestRun">
    /// The player's best score in the event, where it had several runs; otherwise the one in the table.
    /// </param>
    protected void ReportScore<T>(
        T eventInfo,
        IEventScore[] scores,
        CompetitorData player,
        ILeaderboardScore? boardScore,
        int respawnCount,
        PhaseData? completionData,
        float? bestRun = null
    )
        where T : EventInfo, EventInfo.IScorable
    {
        int position = scores.ToList().FindIndex(score => score.Competitor.Equals(player));
        eventInfo.GetRewards().ForPlace(position).ApplyReward(profile);
        sponsorRewards?.ForPlace(position).ApplyReward(profile);
        profile.HighScores.Submit(eventInfo, bestRun ?? scores[position].Score, position + 1, won: position == 0);
        if (boardScore is not null)
            Scoring.ReportScore(boardScore);
        UnlockNextLevel();
        Global.Achievements.CheckWellTravelled(profile);
        Global.Achievements.CheckProSnorkeler(0f, profile.HighScores.GetMudBoggingEventsCompleted());

        CloseEvent(completionData, scores, position, respawnCount);
        Data(endResultData!);
        database.SaveHighscoresAndStatistics(); // with the profile
    }

    /// <summary>Stops the clock and writes <see cref="endResultData"/>.</summary>
    protected void CloseEvent(PhaseData? completionData, IEventScore[]? scores, int position, int respawnCount)
    {
        PausePlay();
        endResultData = new Event.EventData(
            completionData,
            scores,
            position,
            AccruedWear,
            respawnCount,
            EventEndReason.Completed,
            Global.CameraMode,
            playDuration,
            GetSponsorAmount(position)
        );
    }

    /// <summary>The wear of the whole event, noted when a run ends, because its truck may be gone later.</summary>
    protected WearResults AccruedWear { get; set; }

    /// <summary>To be called when the run has ended, before what follows it is shown.</summary>
    protected void PresentTruck() => Present(playerTruck, level.GateCameraPos);

    protected bool HasPhotos => capturedScreenshots?.Any(photo => photo.Exists()) == true;

    /// <summary>Shows the photos after the prize, or what follows them if there are none.</summary>
    protected void ShowPhotos(int rank)
    {
        if (HasPhotos)
            phase = new EndPhotoScreen(capturedScreenshots!, level.GateCameraPos, Global, this);
        else
            TryShowUnlockScreen(rank);
    }

    /// <summary>Frees the photos that were shared, since they are in the gallery already.</summary>
    protected void DropUploadedPhotos(IData data)
    {
        if (data is not EndPhotoScreen.Continue { UploadedPhotos: var uploaded } || capturedScreenshots is null)
            return;
        for (int i = 0; i < capturedScreenshots.Length; i++)
        {
            if (!uploaded[i])
                continue;
            EngineObject.Destroy(capturedScreenshots[i]);
            capturedScreenshots[i] = null;
        }
    }

    protected void TryShowUnlockScreen(int rank)
    {
        if (unlockedLevel is null)
            End(endResultData!);
        else
            phase = new UnlockScreen(rank, unlockedLevel, level.GateCameraPos, Global, this);
    }

    /// <summary>
    /// Parks a truck before a camera, dirty and dented as it is, in the part of the picture that results leave free.
    /// </summary>
    /// <returns>False when there is no such place. The truck then stands wherever there is room nearby.</returns>
    internal static bool Present(VehicleTruck truck, Placement view)
    {
        Vector3 ahead = view.Forward.FlattenAndNormalize(),
            right = Vector3.Cross(Vector3.UnitY, ahead);
        VehicleController.IVehicleTarget controls = truck.Controls;
        controls.Accelerator = controls.Brake = controls.Steering = 0f;
        controls.Handbrake = 1f;
        truck.MuteAudio(false); // the pause has silenced it if the run was ended from there
        for (float distance = 11f; distance < 24f; distance += 2f)
        {
            Vector3 place = Event.FindClosestTerrainLocation(
                view.Position + (ahead + right * LeftOfTheTable) * distance
            );
            if (truck.Respawn(place, right * 0.8f - ahead) && IsSeen(truck, view))
                return true;
        }
        return false;
    }

    // Whether the whole truck is seen, and not hidden by a bank or a wall.
    private static bool IsSeen(VehicleTruck truck, Placement view)
    {
        Vector3 foot = view.InversePoint(truck.Placement.Position);
        return foot.Z > 7f
            && foot.Y > -0.47f * foot.Z
            && MathF.Abs(foot.X / foot.Z - LeftOfTheTable) < 0.2f
            && !PhysicsWorld.Linecast(
                view.Position,
                truck.Placement.Point(Vector3.UnitY * 2f),
                out _,
                FinishCamera.BlockingLayers
            );
    }

    private void UnlockNextLevel()
    {
        var next = Info.ByType<LevelInfo>().SkipWhile(venue => venue != LevelInfo).Skip(1).FirstOrDefault();
        if (next is null || !profile.HighScores.IsLevelUnlocked(next))
            return;
        bool isNews = !profile.IsLevelUnlocked(next);
        if (profile.GetLevelUnlocks(next).Contains(LevelUnlockPassData.UnlockMethod.Playing))
            return;
        profile.AddLevelUnlock(next, LevelUnlockPassData.UnlockMethod.Playing);
        if (isNews)
        {
            unlockedLevel = next;
            profile.MarkLevel(next, isNews: true); // the garage tells players who leave before the screen that does
        }
        Analytics.Raise(new LevelUp(next.Key));
    }
}
