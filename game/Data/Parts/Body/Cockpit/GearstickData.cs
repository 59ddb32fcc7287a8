/*
 * A gearstick that exposes its stored Wear through IWearable and sets the top speed wear factor to
 * 1.
 */
namespace FOZ;

public class GearstickData : BodyData, IWearable
{
    public GearstickData() { }

    public GearstickData(GearstickInfo info)
        : base(info) { }

    public new GearstickInfo Info => (GearstickInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.TopSpeedWearFactor => 1f;
}
