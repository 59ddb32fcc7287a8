/*
 * Represents a rear panel, with Info narrowed to RearInfo by a cast.
 */
namespace FOZ;

public class RearData : PanelData
{
    public RearData() { }

    public RearData(RearInfo info)
        : base(info) { }

    public new RearInfo Info => (RearInfo)base.Info;
}
