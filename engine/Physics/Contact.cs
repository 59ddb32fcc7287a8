using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The contact of a body, or of a fixed collider, with another collider, as its own side sees it. The object is
/// refilled in each step and reused after the contact has ended, so copy what is to be kept.
/// </summary>
public sealed class Contact
{
    internal readonly List<ContactPoint> PointList = new(8);

    public Collider Other { get; internal set; } = null!;

    /// <summary>The body of the other collider, if any.</summary>
    public PhysicsBody? OtherBody { get; internal set; }

    /// <summary>The velocity of the other side relative to this one before the hit, in m/s.</summary>
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>How hard both sides have pushed each other in the whole step, in newton seconds.</summary>
    public float Impulse { get; internal set; }

    public IReadOnlyList<ContactPoint> Points => PointList;

    /// <summary>One of this side's colliders that touch; the only one if this side has no body.</summary>
    internal Collider Own { get; set; } = null!;

    /// <summary>The body on this side; null for a fixed collider.</summary>
    internal PhysicsBody? OwnBody { get; set; }

    internal long LastSeen { get; set; }

    /// <summary>Whether OnContactBegin has been raised.</summary>
    internal bool HasBegun { get; set; }
}
