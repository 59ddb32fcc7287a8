/*
 * Represents a grill that the player may remove and that takes colour only if its content is
 * paintable. Body collisions are the only wear cause it names.
 */
namespace FOZ;

public class GrillData : BodyData, IOptional, IPaintable, IWearable
{
    public GrillData() { }
    public GrillData(GrillInfo info) : base(info) { }

    public new GrillInfo Info => (GrillInfo)base.Info;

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
