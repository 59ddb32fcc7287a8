using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>A truck to buy.</summary>
public class TruckInfo : PurchasableInfo
{
    /// <summary>It keeps its name when it is bought; others are named by the player.</summary>
    public bool ProTruck { get; internal set; }

    /// <summary>Whether panels and decals can be changed.</summary>
    public bool Customizable { get; internal set; }
    public TruckType Truck { get; internal set; }

    /// <summary>Resource path.</summary>
    public string LogoSource { get; internal set; } = "";

    /// <summary>Names of models: what decals are placed on, the truck without a canopy, and with one.</summary>
    public string DecalCollider { get; internal set; } = "";
    public string BaseCollider { get; internal set; } = "";
    public string CanopyCollider { get; internal set; } = "";

    /// <summary>Resource path.</summary>
    public string DamageSkeletonSource { get; internal set; } = "";

    /// <summary>Resource path.</summary>
    public string NormalMap { get; internal set; } = "";
    public Vector3 DecalAnchorOffset { get; internal set; }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(ProTruck);
        writer.WriteBool(Customizable);
        writer.WriteInt32((int)Truck);
        writer.WriteString(LogoSource);
        writer.WriteString(DecalCollider);
        writer.WriteString(BaseCollider);
        writer.WriteString(CanopyCollider);
        writer.WriteString(DamageSkeletonSource);
        writer.WriteString(NormalMap);
        writer.WriteVector3(DecalAnchorOffset);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        ProTruck = reader.ReadBool();
        Customizable = reader.ReadBool();
        Truck = (TruckType)reader.ReadInt32();
        LogoSource = reader.ReadText();
        DecalCollider = reader.ReadText();
        BaseCollider = reader.ReadText();
        CanopyCollider = reader.ReadText();
        DamageSkeletonSource = reader.ReadText();
        NormalMap = reader.ReadText();
        DecalAnchorOffset = reader.ReadVector3();
    }
}
