namespace FOZ;

/// <summary>A pack that was bought for real money.</summary>
public abstract class IAPData : PurchasableData
{
    protected IAPData() { }

    protected IAPData(IAPInfo info)
        : base(info) { }

    public new IAPInfo Info => (IAPInfo)base.Info;
}
