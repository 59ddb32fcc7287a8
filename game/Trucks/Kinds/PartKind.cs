using System;
using System.Numerics;

namespace FOZ;

/// <summary>What a kind of part means to trucks, their models and the garage.</summary>
/// <param name="Type">The class of its save records.</param>
public sealed record PartKind(Type Type, PartGroup Group)
{
    /// <summary>
    /// The kind's place among the parts of a new truck, or 0 when new trucks come without it. Seeded trucks draw their
    /// wear and colours in this order, so a new kind takes the next number, and none is given twice.
    /// </summary>
    public int NewTruck { get; init; }

    /// <summary>For a rear part, the front kind that it matches on a new truck.</summary>
    public Type? Front { get; init; }

    /// <summary>Whether the part that comes with a new truck is bound to it for good.</summary>
    public bool IsBound { get; init; }

    /// <summary>Whether a used truck may lack this kind.</summary>
    public bool MayBeMissing { get; init; }

    /// <summary>Whether pro trucks come with the best part of this kind.</summary>
    public bool IsBestOnPros { get; init; }

    public bool IsChrome { get; init; }

    /// <summary>Whether the part is drawn separately, even where the engine is combined into one mesh.</summary>
    public bool HasOwnMesh { get; init; }

    /// <summary>Whether a tall part of this kind needs a hood with a hole.</summary>
    public bool ReachesHood { get; init; }

    /// <summary>Kinds whose models depend on this one's. They are rebuilt with it, in this order.</summary>
    public Type[] Shapes { get; init; } = [];

    /// <summary>The layer that the garage hides this kind with.</summary>
    public PartLayers Layer { get; init; }

    /// <summary>The layers that the garage hides to show this kind.</summary>
    public PartLayers Behind { get; init; }

    /// <summary>
    /// The direction from the part to the garage's camera, in the truck's axes. Zero means that no side is the best.
    /// </summary>
    public Vector3 View { get; init; }

    /// <summary>Whether the part stays in place when the engine moves to the other end of the truck.</summary>
    public bool StaysInPlace { get; init; }
}
