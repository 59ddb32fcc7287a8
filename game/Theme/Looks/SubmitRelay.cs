using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes confirming on the list on its object press a button: the first of some that is shown.</summary>
internal sealed class SubmitRelay : Component, ISubmitHandler, IMoveHandler
{
    public UiButton[] buttons = [];

    private UiButton? Button => Array.Find(buttons, static button => button.SceneObject.ActiveInTree);

    /// <summary>What confirming presses while this has the focus.</summary>
    public static SceneObject? TargetOf(SceneObject? selected) =>
        selected.Exists() && selected.GetComponent<SubmitRelay>()?.Button is { } button ? button.SceneObject : selected;

    /// <summary>A button that spends now means another item, at a price that the player hasn't seen yet.</summary>
    public void OnMove(MoveEvent move)
    {
        if (Array.Exists(buttons, static button => button.GetComponent<HeldBack>() != null))
            UiEvents.Current?.Tell(PressEffect.View);
    }

    public void OnSubmit(UiEvent e)
    {
        if (Button is not { } button)
            return;
        if (button.IsEnabledActiveAndInteractable())
            button.OnSubmit(e);
        else
            ThemeSounds.Play(ThemeSounds.Error);
    }
}
