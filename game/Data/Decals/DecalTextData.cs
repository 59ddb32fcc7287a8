/*
 * Data for a decal that holds text: Create makes a DecalTextPlacement for it.
 */
namespace FOZ;

public class DecalTextData : DecalData
{
    public DecalTextData() { }

    public DecalTextData(DecalInfo info)
        : base(info) { }

    public override DecalPlacement Create() => new DecalTextPlacement();
}
