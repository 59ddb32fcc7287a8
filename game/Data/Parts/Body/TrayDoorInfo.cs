/*
 * Files tray door content under the category with key "traydoor".
 */
namespace FOZ;

public class TrayDoorInfo : BodyInfo
{
    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("traydoor");
}
