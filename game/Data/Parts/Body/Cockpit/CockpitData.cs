/*
 * A cockpit derived straight from BodyData, so it has none of PanelData's behaviour.
 */
namespace FOZ;

public class CockpitData : BodyData
{
    public CockpitData() { }

    public CockpitData(CockpitInfo info)
        : base(info) { }

    public new CockpitInfo Info => (CockpitInfo)base.Info;
}
