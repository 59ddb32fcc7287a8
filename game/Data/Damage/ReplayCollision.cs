using System;
using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>One hit on a truck's body, in the truck's own space.</summary>
public class ReplayCollision : ICloneable
{
    public ReplayCollision() { }

    public ReplayCollision(
        int layer,
        Vector3 position,
        float deformRadiusModifier,
        Vector3 relativeVelocity,
        float power
    )
    {
        Layer = layer;
        Position = position;
        DeformRadiusModifier = deformRadiusModifier;
        RelativeVelocity = relativeVelocity;
        Power = power;
    }

    [Saved]
    public Vector3 Position { get; set; }

    /// <summary>1 for a blow, 2 while the body scrapes along.</summary>
    [Saved]
    public float DeformRadiusModifier { get; set; }

    /// <summary>Only its direction counts.</summary>
    [Saved]
    public Vector3 RelativeVelocity { get; set; }

    [Saved]
    public float Power { get; set; }

    /// <summary>The layer of what the truck has hit.</summary>
    [Saved]
    public int Layer { get; set; }

    /// <summary>
    /// How much it has changed the look of its panels. It is found out anew whenever the hit is played.
    /// </summary>
    internal float Change;

    /// <summary>Whether both leave the same dent, whatever was hit.</summary>
    public override bool Equals(object? obj) =>
        obj is ReplayCollision other
        && Vectors.Same(Position, other.Position)
        && Vectors.Same(RelativeVelocity, other.RelativeVelocity)
        && DeformRadiusModifier == other.DeformRadiusModifier
        && Numbers.Approximately(Power, other.Power);

    public override int GetHashCode() => DeformRadiusModifier.GetHashCode();

    public virtual object Clone() => MemberwiseClone();
}
