namespace EngineLayer;

/// <summary>What the vector given to a force call means.</summary>
public enum ForceKind
{
    /// <summary>Newtons, over the whole next step.</summary>
    Force,

    /// <summary>Newton seconds, at once when the next step begins.</summary>
    Impulse,

    /// <summary>Metres a second (radians a second for a torque), whatever the mass.</summary>
    VelocityChange,
}
