/*
 * Describes radiator hose content, which has no stat to show.
 */
namespace FOZ;

public class RadiatorHoseInfo : EngineInfo
{
    public override PartStat GetStat() => new PartStat.None();

    public override PartCategoryInfo GetCategory() => ByKey<UnlistedPartCategoryInfo>("radiatorhose");
}
