using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class GameModuleQuarterMile(
    QuarterMileEventInfo eventInfo,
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
    : GameModuleDragBase<QuarterMileEventInfo>(
        eventInfo,
        level,
        skipIntro,
        player,
        OnMudTyres(competitors),
        difficulty,
        chance,
        crowdController,
        cashListener,
        owner
    )
{
    /// <summary>
    /// Gives each rival the tyres that float best, among those no dearer than their own. Used trucks come with any, and
    /// in mud tyres count for more than power: on tyres for hard ground, the strongest truck needs a tenth longer.
    /// </summary>
    public static CompetitorData[] OnMudTyres(CompetitorData[] rivals)
    {
        foreach (Truck truck in rivals.Select(rival => rival.Truck))
        {
            TyreData own = truck.FrontTyres!;
            TyreInfo best = Info.ByType<TyreInfo>()
                .Where(tyre => tyre.BasePrice <= own.Info.BasePrice && tyre.CompatibleWith(truck))
                .MaxBy(tyre => tyre.Displacement)!;
            if (best == own.Info)
                continue;
            truck.AddOrOverride(new TyreFrontData(best) { Wear = own.Wear }, select: true);
            truck.AddOrOverride(new TyreRearData(best) { Wear = own.Wear }, select: true);
        }
        return rivals;
    }
}
