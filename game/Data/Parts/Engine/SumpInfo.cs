/*
 * Describes sump content: cosmetic, without a stat, in an unlisted category.
 */
namespace FOZ;

public class SumpInfo : EngineInfo, ICosmetic
{
    public override PartStat GetStat() => new PartStat.None();

    public override PartCategoryInfo GetCategory() => ByKey<UnlistedPartCategoryInfo>("sump");
}
