namespace FOZ;

/// <summary>One of the outer panels: they come off, take paint, and wear when the truck hits something.</summary>
public abstract class PanelData : BodyData, IOptional, IPaintable, IWearable
{
    protected PanelData() { }

    protected PanelData(BodyInfo info)
        : base(info) { }

    protected virtual bool CanColor => true;

    bool IOptional.IsUserRemovable => true;
    bool IColorable.CanColor => CanColor;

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
