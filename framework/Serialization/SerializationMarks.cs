using System;

/// <summary>Marks a member that is no part of a record's stored form.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotSerializedAttribute : Attribute;

[AttributeUsage(AttributeTargets.All)]
public sealed class LoadFromInternalDataAttribute : Attribute;

namespace JUXFramework
{
    /// <summary>Marks the types that database rows are made of.</summary>
    [AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface)]
    public sealed class PreProcessSerializableAttribute : Attribute;
}
