/*
 * A front bumper panel that can be coloured only if its content record says so, where PanelData
 * would always allow it.
 */
namespace FOZ;

public class FrontBumperData : PanelData
{
    public FrontBumperData() { }

    public FrontBumperData(FrontBumperInfo info)
        : base(info) { }

    public new FrontBumperInfo Info => (FrontBumperInfo)base.Info;

    protected override bool CanColor => Info.Paintable;
}
