/*
 * Content record of a bullbar, whose category is looked up among the engine part categories.
 */
namespace FOZ;

public class BullbarInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("bullbar");
}
