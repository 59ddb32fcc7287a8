/*
 * Runs GameModuleDrag with the competitors and difficulty that the base class holds. The optional
 * seed decides the field, which lets a restart ask for the one it had.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>A tournament on an obstacle course.</summary>
public class GameModeDrag(
    DragEventInfo eventInfo,
    DifficultyCalculator difficulty,
    bool skipIntro,
    int? fieldSeed = null
) : GameModeDragBase<DragEventInfo>(eventInfo, difficulty, skipIntro, fieldSeed)
{
    protected override Task LoadGameModule(IProgressEvent progress) =>
        StartModule(
            new GameModuleDrag(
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
    /// Passes on the seed in use, not the optional parameter, which may be null.
    /// </summary>
    protected override void Restart() => GameModeMachine.Load(new GameModeDrag(eventInfo, difficulty, true, FieldSeed));
}
