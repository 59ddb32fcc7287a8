/*
 * Files rear body content under the category with key "rear".
 */
namespace FOZ;

public class RearInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("rear");
}
