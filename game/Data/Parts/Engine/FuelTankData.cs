/*
 * Represents a fuel tank whose only named wear cause is engine speed, with wear kept in the
 * inherited property.
 */
namespace FOZ;

public class FuelTankData : EngineData, IWearable
{
    public FuelTankData() { }

    public FuelTankData(FuelTankInfo info)
        : base(info) { }

    public new FuelTankInfo Info => (FuelTankInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
