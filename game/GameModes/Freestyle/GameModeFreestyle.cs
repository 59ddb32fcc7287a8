using System.Threading.Tasks;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>A single freestyle event.</summary>
public class GameModeFreestyle(FreestyleEventInfo eventInfo, DifficultyCalculator difficulty, bool skipIntro, int? fieldSeed = null)
    : GameModeEvent<FreestyleEventInfo>(eventInfo, difficulty, skipIntro, fieldSeed)
{
    public const int COMPETITOR_COUNT = 12;

    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.Freestyle);

    protected override Task LoadGameModule(IProgressEvent progress)
    {
        CompetitorData[] competitors = [.. new Competitors(difficulty, FieldSeed) { PlayerName = player.Name }.Next(COMPETITOR_COUNT - 1)];
        return StartModule(new GameModuleFreestyle(eventInfo, level, skipIntro, player, competitors, difficulty, FieldChance, crowdController, this, this), progress);
    }

    protected override void Restart() => GameModeMachine.Load(new GameModeFreestyle(eventInfo, difficulty, true, FieldSeed));
    protected override void OnCompletedEvent(Event.EventData data) => ExitEvent(GarageLoadMode.Repairs, data.TruckWear);
}
