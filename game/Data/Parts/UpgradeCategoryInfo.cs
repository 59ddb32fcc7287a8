/*
 * Stores which upgrade category a menu tile stands for, and its icon. The store view values come
 * from virtual getters instead of the binary record, so a subclass changes them by overriding.
 */
using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>A tile of the garage's upgrade menu.</summary>
public class UpgradeCategoryInfo : Info, IStoreViewable
{
    public UpgradeCategoryType Category { get; internal set; }
    public string IconName { get; internal set; } = "";

    public virtual Quaternion StoreRotation => Quaternion.Identity;
    public virtual float StoreScale => 0.65f;
    public virtual Vector2 StoreOffset => Vector2.Zero;
    public virtual float StoreMinWidth => 500f;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32((int)Category);
        writer.WriteString(IconName);
    }

    public override void Deserialize(BytesReader reader)
    {
        // Must read in the order Serialize writes. Category travels as its number, and an absent
        // icon name becomes an empty text.
        base.Deserialize(reader);
        Category = (UpgradeCategoryType)reader.ReadInt32();
        IconName = reader.ReadText();
    }
}
