using System;
using JUXFramework;

namespace FOZ;

/// <summary>A picture to put on trucks.</summary>
public class DecalInfo : PurchasableInfo, IEquatable<DecalInfo>
{
    /// <summary>Name of the icon in the package of decals.</summary>
    public string IconPrefab { get; internal set; } = "";

    /// <summary>Name of the category.</summary>
    public string Group { get; internal set; } = "";
    public bool DontFlipOnMirror { get; internal set; }
    public bool DefaultSolidMode { get; internal set; }

    /// <summary>Whether it is made anew for each truck, like a text. Nobody owns such a decal.</summary>
    public bool IsCustomizableDecal { get; internal set; }
    public float InitialScale { get; internal set; } = 1f;
    public float MinScale { get; internal set; }
    public float MaxScale { get; internal set; }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(IconPrefab);
        writer.WriteString(Group);
        writer.WriteBool(DontFlipOnMirror);
        writer.WriteBool(DefaultSolidMode);
        writer.WriteBool(IsCustomizableDecal);
        writer.WriteSingle(InitialScale);
        writer.WriteSingle(MinScale);
        writer.WriteSingle(MaxScale);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        IconPrefab = reader.ReadText();
        Group = reader.ReadText();
        DontFlipOnMirror = reader.ReadBool();
        DefaultSolidMode = reader.ReadBool();
        IsCustomizableDecal = reader.ReadBool();
        InitialScale = reader.ReadSingle();
        MinScale = reader.ReadSingle();
        MaxScale = reader.ReadSingle();
    }

    /// <summary>Whether both show the same picture.</summary>
    public virtual bool Equals(DecalInfo? other) => other is not null && other.Source == Source;

    public override bool Equals(object? obj) => Equals(obj as DecalInfo);

    public override int GetHashCode() => Source.GetHashCode(StringComparison.Ordinal);
}
