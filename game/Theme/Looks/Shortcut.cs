using System.Collections.Generic;
using EngineLayer;
using JUXFramework;
using Key = EngineLayer.Key;

namespace FOZ;

/// <summary>Lets one key and one button of the pad press the button on its object, wherever the focus is.</summary>
public sealed class Shortcut : KeyWatcher, IActionable
{
    public Key key;
    public ActionableType padButton;

    private readonly UiEvent submit = new();
    private ButtonExtended button = null!;
    private int appearedInFrame;

    string IActionable.Name => Name;

    IEnumerable<Actionable> IActionable.GetActionables() => [];

    bool IActionable.OwnsObject(SceneObject gameObject) => gameObject == SceneObject;

    protected override void OnStarted()
    {
        button = GetComponent<ButtonExtended>()!;
        // The theme's hint replaces the prompt's own picture.
        Actionables.AddAction(
            button.ToActionable(this, new ActionableAttribute(padButton, canShowIcon: false), button.canvas)
        );
    }

    protected override void OnEnabled() => appearedInFrame = Clock.FrameCount;

    protected override void OnKeyDown(Key pressed)
    {
        if (pressed != key || Clock.FrameCount <= appearedInFrame + 1)
            return; // what was pressed before the player saw the button wasn't meant for it
        var selected = UiEvents.Current?.Selected;
        bool isTyping = selected.Exists() && selected.GetComponent<UiInputField>() is { IsFocused: true };
        if (!isTyping && ControlFocus.TakesPresses(SceneObject))
            UiEvents.Send(SceneObject, submit, UiCalls.Submit);
    }

    protected override void OnDestroyed() => Actionables.RemoveActions(this);
}
