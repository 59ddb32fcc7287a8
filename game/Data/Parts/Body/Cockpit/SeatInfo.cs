/*
 * Content record of a seat, whose category is looked up among the engine part categories.
 */
namespace FOZ;

public class SeatInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("seat");
}
