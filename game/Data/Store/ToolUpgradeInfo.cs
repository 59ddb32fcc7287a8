/*
 * Describes a garage tool by the key of its garage, its kind and two flags for hiding it.
 * GetGarageInfo looks the key up on each call, and Serialize and Deserialize handle the fields in
 * the same order, after those of the base class.
 */
using JUXFramework;

namespace FOZ;

/// <summary>A tool for the garage.</summary>
public class ToolUpgradeInfo : PurchasableInfo
{
    /// <summary>Key of the garage it stands in.</summary>
    public string Garage { get; internal set; } = "";
    public GarageUpgrades UpgradeLevel { get; internal set; }
    public bool HideForDecals { get; internal set; }
    public bool HideForWheels { get; internal set; }

    public GarageInfo GetGarageInfo() => ByKey<GarageInfo>(Garage);

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Garage);
        // Goes out as its number, so renumbering GarageUpgrades would change the meaning of
        // content already written.
        writer.WriteInt32((int)UpgradeLevel);
        writer.WriteBool(HideForDecals);
        writer.WriteBool(HideForWheels);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Garage = reader.ReadText();
        UpgradeLevel = (GarageUpgrades)reader.ReadInt32();
        HideForDecals = reader.ReadBool();
        HideForWheels = reader.ReadBool();
    }
}
