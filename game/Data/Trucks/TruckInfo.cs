using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>A truck to buy.</summary>
public class TruckInfo : PurchasableInfo
{
    /// <summary>Whether it keeps its name when it is bought. Others are named by the player.</summary>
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

    /// <summary>A model to try things on, which is no part of the content: a truck of it can't be saved.</summary>
    /// <param name="upgradeStage">Has no effect, since a model names no parts of its own.</param>
    public static TruckInfo GetTemporary(
        TruckType type,
        int basePrice,
        Compatibility compatibility,
        bool proTruck,
        bool customizable,
        int upgradeStage
    ) =>
        new()
        {
            Truck = type,
            BasePrice = basePrice,
            Compatibility = compatibility,
            ProTruck = proTruck,
            Customizable = customizable,
            Source = "Monster Truck Base",
            LogoSource = "UITextures/TruckLogos/Field Hand",
            DecalCollider = "Truck01_SimpleCOL",
            BaseCollider = "Truck01_SimpleCOL",
        };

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
