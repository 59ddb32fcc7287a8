/*
 * Closes the generic drag tournament over DragEventInfo and passes its arguments to the base
 * unchanged, so rounds, lanes and opponents follow GameModuleDragBase without overrides.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class GameModuleDrag(
    DragEventInfo eventInfo,
    Level level,
    bool skipIntro,
    CompetitorData player,
    CompetitorData[] competitors,
    DifficultyCalculator difficulty,
    SeededRandom chance,
    CrowdController crowdController,
    ICashDisplay cashListener,
    IPhaseOwner owner
)
    : GameModuleDragBase<DragEventInfo>(
        eventInfo,
        level,
        skipIntro,
        player,
        competitors,
        difficulty,
        chance,
        crowdController,
        cashListener,
        owner
    );
