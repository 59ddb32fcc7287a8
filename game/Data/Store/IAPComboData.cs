/*
 * Takes only the cash of the pack into its negative price; the crates don't count in it.
 */
namespace FOZ;

public class IAPComboData : IAPData
{
    public IAPComboData() { }

    public IAPComboData(IAPComboInfo info)
        : base(info) { }

    public new IAPComboInfo Info => (IAPComboInfo)base.Info;
    public override int Price => -Info.CashQuantity; // it gives cash
}
