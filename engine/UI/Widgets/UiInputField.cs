using System;

namespace EngineLayer;

/// <summary>
/// A line or more of text that the player types. It listens to the keyboard from a click or a submit until it loses the
/// selection.
/// </summary>
public partial class UiInputField
    : Selectable,
        IPointerClickHandler,
        ISubmitHandler,
        ICancelHandler,
        IUpdateSelectedHandler,
        IInitializePotentialDragHandler,
        IBeginDragHandler,
        IDragHandler
{
    [Stored]
    private string text = "";

    [Stored]
    private UiText? view;

    [Stored]
    private Graphic? placeholder;
    private string textBefore = "";
    private int caretPosition,
        selectionAnchor;
    private bool hasBeenTyped;

    public Action<string>? ValueChanged { get; set; }

    /// <summary>Called with the text when the player presses Return or the submit button.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>
    /// Checks each new character, given the text so far, the place and the character. Returns the one to use, or '\0'
    /// for none.
    /// </summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>The most characters, 0 for any number.</summary>
    [field: Stored]
    public int Limit { get; set; }

    [field: Stored]
    public FieldContent Content { get; set; }

    /// <summary>Whether Return begins a new line instead of submitting.</summary>
    [field: Stored]
    public bool IsMultiline { get; set; }

    [field: Stored]
    public bool CaretBlinks { get; set; } = true;

    /// <summary>The graphic that shows the text. It stands in a parent that clips it.</summary>
    public UiText? View
    {
        get => view;
        set
        {
            view = value;
            if (view.Exists())
                view.Plain = true;
            Show();
        }
    }

    /// <summary>The graphic that is seen while there is no text.</summary>
    public Graphic? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    public string Text
    {
        get => text;
        set => SetText(value, tells: true);
    }

    /// <summary>Whether it listens to the keyboard.</summary>
    public bool IsFocused { get; private set; }

    public int CaretPosition
    {
        get => caretPosition;
        set => (caretPosition, selectionAnchor, blinkStart) = (Clamp(value), Clamp(value), Clock.UnscaledTime);
    }

    private int SelectionStart => Math.Min(caretPosition, selectionAnchor);
    private int SelectionEnd => Math.Max(caretPosition, selectionAnchor);

    public void SetSilently(string value) => SetText(value, tells: false);

    /// <summary>Takes over what the player has typed elsewhere, and puts the caret behind it.</summary>
    public void SetTyped(string value)
    {
        hasBeenTyped = true;
        SetText(value, tells: true);
        CaretPosition = text.Length;
    }

    /// <summary>Starts listening to the keyboard.</summary>
    public void Focus()
    {
        if (IsFocused || !ActiveAndEnabled || !IsInteractable)
            return;
        IsFocused = true;
        textBefore = text;
        caretPosition = text.Length;
        selectionAnchor = hasBeenTyped ? caretPosition : 0; // only a text that was suggested makes way for the first letter
        blinkStart = Clock.UnscaledTime;
        Rect area = ScreenArea();
        Devices.StartTextInput(area);
    }

    public void Unfocus()
    {
        if (!IsFocused)
            return;
        IsFocused = false;
        Devices.StopTextInput();
        CaretPosition = caretPosition;
        if (caret.Exists())
            caret.Show([]);
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable)
            return;
        bool wasFocused = IsFocused;
        Focus();
        if (pointer.IsDragging || !TryCharacterAt(pointer.Position, out int character))
            return;
        if (pointer.ClickCount > 1)
            (selectionAnchor, caretPosition) = (0, text.Length);
        else if (wasFocused)
            CaretPosition = character;
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = true;

    /// <summary>Selects from where the pointer went down, not from where it is by now.</summary>
    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (IsFocused && TryCharacterAt(pointer.PressPosition, out int character))
            CaretPosition = character;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsFocused && TryCharacterAt(pointer.Position, out int character))
            caretPosition = character;
    }

    public virtual void OnSubmit(UiEvent e)
    {
        e.Use();
        if (!IsFocused)
            Focus();
        else if (!IsMultiline)
        {
            Unfocus();
            Submitted?.Invoke(text);
        }
    }

    public virtual void OnCancel(UiEvent e)
    {
        if (!IsFocused)
            return;
        e.Use();
        Text = textBefore;
        Unfocus();
    }

    public override void OnDeselect(UiEvent e)
    {
        Unfocus();
        base.OnDeselect(e);
    }

    /// <summary>The arrow keys move the caret while it listens.</summary>
    public override void OnMove(MoveEvent move)
    {
        if (!IsFocused)
            base.OnMove(move);
    }

    public virtual void OnUpdateSelected(UiEvent e)
    {
        if (!IsFocused)
            return;
        var typed = Devices.Typed;
        for (int i = 0; i < typed.Count && IsFocused; i++)
        {
            if (typed[i].Key is Key.Return or Key.KeypadEnter && !IsMultiline)
                break; // it ends the text, and what follows was not meant for it
            if (typed[i].Key == Key.None)
                foreach (char character in typed[i].Text)
                    Insert(character);
            else
                Press(typed[i].Key, typed[i].Modifiers);
        }
    }

    private void SetText(string value, bool tells)
    {
        if (Limit > 0 && value.Length > Limit)
            value = value[..Limit];
        if (text == value)
            return;
        text = value;
        caretPosition = Clamp(caretPosition);
        selectionAnchor = Clamp(selectionAnchor);
        Show();
        if (tells)
            ValueChanged?.Invoke(text);
    }

    private int Clamp(int position) => Math.Clamp(position, 0, text.Length);

    private protected override void WhenDeactivated()
    {
        Unfocus();
        base.WhenDeactivated();
    }
}
