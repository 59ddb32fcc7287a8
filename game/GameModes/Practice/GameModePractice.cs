/*
 * Sets up free driving as an event without difficulty. The mode hands itself to GameModulePractice
 * as both cash display and phase owner.
 */
using System.Threading.Tasks;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>Free driving at a venue, which leaves no mark on the player's truck.</summary>
public class GameModePractice(PracticeEventInfo eventInfo, bool skipIntro = false)
    : GameModeEvent<PracticeEventInfo>(eventInfo, DifficultyCalculator.NoDifficulty, skipIntro)
{
    protected override bool DamagePersists => false;

    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.Freestyle);

    protected override Task LoadGameModule(IProgressEvent progress) =>
        StartModule(
            new GameModulePractice(eventInfo, level, skipIntro, player, difficulty, crowdController, this, this),
            progress
        );

    /// <summary>
    /// Starts a new mode for the same event, this time without the intro.
    /// </summary>
    protected override void Restart() => GameModeMachine.Load(new GameModePractice(eventInfo, skipIntro: true));

    /// <summary>
    /// Dents don't persist, but the wear of the run is still passed on to ExitEvent.
    /// </summary>
    protected override void OnCompletedEvent(Event.EventData data) => ExitEvent(GarageLoadMode.None, data.TruckWear);
}
