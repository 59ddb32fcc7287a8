using System;

namespace JUXFramework;

// Hints for tools that show an object's fields. The game itself reads none of them.

/// <summary>A text that names a type derived from <see cref="Type"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class TypeDropDownAttribute(Type type, bool isAbstract = false, bool isClass = true) : Attribute
{
    public Type Type { get; } = type;
    public bool IsAbstract { get; } = isAbstract;
    public bool IsClass { get; } = isClass;
}

/// <summary>A field with a list of allowed items, given here or by the property that is named.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class DropDownAttribute : Attribute
{
    public DropDownAttribute(string[] items) => Items = items;

    public DropDownAttribute(string property) => Property = property;

    public string[]? Items { get; }
    public string? Property { get; }
}

/// <summary>A field shown for information only.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ReadOnlyAttribute : Attribute;

/// <summary>A field shown by its own text.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class DisplayToString : Attribute;

/// <summary>A property shown among the fields.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class ExposePropertyAttribute : Attribute;
