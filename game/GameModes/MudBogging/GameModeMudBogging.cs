using JUXFramework;

namespace FOZ;

/// <summary>A single mud-bogging event.</summary>
public class GameModeMudBogging(
    MudBoggingEventInfo eventInfo,
    DifficultyCalculator difficulty,
    bool skipIntro,
    int? fieldSeed = null
) : GameModePoints<MudBoggingEventInfo>(eventInfo, difficulty, skipIntro, fieldSeed)
{
    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.MudBogging);

    protected override GameModuleEvent MakeModule(CompetitorData[] rivals) =>
        new GameModuleMudBogging(
            eventInfo,
            level,
            skipIntro,
            player,
            rivals,
            difficulty,
            FieldChance,
            crowdController,
            this,
            this
        );

    protected override void Restart() =>
        GameModeMachine.Load(new GameModeMudBogging(eventInfo, difficulty, true, FieldSeed));
}
