/*
 * Describes turbocharger content, rated by its power and listed among engine categories.
 */
namespace FOZ;

public class TurbochargerInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("turbocharger");
}
