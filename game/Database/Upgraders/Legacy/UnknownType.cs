using System;
using System.Reflection;
using JUXFramework;

namespace FOZ.DatabaseUpgraders.LegacyComponents;

/// <summary>
/// Stands for a stored type name that leads to no type. It does no harm until a value of that type has to be read.
/// </summary>
public sealed class UnknownType(string typeName, Exception? exception = null)
    : TypeDelegator(typeof(UnknownType)),
        IStandInType
{
    public static readonly Guid UKNOWN_TYPE_GUID = Guid.Empty;

    public string StoredName => typeName;
    public override string Name => $"UnknownType({typeName})";
    public override string FullName => Name;
    public override string AssemblyQualifiedName => Name;
    public override string? Namespace => null;
    public override Type BaseType => typeof(object);
    public override Type UnderlyingSystemType => this;
    public override Guid GUID => UKNOWN_TYPE_GUID;

    public override bool Equals(Type? o) => o is UnknownType other && other.StoredName == typeName;

    public override bool Equals(object? o) => Equals(o as Type);

    public override int GetHashCode() => typeName.GetHashCode(StringComparison.Ordinal);

    public override string ToString() =>
        exception is null ? Name : $"{Name}\n\n{exception.Message}\n{exception.StackTrace}";
}
