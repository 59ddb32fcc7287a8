using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Beside a list: confirming its selection presses the first of some buttons that is there.</summary>
internal sealed class SubmitRelay : Component, ISubmitHandler
{
    public UiButton[] buttons = [];

    public void OnSubmit(UiEvent e)
    {
        if (Array.Find(buttons, static button => button.SceneObject.ActiveInTree) is not { } button) return;
        if (button.IsEnabledActiveAndInteractable()) button.OnSubmit(e);
        else ThemeSounds.Play(ThemeSounds.Error);
    }
}
