/*
 * Describes turbo piping content, which has no stat and an unlisted category.
 */
namespace FOZ;

public class TurboPipingInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.None();

    public override PartCategoryInfo GetCategory() => ByKey<UnlistedPartCategoryInfo>("turbopiping");
}
