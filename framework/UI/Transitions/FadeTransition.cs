using EngineLayer;

namespace JUXFramework;

/// <summary>Fades a group in, or out, as the amount rises.</summary>
public sealed class FadeTransition : Component, ITransitionable
{
    /// <summary>The alpha at its faintest.</summary>
    public float transparencyValue;
    public UiGroup? group;

    [field: Stored]
    public bool InverseEffect { get; set; }

    [field: Stored]
    public float IntensityModifier { get; set; } = 1f;

    public void Transition(float transitionAmmount)
    {
        float amount = InverseEffect ? 1f - transitionAmmount : transitionAmmount;
        if (group.Exists())
            group.Alpha = Numbers.Lerp(transparencyValue, 1f, amount * IntensityModifier);
    }
}
