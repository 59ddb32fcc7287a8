/*
 * Content record of a front arch, which finds its body category by key.
 */
namespace FOZ;

public class FrontArchInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("frontarch");
}
