/*
 * Narrows Info to IAPCrateInfo and, unlike the cash packs, keeps the inherited Price.
 */
namespace FOZ;

public class IAPCrateData : IAPData
{
    public IAPCrateData() { }

    public IAPCrateData(IAPCrateInfo info)
        : base(info) { }

    public new IAPCrateInfo Info => (IAPCrateInfo)base.Info;
}
