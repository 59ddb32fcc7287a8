/*
 * Represents a carburetor whose only named wear cause is engine speed, with wear kept in the
 * inherited property.
 */
namespace FOZ;

public class CarburetorData : EngineData, IWearable
{
    public CarburetorData() { }

    public CarburetorData(CarburetorInfo info)
        : base(info) { }

    public new CarburetorInfo Info => (CarburetorInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
