/*
 * Turns the bonus of the subscription into a negative price: a BonusCash of 1000 gives a Price of
 * -1000.
 */
namespace FOZ;

public class IAPSubscriptionData : IAPData
{
    public IAPSubscriptionData() { }

    public IAPSubscriptionData(IAPSubscriptionInfo info)
        : base(info) { }

    public new IAPSubscriptionInfo Info => (IAPSubscriptionInfo)base.Info;
    public override int Price => -Info.BonusCash; // it gives cash
}
