/*
 * Represents a turbocharger that the player may take off. Its only named wear cause is engine
 * speed, kept in inherited Wear.
 */
namespace FOZ;

public class TurbochargerData : EngineData, IOptional, IWearable
{
    public TurbochargerData() { }

    public TurbochargerData(TurbochargerInfo info)
        : base(info) { }

    public new TurbochargerInfo Info => (TurbochargerInfo)base.Info;

    bool IOptional.IsUserRemovable => true;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
