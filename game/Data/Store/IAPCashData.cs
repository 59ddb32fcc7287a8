/*
 * Reports the cash of the pack as a negative price: a CashQuantity of 500 gives a Price of -500.
 */
namespace FOZ;

public class IAPCashData : IAPData
{
    public IAPCashData() { }

    public IAPCashData(IAPCashInfo info)
        : base(info) { }

    public new IAPCashInfo Info => (IAPCashInfo)base.Info;
    public override int Price => -Info.CashQuantity; // it gives cash
}
