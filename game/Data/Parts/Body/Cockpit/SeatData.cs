namespace FOZ;

/// <summary>A seat, which only water can wear.</summary>
public class SeatData : BodyData, IWearable
{
    public SeatData() { }

    public SeatData(SeatInfo info)
        : base(info) { }

    public new SeatInfo Info => (SeatInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }
}
