/*
 * Represents an engine block whose only named wear cause is engine speed, with wear kept in the
 * inherited property.
 */
namespace FOZ;

public class BlockData : EngineData, IWearable
{
    public BlockData() { }

    public BlockData(BlockInfo info)
        : base(info) { }

    public new BlockInfo Info => (BlockInfo)base.Info;

    float IWearable.Wear
    {
        get => Wear;
        set => Wear = value;
    }

    float IWearable.RPMWearFactor => 1f;
}
