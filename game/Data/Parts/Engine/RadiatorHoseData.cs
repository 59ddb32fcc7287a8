/*
 * Represents a radiator hose, with Info narrowed to RadiatorHoseInfo; it names no wear.
 */
namespace FOZ;

public class RadiatorHoseData : EngineData
{
    public RadiatorHoseData() { }

    public RadiatorHoseData(RadiatorHoseInfo info)
        : base(info) { }

    public new RadiatorHoseInfo Info => (RadiatorHoseInfo)base.Info;
}
