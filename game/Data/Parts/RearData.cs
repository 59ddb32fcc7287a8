/*
 * A rear body piece on a truck, which the player can remove and can paint whatever its info says;
 * body collisions wear it at factor 1.
 */
namespace FOZ;

public class RearData : BodyData, IOptional, IPaintable, IWearable
{
    public RearData() { }
    public RearData(RearInfo info) : base(info) { }

    public new RearInfo Info => (RearInfo)base.Info;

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
