using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Base of brake lights. <see cref="CarDynamics"/> on the same object sets the position of the pedal.
/// </summary>
public abstract class BrakeLights : Component
{
    public float BrakeInput { get; set; }
}
