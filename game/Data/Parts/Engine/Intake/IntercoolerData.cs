/*
 * Represents an intercooler that the player may take off. Its only named wear cause is top speed,
 * not engine speed.
 */
namespace FOZ;

public class IntercoolerData : EngineData, IOptional, IWearable
{
    public IntercoolerData() { }

    public IntercoolerData(IntercoolerInfo info)
        : base(info) { }

    public new IntercoolerInfo Info => (IntercoolerInfo)base.Info;

    bool IOptional.IsUserRemovable => true;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.TopSpeedWearFactor => 1f;
}
