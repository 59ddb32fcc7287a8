using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Beside a list: confirming its selection presses the first of some buttons that is there.</summary>
internal sealed class SubmitRelay : Component, ISubmitHandler
{
    public UiButton[] buttons = [];

    private UiButton? Button => Array.Find(buttons, static button => button.SceneObject.ActiveInTree);

    /// <summary>What confirming presses while this has the focus.</summary>
    public static SceneObject? TargetOf(SceneObject? selected) =>
        selected.Exists() && selected.GetComponent<SubmitRelay>()?.Button is { } button ? button.SceneObject : selected;

    public void OnSubmit(UiEvent e)
    {
        if (Button is not { } button) return;
        if (button.IsEnabledActiveAndInteractable()) button.OnSubmit(e);
        else ThemeSounds.Play(ThemeSounds.Error);
    }
}
