using EngineLayer;

namespace JUXFramework;

/// <summary>Base of what lights up when a vehicle brakes. <see cref="CarDynamics"/> on the same object tells it the pedal.</summary>
public abstract class BrakeLights : Component
{
    public float BrakeInput { get; set; }
}
