/*
 * Content record of a canopy, which finds its body category by key.
 */
namespace FOZ;

public class CanopyInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("canopy");
}
