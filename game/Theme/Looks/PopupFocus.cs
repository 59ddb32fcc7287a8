using EngineLayer;

namespace FOZ;

/// <summary>
/// Gives the focus back to where it was before a popup came, and lets the cancel button press one of the popup's
/// answers.
/// </summary>
public sealed class PopupFocus : Component, ICancelHandler
{
    private readonly SceneObject? former = UiEvents.Current?.Selected;

    /// <summary>The answer that means cancelling, by custom the last one.</summary>
    public UiButton? CancelAnswer { get; set; }

    public void OnCancel(UiEvent e)
    {
        if (CancelAnswer.Exists() && ControlFocus.TakesPresses(CancelAnswer.SceneObject))
            CancelAnswer.OnSubmit(e);
    }

    protected override void OnDestroyed()
    {
        if (former.Exists() && UiEvents.Current is { Selected: null } events)
            events.Select(former);
    }
}
