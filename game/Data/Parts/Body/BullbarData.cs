/*
 * A bullbar that the user can remove, and whose stored Wear is exposed through IWearable with a
 * body collision factor of 1.
 */
namespace FOZ;

public class BullbarData : BodyData, IOptional, IWearable
{
    public BullbarData() { }

    public BullbarData(BullbarInfo info)
        : base(info) { }

    public new BullbarInfo Info => (BullbarInfo)base.Info;

    bool IOptional.IsUserRemovable => true;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.BodyCollisionWearFactor => 1f;
}
