using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// A body, or a fixed collider, that touches another collider: as its own side sees it. It is filled anew in each step and used
/// again after the contact has ended: copy what is to be kept.
/// </summary>
public sealed class Contact
{
    internal readonly List<ContactPoint> PointList = new(8);

    public Collider Other { get; internal set; } = null!;

    /// <summary>The body of the other collider, if any.</summary>
    public PhysicsBody? OtherBody { get; internal set; }

    /// <summary>The velocity of the other side minus the own one, before the hit; in m/s.</summary>
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>How hard they have pushed each other in the whole step, in newton seconds.</summary>
    public float Impulse { get; internal set; }

    public IReadOnlyList<ContactPoint> Points => PointList;

    /// <summary>One of the own colliders that touch; the only one on a side without a body.</summary>
    internal Collider Own { get; set; } = null!;

    /// <summary>None on a side without a body.</summary>
    internal PhysicsBody? OwnBody { get; set; }

    internal long LastSeen { get; set; }

    /// <summary>Whether OnContactBegin has been raised.</summary>
    internal bool HasBegun { get; set; }
}
