using EngineLayer;

namespace JUXFramework;

/// <summary>Held while any finger is on the screen.</summary>
public sealed class TouchSource : IControlSource
{
    public float GetValue(InputDevice device) => Devices.Touches.Count > 0 ? 1f : 0f;

    public bool GetState(InputDevice device) => GetValue(device) > 0f;
}
