using EngineLayer;

namespace FOZ;

/// <summary>A panel, the frame, or a part of the cab.</summary>
public class BodyEntity : PartEntity
{
    [Stored]
    internal bool cacheDamage = true;

    public bool CacheDamage => cacheDamage;
}
