/*
 * Represents a rocker whose only named wear cause is engine speed, with wear kept in the inherited
 * property.
 */
namespace FOZ;

public class RockerData : EngineData, IWearable
{
    public RockerData() { }

    public RockerData(RockerInfo info)
        : base(info) { }

    public new RockerInfo Info => (RockerInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
