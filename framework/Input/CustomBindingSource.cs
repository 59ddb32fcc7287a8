using EngineLayer;

namespace JUXFramework;

/// <summary>
/// An input source that belongs to no device. Sources of this kind are never offered to players, nor stored with their
/// choices.
/// </summary>
public abstract class CustomBindingSource(string name) : BindingSource
{
    public override string Name => name;
    public override string DeviceName => "None";
    public override InputDeviceClass DeviceClass => InputDeviceClass.None;
    public override BindingSourceType BindingSourceType => BindingSourceType.Other;

    public override bool Equals(BindingSource? other) => other is not null && other.Name == Name;
}
