/*
 * Describes radiator content, rated by its power like an intercooler.
 */
namespace FOZ;

public class RadiatorInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("radiator");
}
