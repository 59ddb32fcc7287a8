using EngineLayer;

namespace FOZ;

/// <summary>Gives the focus back where it was before a popup came, and lets the cancel button take its last answer.</summary>
public sealed class PopupFocus : Component, ICancelHandler
{
    private readonly SceneObject? former = UiEvents.Current?.Selected;

    /// <summary>The way back; by custom the last of the answers.</summary>
    public UiButton? CancelAnswer { get; set; }

    public void OnCancel(UiEvent e)
    {
        if (CancelAnswer.Exists() && ControlFocus.TakesPresses(CancelAnswer.SceneObject)) CancelAnswer.OnSubmit(e);
    }

    protected override void OnDestroyed()
    {
        if (former.Exists() && UiEvents.Current is { Selected: null } events) events.Select(former);
    }
}
