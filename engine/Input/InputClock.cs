namespace EngineLayer;

/// <summary>When the values of an action set change.</summary>
public enum InputClock
{
    /// <summary>Once a frame, at its beginning: cameras and screens.</summary>
    Frame,

    /// <summary>Right before <see cref="Component.OnInputTick"/>, once a physics step or once a frame while time stands
    /// still: driving, menus, events, painting.</summary>
    Step,
}
