/*
 * Holds the records with which a run reports its outcome when it ends. EventData carries the
 * values, and Retry, MainMenu and LoadBackup only fix the end reason and a sponsor reward of 0.
 * Leave gathers the values and has the chosen record built through a delegate, then passes it to
 * End.
 */
using JUXFramework;

namespace FOZ.Phases;

public abstract partial class Event
{
    /// <summary>How an event has ended. The three derived classes are the ways to leave early.</summary>
    public class EventData(
        PhaseData? completionData,
        IEventScore[]? results,
        int playerRank,
        WearResults truckWear,
        int respawnCount,
        EventEndReason endReason,
        VehicleCameraMode finalCamPos,
        float eventTime,
        int sponsorAmount
    ) : PhaseData
    {
        /// <summary>The scores, the best first; null after practice.</summary>
        public IEventScore[]? Results { get; set; } = results;

        /// <summary>Seconds of play, without pauses.</summary>
        public float EventTime { get; set; } = eventTime;
        /// <summary>
        /// Quit stands for both MainMenu and LoadBackup, so telling those two apart takes the
        /// record's type.
        /// </summary>
        public EventEndReason EndReason { get; set; } = endReason;

        /// <summary>0 for the winner.</summary>
        public int PlayerRank { get; set; } = playerRank;
        /// <summary>
        /// Both ways of respawning raise the count before they move the truck, so a return to the
        /// start counts too.
        /// </summary>
        public int RespawnCount { get; set; } = respawnCount;
        public WearResults TruckWear { get; set; } = truckWear;

        /// <summary>Details that only this kind of run has.</summary>
        public PhaseData? CompletionData { get; set; } = completionData;
        public VehicleCameraMode FinalCamPosition { get; set; } = finalCamPos;
        /// <summary>
        /// Stays 0 when the player leaves early, whatever the results say.
        /// </summary>
        public int SponsorReward { get; set; } = sponsorAmount;
    }

    /// <summary>
    /// The parameters follow the order of the ExitRecord delegate, with the time before the wear.
    /// EventData takes the wear first and the time near the end, so the base call reorders them.
    /// </summary>
    public class Retry(
        PhaseData? completionData,
        IEventScore[]? results,
        int playerRank,
        float eventTime,
        WearResults truckWear,
        int respawnCount,
        VehicleCameraMode cameraMode
    )
        : EventData(
            completionData,
            results,
            playerRank,
            truckWear,
            respawnCount,
            EventEndReason.Retry,
            cameraMode,
            eventTime,
            0
        );

    public class MainMenu(
        PhaseData? completionData,
        IEventScore[]? results,
        int playerRank,
        float eventTime,
        WearResults truckWear,
        int respawnCount,
        VehicleCameraMode cameraMode
    )
        : EventData(
            completionData,
            results,
            playerRank,
            truckWear,
            respawnCount,
            EventEndReason.Quit,
            cameraMode,
            eventTime,
            0
        );

    /// <summary>
    /// Made once the player has confirmed restoring a backup; it carries the run's values just as
    /// MainMenu does.
    /// </summary>
    public class LoadBackup(
        PhaseData? completionData,
        IEventScore[]? results,
        int playerRank,
        float eventTime,
        WearResults truckWear,
        int respawnCount,
        VehicleCameraMode cameraMode
    )
        : EventData(
            completionData,
            results,
            playerRank,
            truckWear,
            respawnCount,
            EventEndReason.Quit,
            cameraMode,
            eventTime,
            0
        );
}
