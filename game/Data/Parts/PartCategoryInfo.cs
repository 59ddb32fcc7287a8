using System;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>Kinds of parts that the upgrade screens show together.</summary>
public abstract class PartCategoryInfo : Info, ICameraFocusable
{
    /// <summary>The class of part that the garage camera frames.</summary>
    public Type? FocusType { get; set; }

    /// <summary>Classes of save records, derived from <see cref="PartData"/>.</summary>
    public Type[] Types { get; set; } = [];

    public virtual Type? GetFocusType() => FocusType;

    public virtual string GetFocusVariant() => "";

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteType(FocusType);
        writer.WriteArrayType(Types);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        FocusType = reader.ReadType();
        Types = (reader.ReadArrayType() ?? []).OfType<Type>().ToArray();
    }

    public override string ToString() => $"({GetType().Name}) key: {Key}, id: {Id}";
}
