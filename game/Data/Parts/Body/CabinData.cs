/*
 * A cabin as an outer panel, with removal, paint and wear from PanelData.
 */
namespace FOZ;

public class CabinData : PanelData
{
    public CabinData() { }

    public CabinData(CabinInfo info)
        : base(info) { }

    public new CabinInfo Info => (CabinInfo)base.Info;
}
