/*
 * A hood as an outer panel, with removal, paint and wear from PanelData.
 */
namespace FOZ;

public class HoodData : PanelData
{
    public HoodData() { }

    public HoodData(HoodInfo info)
        : base(info) { }

    public new HoodInfo Info => (HoodInfo)base.Info;
}
