using System;

namespace JUXFramework;

/// <summary>
/// Says that a table's key must match one in another table. <see cref="Database.CheckIntegrity"/> checks this.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ForeignKeyAttribute(Type indexType, string propertyName) : Attribute
{
    public Type IndexType { get; set; } = indexType;
    public string PropertyName { get; set; } = propertyName;
}
