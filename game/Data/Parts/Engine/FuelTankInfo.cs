/*
 * Describes fuel tank content, which has no stat to show.
 */
namespace FOZ;

public class FuelTankInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.None();

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("fueltank");
}
