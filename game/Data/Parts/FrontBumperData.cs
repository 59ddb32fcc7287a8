/*
 * Represents a front bumper that the player may remove. Unlike a hood, it takes colour only if its
 * content is paintable. Body collisions are the only wear cause it names.
 */
namespace FOZ;

public class FrontBumperData : BodyData, IOptional, IPaintable, IWearable
{
    public FrontBumperData() { }
    public FrontBumperData(FrontBumperInfo info) : base(info) { }

    public new FrontBumperInfo Info => (FrontBumperInfo)base.Info;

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
