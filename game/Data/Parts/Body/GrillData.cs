/*
 * A grill panel that takes its answer to CanColor from the Paintable flag of its content record.
 */
namespace FOZ;

public class GrillData : PanelData
{
    public GrillData() { }

    public GrillData(GrillInfo info)
        : base(info) { }

    public new GrillInfo Info => (GrillInfo)base.Info;

    protected override bool CanColor => Info.Paintable;
}
