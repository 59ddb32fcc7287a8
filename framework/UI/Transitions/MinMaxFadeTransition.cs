/*
 * Turns an amount into an alpha between two bounds and writes it to a group, if there is one.
 */
using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Fades a group between two alphas.</summary>
public sealed class MinMaxFadeTransition : Component, ITransitionable
{
    public float minTransparency,
        maxTransparency,
        intensityModifier = 1f;
    public UiGroup? group;

    public static MinMaxFadeTransition Create(RectPlacement? holder, float min, float max, float intensityModifier)
    {
        if (!holder.Exists())
            throw new ArgumentNullException(nameof(holder));
        var fade = holder.SceneObject.AddComponent<MinMaxFadeTransition>();
        (fade.minTransparency, fade.maxTransparency) = (min, max);
        fade.intensityModifier = intensityModifier;
        // The holder's own group is reused if it has one, so other code that sets its alpha
        // competes with this.
        fade.group = holder.SceneObject.GetOrAddComponent<UiGroup>();
        return fade;
    }

    public void Transition(float transitionAmmount)
    {
        // The modifier scales the amount, not the alpha: from 0.2 to 1 with a modifier of 0.5, the
        // full effect is 0.6.
        if (group.Exists())
            group.Alpha = Numbers.Lerp(minTransparency, maxTransparency, intensityModifier * transitionAmmount);
    }
}
