/*
 * Names a decal category and keeps the id of its sample decal, which DisplayedDecal looks up on
 * each call.
 */
using System;
using JUXFramework;

namespace FOZ;

public class DecalCategoryInfo : Info, IEquatable<string>
{
    public string Name { get; internal set; } = "";

    /// <summary>Id of the decal that stands for the category.</summary>
    public int DisplayedDecalIndex { get; internal set; }

    public DecalInfo DisplayedDecal() => ById<DecalInfo>(DisplayedDecalIndex);

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Name);
        writer.WriteInt32(DisplayedDecalIndex);
    }

    /// <summary>
    /// Must read in the order in which Serialize writes, base first, or the values come from the
    /// wrong bytes.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Name = reader.ReadText();
        DisplayedDecalIndex = reader.ReadInt32();
    }

    public virtual bool Equals(string? other) => other == Name;
}
