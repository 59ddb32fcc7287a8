/*
 * Ties a class to a type of content, which must be Info or derive from it.
 */
using System;
using JUXFramework;

namespace FOZ;

/// <summary>Names a class of content.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DataInfoTypeAttribute : Attribute
{
    /// <summary>
    /// Runs when the attribute is read by reflection, so a wrong type throws then and not at
    /// compile time.
    /// </summary>
    public DataInfoTypeAttribute(Type infoType)
    {
        ArgumentNullException.ThrowIfNull(infoType);
        if (!infoType.Is<Info>())
            throw new ArgumentException("Must be type of a class which inherits Info.", nameof(infoType));
        InfoType = infoType;
    }

    public Type InfoType { get; }
}
