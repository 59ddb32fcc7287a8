/*
 * Content record of a cosmetic steering wheel, whose category is an unlisted one.
 */
namespace FOZ;

public class SteeringWheelInfo : BodyInfo, ICosmetic
{
    public override PartCategoryInfo GetCategory() => ByKey<UnlistedPartCategoryInfo>("steeringwheel");
}
