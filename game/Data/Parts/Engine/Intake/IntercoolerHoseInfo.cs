/*
 * Describes intercooler hose content, which has no stat and an unlisted category.
 */
namespace FOZ;

public class IntercoolerHoseInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.None();

    public override PartCategoryInfo GetCategory() => ByKey<UnlistedPartCategoryInfo>("intercoolerhose");
}
