using JUXFramework;

namespace FOZ;

public class GameModuleQuarterMile(QuarterMileEventInfo eventInfo, Level level, bool skipIntro, CompetitorData player, CompetitorData[] competitors,
    DifficultyCalculator difficulty, CrowdController crowdController, ICashDisplay cashListener, IPhaseOwner owner)
    : GameModuleDragBase<QuarterMileEventInfo>(eventInfo, level, skipIntro, player, competitors, difficulty, crowdController, cashListener, owner);
