namespace EngineLayer;

/// <summary>Where the value of a device's control comes from.</summary>
public interface IControlSource
{
    float GetValue(InputDevice device);
    bool GetState(InputDevice device);
}
