/*
 * A rear bumper on a truck: the player can remove it, its info decides whether it takes paint, and
 * body collisions wear it at factor 1.
 */
namespace FOZ;

public class RearBumperData : BodyData, IOptional, IPaintable, IWearable
{
    public RearBumperData() { }
    public RearBumperData(RearBumperInfo info) : base(info) { }

    public new RearBumperInfo Info => (RearBumperInfo)base.Info;

    bool IOptional.IsUserRemovable => true;
    bool IColorable.CanColor => Info.Paintable;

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
