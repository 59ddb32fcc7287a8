using System;

namespace EngineLayer;

/// <summary>Does something when it is clicked, or submitted by keys and pad.</summary>
public class UiButton : Selectable, IPointerClickHandler, ISubmitHandler
{
    /// <summary>Handlers are added with +=; null removes them all.</summary>
    public Action? Clicked { get; set; }

    [field: Stored]
    public PressEffect Effect { get; set; } = PressEffect.Screen;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
            Press();
    }

    public virtual void OnSubmit(UiEvent e)
    {
        Press();
        e.Use();
    }

    private void Press()
    {
        if (!ActiveAndEnabled || !IsInteractable)
            return;
        UiEvents.Current?.Tell(Effect);
        Clicked?.Invoke();
    }
}
