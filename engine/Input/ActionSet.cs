using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>Actions that belong together and change at the same moment. The creator of a set must destroy it.</summary>
public abstract class ActionSet
{
    private readonly List<InputAction> actions = [];
    private bool enabled = true,
        isFirst = true;

    public InputClock Clock { get; }
    public IReadOnlyList<InputAction> Actions => actions;

    /// <summary>The kind of binding that gave the latest input.</summary>
    public BindingSourceType LastInputType { get; private set; }

    /// <summary>
    /// Whether the set reads input. While it doesn't, its actions rest and presses are dropped. Switch it together with
    /// the controller that reads it, or the key that ends a pause would start the next one in the same tick.
    /// </summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            (enabled, isFirst) = (value, true);
            foreach (var action in actions)
                action.Clear();
        }
    }

    protected ActionSet(InputClock clock)
    {
        Clock = clock;
        Devices.Join(this);
    }

    public void Destroy()
    {
        Enabled = false;
        Devices.Leave(this);
    }

    protected InputAction CreateAction(string name)
    {
        foreach (var action in actions)
            if (action.Name == name)
                throw new ArgumentException($"The set already has an action \"{name}\".", nameof(name));
        var created = new InputAction(name);
        actions.Add(created);
        return created;
    }

    protected static InputAxis CreateAxis(InputAction negative, InputAction positive) => new(negative, positive);

    protected static InputAxisPair CreateAxisPair(
        InputAction negativeX,
        InputAction positiveX,
        InputAction negativeY,
        InputAction positiveY
    ) => new(new InputAxis(negativeX, positiveX), new InputAxis(negativeY, positiveY));

    /// <summary>
    /// The directions of a stick that moves things on a screen. Some sticks rest so far from their centre that they
    /// would never leave them alone.
    /// </summary>
    protected static InputAxisPair CreateStick(
        InputAction negativeX,
        InputAction positiveX,
        InputAction negativeY,
        InputAction positiveY
    ) => new(new InputAxis(negativeX, positiveX), new InputAxis(negativeY, positiveY), InputDevice.LeastUse);

    internal void Update()
    {
        if (!enabled)
            return;
        foreach (var action in actions)
        {
            action.Update(isFirst);
            if (action.LastInputTick == Devices.UpdateTick)
                LastInputType = action.LastInputType;
        }
        isFirst = false;
    }
}
