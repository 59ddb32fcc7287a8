/*
 * Ties a garage record to its GarageInfo and answers IPurchasable from that content; those members
 * can be reached only through the interface.
 */
namespace FOZ;

public class GarageData : DataInfo, IPurchasable
{
    public GarageData() { }

    public GarageData(GarageInfo info)
        : base(info) { }

    public new GarageInfo Info => (GarageInfo)base.Info!;

    int IPurchasable.Price => Info.Price;
    bool IPurchasable.IsIAP => false;
    string IPurchasable.IAPcode => Info.UniqueName;
    int IPurchasable.Id => Info.Id;
}
