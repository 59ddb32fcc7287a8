using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Beside a list: confirming its selection presses the first of some buttons that is there.</summary>
internal sealed class SubmitRelay : Component, ISubmitHandler, IMoveHandler
{
    public UiButton[] buttons = [];

    /// <summary>A button that spends is about another thing now, at a price that nobody has seen yet.</summary>
    public void OnMove(MoveEvent move)
    {
        if (Array.Exists(buttons, static button => button.GetComponent<HeldBack>() != null)) UiEvents.Current?.Tell(PressEffect.View);
    }

    public void OnSubmit(UiEvent e)
    {
        if (Array.Find(buttons, static button => button.SceneObject.ActiveInTree) is not { } button) return;
        if (button.IsEnabledActiveAndInteractable()) button.OnSubmit(e);
        else ThemeSounds.Play(ThemeSounds.Error);
    }
}
