using EngineLayer;

namespace JUXFramework;

/// <summary>Steers by tilting the device: 0 to -1 to the left, 0 to 1 to the right.</summary>
/// <param name="max">The pull, in g, that counts as full steering.</param>
/// <param name="deadZone">A weaker pull is passed on as it is, which leaves a soft middle.</param>
public sealed class TiltBinding(float max, float deadZone, TiltBinding.TiltDirection direction, string name)
    : CustomBindingSource(name)
{
    public enum TiltDirection
    {
        Left = 0,
        Right = 1,
    }

    public override float GetValue(InputDevice device) => Scale(Devices.Acceleration.X);

    public override bool GetState(InputDevice device) => Devices.Acceleration.X != 0f;

    internal float Scale(float pull)
    {
        if (direction == TiltDirection.Left ? pull >= 0f : pull <= 0f)
            return 0f;
        return pull > -deadZone && pull < deadZone ? pull : Numbers.Clamp(pull / max, -1f, 1f);
    }
}
