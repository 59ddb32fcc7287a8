using System;

namespace JUXFramework.Serialization;

/// <summary>
/// Makes an automatic property or a field that is not public part of a saved row. The name is on the players' disks from then on:
/// renaming the member loses its value.
/// </summary>
/// <param name="since">
/// The first version of the saves that can have the member; without, all have it. A row that lacks it gets what a new record starts with,
/// where otherwise it would get zero or nothing.
/// </param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SavedAttribute(int since = 0) : Attribute
{
    public int Since => since;
}
