using System;
using System.Collections.Generic;

namespace FOZ;

/// <summary>The entities of one part type that are about to be removed, or added.</summary>
public class EntityModification(Type partType, IEnumerable<PartEntity> entities)
{
    public readonly Type partType = partType;
    public readonly List<PartEntity> entities = [.. entities];
}
