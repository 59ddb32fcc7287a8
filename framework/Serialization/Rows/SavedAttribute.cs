using System;

namespace JUXFramework.Serialization;

/// <summary>
/// Makes an automatic property or a field that is not public part of a saved row. The name is on the players' disks from then on:
/// renaming the member loses its value.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SavedAttribute : Attribute;
