using System;
using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>One splash of mud on a truck's body.</summary>
public class SplatReplay : ICloneable
{
    public SplatReplay() { }

    public SplatReplay(Vector3 position, float size, float power) => (Position, Size, Power) = (position, size, power);

    [Saved]
    public Vector3 Position { get; set; }

    /// <summary>Its radius, in metres.</summary>
    [Saved]
    public float Size { get; set; }

    [Saved]
    public float Power { get; set; }

    /// <summary>How much mud it has added. It is found out anew whenever the splash is played.</summary>
    internal float Change;

    public override bool Equals(object? obj) =>
        obj is SplatReplay other
        && Vectors.Same(Position, other.Position)
        && Size == other.Size
        && Power == other.Power;

    public override int GetHashCode() => HashCode.Combine(Size, Power);

    public virtual object Clone() => MemberwiseClone();
}
