/*
 * Content record of a cosmetic cockpit, whose category is an unlisted one.
 */
namespace FOZ;

public class CockpitInfo : BodyInfo, ICosmetic
{
    public override PartCategoryInfo GetCategory() => ByKey<UnlistedPartCategoryInfo>("cockpit");
}
