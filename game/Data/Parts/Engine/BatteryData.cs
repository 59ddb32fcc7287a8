/*
 * Represents a battery, with Info narrowed to BatteryInfo; it names no wear.
 */
namespace FOZ;

public class BatteryData : EngineData
{
    public BatteryData() { }

    public BatteryData(BatteryInfo info)
        : base(info) { }

    public new BatteryInfo Info => (BatteryInfo)base.Info;
}
