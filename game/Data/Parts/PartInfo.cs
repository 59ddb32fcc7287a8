using JUXFramework;

namespace FOZ;

/// <summary>A part that trucks can have.</summary>
public abstract class PartInfo : PurchasableInfo, IStat
{
    protected PartInfo() { }

    /// <summary>The part hangs on any one of these.</summary>
    public MountPoint RequiredMount { get; internal set; }

    /// <summary>What it offers to parts that are mounted after it.</summary>
    public MountPoint ProvidedMount { get; internal set; }

    public abstract PartStat GetStat();

    /// <summary>Where the upgrade screens list it.</summary>
    public abstract PartCategoryInfo GetCategory();

    public Comparison GetComparison(PartInfo other) => (Comparison)GetStat().CompareTo(other.GetStat());

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32((int)RequiredMount);
        writer.WriteInt32((int)ProvidedMount);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        RequiredMount = (MountPoint)reader.ReadInt32();
        ProvidedMount = (MountPoint)reader.ReadInt32();
    }
}
