/*
 * Represents a front arch that the player may remove and that can always be coloured. Paint and
 * wear live in the inherited properties, and body collisions are the only wear cause it names.
 */
namespace FOZ;

public class FrontArchData : BodyData, IOptional, IPaintable, IWearable
{
    public FrontArchData() { }
    public FrontArchData(FrontArchInfo info) : base(info) { }

    public new FrontArchInfo Info => (FrontArchInfo)base.Info;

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
