using JUXFramework;

namespace FOZ;

/// <summary>A single freestyle event.</summary>
public class GameModeFreestyle(
    FreestyleEventInfo eventInfo,
    DifficultyCalculator difficulty,
    bool skipIntro,
    int? fieldSeed = null
) : GameModePoints<FreestyleEventInfo>(eventInfo, difficulty, skipIntro, fieldSeed)
{
    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.Freestyle);

    protected override GameModuleEvent MakeModule(CompetitorData[] rivals) =>
        new GameModuleFreestyle(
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
        GameModeMachine.Load(new GameModeFreestyle(eventInfo, difficulty, true, FieldSeed));
}
