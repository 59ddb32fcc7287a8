/*
 * A gearbox on a truck, which wears at factor 1 both from top speed and from shifts of velocity.
 */
namespace FOZ;

public class GearboxData : EngineData, IWearable
{
    public GearboxData() { }

    public GearboxData(GearboxInfo info)
        : base(info) { }

    public new GearboxInfo Info => (GearboxInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.TopSpeedWearFactor => 1f;
    float IWearable.VelocityShiftWearFactor => 1f;
}
