/*
 * A left click and a submit event both end in Flip, which changes IsOn only while the toggle is
 * active and interactable. The setter stores the state, fades the check mark and then calls
 * ValueChanged; code that sets IsOn takes the same path, but without that condition.
 */
using System;

namespace EngineLayer;

/// <summary>A switch that is on or off.</summary>
public class UiToggle : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Stored]
    private bool isOn;

    [Stored]
    private Graphic? checkMark;

    public Action<bool>? ValueChanged { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            ShowCheckMark(atOnce: false);
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>The graphic that is seen only while the toggle is on.</summary>
    public Graphic? CheckMark
    {
        get => checkMark;
        set
        {
            // A new mark takes on the present state with a fade of 0 seconds, and ValueChanged is
            // not called.
            checkMark = value;
            ShowCheckMark(atOnce: true);
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
            Flip();
    }

    public virtual void OnSubmit(UiEvent e)
    {
        Flip();
        e.Use();
    }

    private void Flip()
    {
        if (ActiveAndEnabled && IsInteractable)
            IsOn = !isOn;
    }

    private void ShowCheckMark(bool atOnce)
    {
        if (checkMark.Exists())
            checkMark.FadeAlpha(isOn ? 1f : 0f, atOnce ? 0f : FadeSeconds);
    }
}
