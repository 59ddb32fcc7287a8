using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Something the player can do, whatever it is done with. Changes only when its set does.</summary>
public sealed class InputAction
{
    private readonly List<BindingSource> bindings = [];
    private bool wasPressedBefore;

    public string Name { get; }

    /// <summary>
    /// The value of the binding that is moved furthest: 0 to 1 for buttons and sticks, without limit for drags.
    /// </summary>
    public float Value { get; private set; }
    public float LastValue { get; private set; }

    public bool IsPressed { get; private set; }
    public bool WasPressed => IsPressed && !wasPressedBefore;
    public bool WasReleased => !IsPressed && wasPressedBefore;

    /// <summary>The kind of binding that moved it last.</summary>
    public BindingSourceType LastInputType { get; private set; }

    /// <summary>The update in which it was moved last; see <see cref="Devices.UpdateTick"/>.</summary>
    internal ulong LastInputTick { get; private set; }

    internal InputAction(string name) => Name = name;

    public void AddBinding(BindingSource source)
    {
        if (!bindings.Contains(source))
            bindings.Add(source);
    }

    public void AddBinding(InputControl control) => AddBinding(new DeviceBindingSource(control));

    public void AddBinding(Key key) => AddBinding(new KeyBindingSource(key));

    public void AddBinding(MouseControl control) => AddBinding(new MouseBindingSource(control));

    /// <param name="isFirst">
    /// Whether the set has just begun or been switched on. Anything held then was pressed for something else: it counts
    /// as held, not as pressed.
    /// </param>
    internal void Update(bool isFirst)
    {
        float value = 0f;
        bool pressed = false;
        var type = LastInputType;
        foreach (var source in bindings)
        {
            if (!source.IsValid)
                continue;
            float candidate = source.GetValue(Devices.Any);
            bool state = source.GetState(Devices.Any);
            pressed |= state;
            if (MathF.Abs(candidate) > MathF.Abs(value))
                (value, type) = (candidate, source.BindingSourceType);
        }
        // A control that is merely held is no new input.
        if (value != 0f && (value != Value || type != LastInputType))
            (LastInputType, LastInputTick) = (type, Devices.UpdateTick);
        LastValue = isFirst ? value : Value;
        Value = value;
        wasPressedBefore = isFirst ? pressed : IsPressed;
        IsPressed = pressed;
    }

    internal void Clear()
    {
        Value = 0f;
        LastValue = 0f;
        IsPressed = false;
        wasPressedBefore = false;
    }
}
