namespace EngineLayer;

/// <summary>
/// Something that moves an action. Each update of the action's set asks it once for its value and once for its state.
/// </summary>
public abstract class BindingSource
{
    public abstract string Name { get; }

    /// <summary>The kind of device, as shown to players.</summary>
    public abstract string DeviceName { get; }

    public abstract InputDeviceClass DeviceClass { get; }
    public abstract BindingSourceType BindingSourceType { get; }

    /// <summary>Whether the source can be used. Actions skip one that isn't valid.</summary>
    public virtual bool IsValid => true;

    /// <param name="device">The device being read; mostly <see cref="Devices.Any"/>.</param>
    public abstract float GetValue(InputDevice device);

    /// <summary>Whether it counts as pressed.</summary>
    public virtual bool GetState(InputDevice device) => GetValue(device) != 0f;

    /// <summary>An action takes only one of several equal sources.</summary>
    public virtual bool Equals(BindingSource? other) =>
        other is not null && other.GetType() == GetType() && other.Name == Name;

    public sealed override bool Equals(object? obj) => Equals(obj as BindingSource);

    public override int GetHashCode() => Name.GetHashCode();
}
