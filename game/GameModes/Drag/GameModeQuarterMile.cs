/*
 * Runs the quarter-mile tournament: the base constructor draws the rivals, then LoadGameModule
 * hands them to the module that plays the rounds, together with the player, the level and the
 * seeded chance.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>A tournament on a straight strip of mud.</summary>
public class GameModeQuarterMile(
    QuarterMileEventInfo eventInfo,
    DifficultyCalculator difficulty,
    bool skipIntro,
    int? fieldSeed = null
) : GameModeDragBase<QuarterMileEventInfo>(eventInfo, difficulty, skipIntro, fieldSeed)
{
    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.QuarterMile);

    protected override Task LoadGameModule(IProgressEvent progress) =>
        StartModule(
            new GameModuleQuarterMile(
                eventInfo,
                level,
                skipIntro,
                player,
                competitors,
                difficulty,
                FieldChance,
                crowdController,
                this,
                this
            ),
            progress
        );

    /// <summary>
    /// FieldSeed is passed on, so the retry draws its rivals from the same seed; true skips the
    /// intro.
    /// </summary>
    protected override void Restart() =>
        GameModeMachine.Load(new GameModeQuarterMile(eventInfo, difficulty, true, FieldSeed));
}
