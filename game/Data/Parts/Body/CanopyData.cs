/*
 * A canopy as an outer panel, with removal, paint and wear from PanelData.
 */
namespace FOZ;

public class CanopyData : PanelData
{
    public CanopyData() { }

    public CanopyData(CanopyInfo info)
        : base(info) { }

    public new CanopyInfo Info => (CanopyInfo)base.Info;
}
