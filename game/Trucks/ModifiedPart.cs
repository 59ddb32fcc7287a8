using System;

namespace FOZ;

/// <summary>One swap on a truck: the part that is in use for this type from now on, or none.</summary>
public sealed class ModifiedPart(Type partType, PartData? part)
{
    public readonly Type type = partType ?? throw new ArgumentNullException(nameof(partType));
    public readonly PartData? part = part;
}
