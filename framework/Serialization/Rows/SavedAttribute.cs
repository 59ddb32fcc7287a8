using System;

namespace JUXFramework.Serialization;

/// <summary>
/// Makes an automatic property or a field that is not public part of a saved row. The name is on the players' disks
/// from then on: renaming the member loses its value.
/// </summary>
/// <param name="since">
/// The first version of the saves that can have the member; by default, all have it. A row that lacks it gets the value
/// that a new record starts with, rather than zero or null.
/// </param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SavedAttribute(int since = 0) : Attribute
{
    public int Since => since;
}
