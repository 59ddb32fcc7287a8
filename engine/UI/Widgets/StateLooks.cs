namespace EngineLayer;

/// <summary>What the four states of a selectable look like, or are called.</summary>
public record struct StateLooks<T>(T Normal, T Highlighted, T Pressed, T Disabled)
{
    public readonly T Of(SelectableState state) =>
        state switch
        {
            SelectableState.Highlighted => Highlighted,
            SelectableState.Pressed => Pressed,
            SelectableState.Disabled => Disabled,
            _ => Normal,
        };
}
