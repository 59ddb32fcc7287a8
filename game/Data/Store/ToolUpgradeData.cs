/*
 * Narrows Info to ToolUpgradeInfo, so the record has to be made from such content.
 */
namespace FOZ;

public class ToolUpgradeData : PurchasableData
{
    public ToolUpgradeData() { }

    public ToolUpgradeData(ToolUpgradeInfo info)
        : base(info) { }

    public new ToolUpgradeInfo Info => (ToolUpgradeInfo)base.Info;
}
