using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Base of a vehicle's sounds other than its engine. <see cref="CarDynamics"/> on the same object sets the position of
/// the brake pedal.
/// </summary>
public abstract class SoundController : Component
{
    public float BrakeInput { get; set; }
}
