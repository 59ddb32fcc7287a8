/*
 * Draws the rivals, hands them to the module that a subclass makes, and starts it; once the event
 * is completed, the truck's wear goes along to the garage.
 */
using System.Threading.Tasks;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>A single event in which each competitor drives alone, and points decide.</summary>
public abstract class GameModePoints<T>(T eventInfo, DifficultyCalculator difficulty, bool skipIntro, int? fieldSeed)
    : GameModeEvent<T>(eventInfo, difficulty, skipIntro, fieldSeed)
    where T : EventInfo.ILevel
{
    public const int COMPETITOR_COUNT = 12;

    protected override Task LoadGameModule(IProgressEvent progress)
    {
        var field = new Competitors(difficulty, FieldSeed) { PlayerName = player.Name };
        // The player is one of the 12 competitors, so only 12 - 1 = 11 rivals are drawn.
        return StartModule(MakeModule([.. field.Next(COMPETITOR_COUNT - 1)]), progress);
    }

    protected abstract GameModuleEvent MakeModule(CompetitorData[] rivals);

    protected override void OnCompletedEvent(Event.EventData data) => ExitEvent(GarageLoadMode.Repairs, data.TruckWear);
}
