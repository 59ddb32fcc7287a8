/*
 * Content record of a cabin, which finds its body category by key.
 */
namespace FOZ;

public class CabinInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("cabin");
}
