/*
 * Chooses the game module that suits the career's current event and books what comes back from it.
 * When the event reports its data, OnData adds the cash to the career, submits the results and, if
 * these complete the career, has CompleteCareer enter it in the profile. OnCompletedEvent saves
 * the career and opens the standings, and OnEnd leads from there to the final screen or the
 * garage. The final screen shows values that only CompleteCareer sets, so the results must have
 * been submitted before it opens.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Runs the next event of a career, gives the points for it and shows the standings; after the last event also the
/// award. The career's record carries everything from one event to the next, by way of the garage.
/// </summary>
public class GameModeCareer : GameModeEvent<EventInfo.ILevelEvent>
{
    /// <summary>
    /// Ranks count from 0, so the podium is ranks 0, 1 and 2.
    /// </summary>
    private const int PodiumPlaces = 3;

    private readonly CareerData careerData;

    /// <summary>The player is the last of them.</summary>
    private readonly CompetitorData[] competitors;
    /// <summary>
    /// CompleteCareer sets this and previousBestRank for the final screen; until then they hold
    /// their defaults.
    /// </summary>
    private bool willUnlockNextCareer;
    private int previousBestRank;
    private WearResults truckWear;

    /// <summary>
    /// Without a seed the field comes from the career's own; Restart hands over the seed in use.
    /// </summary>
    public GameModeCareer(CareerData careerData, bool skipIntro, int? fieldSeed = null)
        : base(careerData.GetCurrentEvent(), careerData.GetDifficulty(), skipIntro, fieldSeed ?? careerData.FieldSeed)
    {
        this.careerData = careerData;
        competitors = careerData.GetCompetitors(player);
    }

    private int SubscriberFactor => profile.IsSubbed ? 2 : 1;

    /// <summary>
    /// The first branch has to come before the second, which would otherwise catch the standings of
    /// a completed career too and skip the final screen.
    /// </summary>
    public override void OnEnd(IPhase sender, IData data)
    {
        if (sender is CareerRankingScreen && careerData.IsComplete)
        {
            // CompleteCareer has left the career's prize in here, and it is cleared before the
            // final screen opens.
            CashToComeIntoSight = 0;
            phase = GetFinalScreenPhase();
        }
        else if (sender is CareerRankingScreen)
            ExitEvent(GarageLoadMode.Career, truckWear);
        else if (sender is Phases.Career.FinalScreen)
            ExitEvent(GarageLoadMode.Repairs, truckWear); // there is no career to go on with
        else
            base.OnEnd(sender, data);
    }

    // Saved together with the prize of the event: a player who leaves at its results must not find it unfinished, and
    // be paid for it twice.
    public override void OnData(IPhase sender, IData data)
    {
        base.OnData(sender, data);
        if (data is not Event.EventData result)
            return;
        // The factor covers the place reward and the sponsor's alike: 1000 and 200 add 2400 for a
        // subscriber, 1200 for others.
        careerData.TotalEarnedCash +=
            (RewardFor((EventInfo)eventInfo, result.PlayerRank).Value + result.SponsorReward) * SubscriberFactor;
        // Kept until OnEnd, which hands it to the garage.
        truckWear = result.TruckWear;
        // Must come before IsComplete is read, since the results of the last event are what
        // completes the career.
        careerData.Submit(result.Results!);
        profile.HighScores.CountForCareer((EventInfo)eventInfo);
        if (careerData.IsComplete)
            CompleteCareer();
    }

    protected override TipInfo? GetTipInfo() =>
        TipInfo.GetRandomTip(
            eventInfo switch
            {
                FreestyleEventInfo => TipCriteria.Career | TipCriteria.Freestyle,
                DragEventBaseInfo => TipCriteria.Career | TipCriteria.Drag,
                MudBoggingEventInfo => TipCriteria.Career | TipCriteria.MudBogging,
                _ => TipCriteria.Career,
            }
        );

    protected override Task LoadGameModule(IProgressEvent progress) => StartModule(GetModule(eventInfo), progress);

    /// <summary>
    /// The same seed and the same career record go into the new game mode, and the intro is
    /// skipped.
    /// </summary>
    protected override void Restart() => GameModeMachine.Load(new GameModeCareer(careerData, true, FieldSeed));

    protected override void OnCompletedEvent(Event.EventData data)
    {
        database.Save(careerData);
        OpenRankingScreen();
    }

    /// <summary>
    /// An event without rewards yields a reward of 0 instead of null, so callers can read Value
    /// without a check.
    /// </summary>
    private static IReward RewardFor(EventInfo info, int rank) =>
        info.HasRewards ? info.GetRewards().ForPlace(rank) : new EventReward(0);

    private GameModuleEvent GetModule(EventInfo.ILevelEvent info)
    {
        // Leaves out the last entry, the player, who is passed to the module separately: of eight
        // competitors the first seven are the rivals.
        CompetitorData[] rivals = competitors[..^1];
        return info switch
        {
            FreestyleEventInfo arena => new GameModuleFreestyle(
                arena,
                level,
                skipIntro,
                player,
                rivals,
                difficulty,
                FieldChance,
                crowdController,
                this,
                this
            ),
            DragEventInfo race => new GameModuleDrag(
                race,
                level,
                skipIntro,
                player,
                rivals,
                difficulty,
                FieldChance,
                crowdController,
                this,
                this
            ),
            MudBoggingEventInfo bog => new GameModuleMudBogging(
                bog,
                level,
                skipIntro,
                player,
                rivals,
                difficulty,
                FieldChance,
                crowdController,
                this,
                this
            ),
            QuarterMileEventInfo strip => new GameModuleQuarterMile(
                strip,
                level,
                skipIntro,
                player,
                rivals,
                difficulty,
                FieldChance,
                crowdController,
                this,
                this
            ),
            _ => throw new NotSupportedException(
                "Tried to run a gamemode that had not been defined yet. Have you forgotten to add this game mode to the career modules?"
            ),
        };
    }

    private void CompleteCareer()
    {
        CareerInfo career = careerData.Info;
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        int rank = careerData.GetRanking(player);
        bool isOnPodium = rank < PodiumPlaces;
        // Read before the new rank is submitted below; afterwards this career's own result could
        // count as the earlier best.
        previousBestRank = profile.HighScores.GetBestRank(career);
        // True only for a first podium finish below the highest level. Rank 1 after a best of 4
        // unlocks; rank 1 after a best of 2 does not, as that was a podium already.
        willUnlockNextCareer =
            isOnPodium && previousBestRank >= PodiumPlaces && career.Level < careers.Max(other => other.Level);
        // The check keeps the index within the careers: with five of them it stops at 4.
        if (isOnPodium && profile.LastCareerIndex + 1 < careers.Length)
            profile.LastCareerIndex++;

        IReward prize = career.IsChampionship ? RewardFor(career, rank) : new EventReward(0);
        prize.ApplyReward(profile);
        CashToComeIntoSight = prize.Value * SubscriberFactor;
        profile.HighScores.Submit(career, careerData.GetScore(player), rank, won: rank == 0);
        // The maximum keeps a career of a lower level from reducing the level already reached.
        profile.CareerLevel = Math.Max(profile.CareerLevel, career.Level);
        Analytics.RaiseCareerCompletion(profile, player, CashToComeIntoSight, willUnlockNextCareer);
        // The profile lets go of the career, but careerData still holds it for the standings and
        // the final screen.
        profile.CurrentCareer = null;
    }

    private void OpenRankingScreen() =>
        phase = new CareerRankingScreen(
            careerData.GetSortedScores(competitors),
            player,
            careerData.CurrentEventIndex,
            careerData.Info.Events.Length,
            level.GateCameraPos,
            Assets.Load<Sprite>(eventInfo.GetLevelInfo().Logo),
            Global,
            this
        );

    private Phases.Career.FinalScreen GetFinalScreenPhase() =>
        new(
            careerData.GetRanking(player),
            previousBestRank,
            willUnlockNextCareer,
            careerData.Info,
            level.GateCameraPos,
            this,
            Global,
            this
        );
}
