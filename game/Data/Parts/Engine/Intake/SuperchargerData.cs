/*
 * Represents a supercharger that the player may take off, unlike a blower. Its only named wear
 * cause is engine speed.
 */
namespace FOZ;

public class SuperchargerData : EngineData, IOptional, IWearable
{
    public SuperchargerData() { }

    public SuperchargerData(SuperchargerInfo info)
        : base(info) { }

    public new SuperchargerInfo Info => (SuperchargerInfo)base.Info;

    bool IOptional.IsUserRemovable => true;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
