/*
 * Represents a blower: a truck may do without one, but the player can't take it off. It names
 * engine speed as its wear cause.
 */
namespace FOZ;

public class BlowerData : EngineData, IOptional, IWearable
{
    public BlowerData() { }

    public BlowerData(BlowerInfo info)
        : base(info) { }

    public new BlowerInfo Info => (BlowerInfo)base.Info;

    bool IOptional.IsUserRemovable => false;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
