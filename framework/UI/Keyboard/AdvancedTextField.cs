using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A text field that reports what the player does with it. Tab goes to the next one, Shift and Tab to the one before.
/// </summary>
public class AdvancedTextField : UiInputField, IBlockable
{
    private VirtualTextInput? virtualInput;
    private Canvas? _canvas;
    private bool isLeftToPad;

    /// <summary>
    /// The question that the text answers: the title of the on-screen keyboard, which covers the screen that asks. If
    /// null, the placeholder is used.
    /// </summary>
    public LanguageKey? Question { get; set; }

    /// <summary>The button that submits the text. It is selected once a player has typed with a pad.</summary>
    public Selectable? TakenBy { get; set; }

    public Action? OnClick { get; set; }

    // These get the current text.
    public Action<string>? OnInputFieldSelected { get; set; }
    public Action<string>? OnInputFieldDeselected { get; set; }
    public Action<string>? OnSubmitText { get; set; }

    public Navigation navigation => Navigation;
    public RectPlacement rectTransform => Rect;
    public Canvas canvas =>
        _canvas.Exists() ? _canvas : _canvas = SceneObject.GetComponentInParents<Canvas>(includeInactive: true)!;

    public override void OnPointerClick(PointerEvent pointer)
    {
        OnVirtualInput();
        base.OnPointerClick(pointer);
        OnClick?.Invoke();
    }

    public override void OnSelect(UiEvent e)
    {
        base.OnSelect(e);
        ShowPlaceholder(false);
        if (!Devices.IsPadInUse)
            Focus(); // a pad opens its own keyboard with a press
        OnInputFieldSelected?.Invoke(Text);
    }

    public override void OnDeselect(UiEvent e)
    {
        base.OnDeselect(e);
        ShowPlaceholder(true);
        OnInputFieldDeselected?.Invoke(Text);
    }

    /// <summary>For a pad, which can't point, this counts as a click.</summary>
    public override void OnSubmit(UiEvent e)
    {
        if (Devices.IsPadInUse)
        {
            e.Use();
            if (IsInteractable && !this.IsBlocked(includeNonNavigable: false))
                OnPointerClick(new VirtualPointerEventData(ActionableType.Confirm));
            return;
        }
        bool wasTyping = IsFocused;
        base.OnSubmit(e);
        if (!wasTyping)
            return;
        OnSubmitText?.Invoke(Text);
        if (this.Exists() && IsSelected)
            Focus(); // the screen has rejected the text, or another button submits it
    }

    /// <summary>
    /// Keeps the text: what happens to it is up to the screen, which the same press may close. If the screen has no way
    /// back, typing continues.
    /// </summary>
    public override void OnCancel(UiEvent e)
    {
        if (IsFocused)
            e.Use();
    }

    /// <summary>A player who puts the pad down can continue typing.</summary>
    public override void OnUpdateSelected(UiEvent e)
    {
        if (isLeftToPad && !Devices.IsPadInUse)
            Focus();
        isLeftToPad = Devices.IsPadInUse;
        base.OnUpdateSelected(e);
    }

    /// <summary>
    /// Only the left and right arrow keys move the caret: a pad, and the other two keys, leave the field.
    /// </summary>
    public override void OnMove(MoveEvent move)
    {
        if (Devices.IsPadInUse)
            Unfocus();
        if (
            IsFocused
            && !IsMultiline
            && move.Direction.IsVertical()
            && FindTowards(move.Direction) is { } next
            && next.Exists()
        )
            next.Select();
        else
            base.OnMove(move);
    }

    /// <summary>Makes sure that players without a keyboard can type, from the first click on.</summary>
    protected virtual void OnVirtualInput() =>
        virtualInput ??= new VirtualTextInput(this, Placeholder is UiText text && text.Exists() ? text.Text : "");

    protected override void Press(EngineLayer.Key key, KeyModifiers modifiers)
    {
        if (key != EngineLayer.Key.Tab)
        {
            base.Press(key, modifiers);
            return;
        }
        var next = (modifiers & KeyModifiers.Shift) != 0 ? FindAbove() : FindBelow();
        if (next is not AdvancedTextField field || !field.Exists())
            return;
        field.Select();
        field.Focus();
    }

    protected override void OnDestroyed() => virtualInput?.Dispose();

    private void ShowPlaceholder(bool shows)
    {
        if (Placeholder is { } placeholder && placeholder.Exists())
            placeholder.SceneObject.SetActive(shows);
    }
}
