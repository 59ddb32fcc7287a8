/*
 * Represents a cabin that the player may remove and that can always be coloured. The explicit
 * interface members forward to the inherited Paint and Wear, and body collisions are the only wear
 * cause it names.
 */
namespace FOZ;

public class CabinData : BodyData, IOptional, IPaintable, IWearable
{
    public CabinData() { }
    public CabinData(CabinInfo info) : base(info) { }

    public new CabinInfo Info => (CabinInfo)base.Info;

    bool IOptional.IsUserRemovable => true;
    bool IColorable.CanColor => true;

    PaintData? IPaintable.Paint
    {
        get => Paint;
        set => Paint = value;
    }

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.BodyCollisionWearFactor => 1f;
}
