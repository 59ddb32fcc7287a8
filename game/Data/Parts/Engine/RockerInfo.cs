/*
 * Describes rocker content, rated by the power it contributes.
 */
namespace FOZ;

public class RockerInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("rocker");
}
