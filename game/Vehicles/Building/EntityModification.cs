using System;
using System.Collections.Generic;

namespace FOZ;

/// <summary>The entities of one type of part that are about to go, or to come.</summary>
public class EntityModification(Type partType, IEnumerable<PartEntity> entities)
{
    public readonly Type partType = partType;
    public readonly List<PartEntity> entities = [.. entities];
}
