using EngineLayer;

namespace JUXFramework;

/// <summary>Base of what is heard of a vehicle besides its engine. <see cref="CarDynamics"/> on the same object tells it the pedal.</summary>
public abstract class SoundController : Component
{
    public float BrakeInput { get; set; }
}
