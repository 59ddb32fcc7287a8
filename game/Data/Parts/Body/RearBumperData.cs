/*
 * Represents a rear bumper that takes colour only when its content says it is paintable.
 */
namespace FOZ;

public class RearBumperData : PanelData
{
    public RearBumperData() { }

    public RearBumperData(RearBumperInfo info)
        : base(info) { }

    public new RearBumperInfo Info => (RearBumperInfo)base.Info;

    protected override bool CanColor => Info.Paintable;
}
