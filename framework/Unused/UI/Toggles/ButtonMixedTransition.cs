/*
 * ShowState passes one state to three independent effects, each with its own switch, and then
 * reports it through StateShown, whichever of them ran.
 */
using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>A button that shows its state by tint, sprite and animator at once.</summary>
public class ButtonMixedTransition : ButtonExtended
{
    public bool colourTintEnabled = true,
        spriteSwapEnabled = true,
        animationEnabled;

    internal static void Trigger(Selectable control, SelectableState state)
    {
        string trigger = control.Triggers.Of(state);
        if (
            string.IsNullOrEmpty(trigger)
            || control.GetComponent<StateAnimator>() is not { Plan: not null, ActiveAndEnabled: true } animator
        )
            return;
        // Clears triggers that are still waiting from earlier states; otherwise one of them could
        // fire later and show a state that is over.
        foreach (var other in Enum.GetValues<SelectableState>())
            animator.ResetTrigger(control.Triggers.Of(other));
        animator.SetTrigger(trigger);
    }

    protected override void ShowState(SelectableState state, bool atOnce)
    {
        if (colourTintEnabled && TargetGraphic.Exists())
            TargetGraphic.FadeTint(Tints.Of(state), atOnce ? 0f : FadeSeconds);
        // Null takes the override away, so the image's own sprite shows in the normal state.
        if (spriteSwapEnabled && TargetGraphic is UiImage image)
            image.OverrideSprite = state == SelectableState.Normal ? null : Sprites.Of(state);
        if (animationEnabled)
            Trigger(this, state);
        // Comes last, so listeners run after the effects have been started.
        StateShown?.Invoke(state, atOnce);
    }
}
