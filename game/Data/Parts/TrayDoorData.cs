/*
 * Represents a tray door that the player may remove and colour and that wears from body
 * collisions; the interface members for paint and wear pass straight to the inherited properties.
 */
namespace FOZ;

public class TrayDoorData : BodyData, IOptional, IPaintable, IWearable
{
    public TrayDoorData() { }
    public TrayDoorData(TrayDoorInfo info) : base(info) { }

    public new TrayDoorInfo Info => (TrayDoorInfo)base.Info;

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
