/*
 * Represents a radiator whose only named wear cause is top speed, with wear kept in the inherited
 * property.
 */
namespace FOZ;

public class RadiatorData : EngineData, IWearable
{
    public RadiatorData() { }

    public RadiatorData(RadiatorInfo info)
        : base(info) { }

    public new RadiatorInfo Info => (RadiatorInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.TopSpeedWearFactor => 1f;
}
