/*
 * Prepares the truck and the ruts, then leads from the fly-by to the Practice phase and closes the
 * event after it. Each phase reports its end to OnEnd, which starts the next step.
 */
using System.Threading.Tasks;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>A fly-by and the run, in a copy of the player's truck that takes the dents.</summary>
public class GameModulePractice(
    PracticeEventInfo eventInfo,
    Level level,
    bool skipIntro,
    CompetitorData player,
    DifficultyCalculator difficulty,
    CrowdController crowdController,
    ICashDisplay cashListener,
    IPhaseOwner owner
) : GameModuleEvent(eventInfo, level, skipIntro, difficulty, crowdController, cashListener, owner)
{
    public override async Task Start(IProgressEvent progress)
    {
        var copy = player.Truck.Duplicate(shallow: true);
        // The copy is shallow, so it gets damage data of its own; otherwise it could share the
        // object of the player's truck.
        copy.Damage = new TruckDamageData();
        await CreatePlayerTruck(copy, progress);
        await GenerateRuts(progress.RegisterEvent("Mud Rut Generation", ProgressWeight.Large), player.Truck);
        phase = StartFlyBy();
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        // Endings that the base event deals with must not start a phase here as well.
        if (HandledByBaseEvent(sender, data))
            return;
        if (sender is FlyByCompetitors)
            phase = new Practice(playerTruck, player, (PracticeEventInfo)info, RunContext, this);
        else if (sender is Practice run)
        {
            AccruedWear = run.TruckWear;
            // Must come before the two calls below, which read endResultData.
            CloseEvent(data as Practice.PracticeCompleted, null, 0, run.respawnCount);
            Analytics.RaiseEventCompleted(endResultData!, info, profile);
            End(endResultData!);
        }
    }

    /// <summary>
    /// The venue must contain a FreestyleLevelSpawn, as the ! checks nothing.
    /// </summary>
    protected override LevelSpawn[] GetSpawns() => [Entity.First<FreestyleLevelSpawn>()!];
}
