using System;
using System.Numerics;

namespace FOZ;

/// <summary>What a kind of part means to trucks, their models and the garage.</summary>
/// <param name="Type">The class of its save records.</param>
public sealed record PartKind(Type Type, PartGroup Group)
{
    /// <summary>
    /// Its place among the parts of a new truck, or 0 when that comes without. Seeded trucks draw their wear and colours in this order:
    /// a new kind takes the next number, and none is given twice.
    /// </summary>
    public int NewTruck { get; init; }

    /// <summary>The kind that a new truck has in front, where this one is its twin at the rear.</summary>
    public Type? Front { get; init; }

    /// <summary>The one of a new truck stays with it for good.</summary>
    public bool IsBound { get; init; }

    /// <summary>A used truck may lack it.</summary>
    public bool MayBeMissing { get; init; }

    /// <summary>Pro trucks have the best that there is.</summary>
    public bool IsBestOnPros { get; init; }

    public bool IsChrome { get; init; }

    /// <summary>It is drawn by itself, also where the engine is combined into one mesh.</summary>
    public bool HasOwnMesh { get; init; }

    /// <summary>A tall one needs a hood with a hole.</summary>
    public bool ReachesHood { get; init; }

    /// <summary>Kinds whose models depend on this one. They are built anew with it, in this order.</summary>
    public Type[] Shapes { get; init; } = [];

    /// <summary>Where it belongs when the garage hides something.</summary>
    public PartLayers Layer { get; init; }

    /// <summary>What the garage hides to show it.</summary>
    public PartLayers Behind { get; init; }

    /// <summary>From the part to the garage's camera, in the truck's axes. Zero has no best side.</summary>
    public Vector3 View { get; init; }

    /// <summary>It stays where it is when the engine moves to the other end of the truck.</summary>
    public bool StaysInPlace { get; init; }
}
