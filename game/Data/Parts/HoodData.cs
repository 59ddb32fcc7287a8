/*
 * Represents a hood that the player may remove and that can be coloured whatever its content. Body
 * collisions are the only wear cause it names.
 */
namespace FOZ;

public class HoodData : BodyData, IOptional, IPaintable, IWearable
{
    public HoodData() { }
    public HoodData(HoodInfo info) : base(info) { }

    public new HoodInfo Info => (HoodInfo)base.Info;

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
