namespace FOZ;

/// <summary>A decal that the player owns and may place as often as they like.</summary>
public class DecalData : PurchasableData
{
    public DecalData() { }

    public DecalData(DecalInfo info)
        : base(info) { }

    public new DecalInfo Info => (DecalInfo)base.Info;

    public virtual DecalPlacement Create() => new(Info);

    public override bool Equals(object? obj) => obj is DecalData other && Info.Equals(other.Info);

    public override int GetHashCode() => Info.GetHashCode();
}
