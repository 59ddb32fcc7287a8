/*
 * Narrows Info to IAPRemoveAdInfo; the cast throws if the record holds other content.
 */
namespace FOZ;

public class IAPRemoveAdData : IAPData
{
    public IAPRemoveAdData() { }

    public IAPRemoveAdData(IAPRemoveAdInfo info)
        : base(info) { }

    public new IAPRemoveAdInfo Info => (IAPRemoveAdInfo)base.Info;
}
