/*
 * Represents an exhaust whose only named wear cause is top speed, with wear kept in the inherited
 * property.
 */
namespace FOZ;

public class ExhaustData : EngineData, IWearable
{
    public ExhaustData() { }

    public ExhaustData(ExhaustInfo info)
        : base(info) { }

    public new ExhaustInfo Info => (ExhaustInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.TopSpeedWearFactor => 1f;
}
