/*
 * A front arch as an outer panel, with removal, paint and wear from PanelData.
 */
namespace FOZ;

public class FrontArchData : PanelData
{
    public FrontArchData() { }

    public FrontArchData(FrontArchInfo info)
        : base(info) { }

    public new FrontArchInfo Info => (FrontArchInfo)base.Info;
}
