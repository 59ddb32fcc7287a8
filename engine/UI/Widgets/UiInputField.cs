using System;
using System.Globalization;
using System.Numerics;

namespace EngineLayer;

/// <summary>A line or more of text that the player types. It listens to the keyboard from a click or a submit until it loses the selection.</summary>
public class UiInputField : Selectable, IPointerClickHandler, ISubmitHandler, ICancelHandler, IUpdateSelectedHandler,
    IInitializePotentialDragHandler, IDragHandler
{
    private const float BlinkSeconds = 0.53f;

    [Stored] private string text = "";
    [Stored] private UiText? view;
    [Stored] private Graphic? placeholder;
    private string textBefore = "", masked = "";
    private FieldCaret? caret;
    private int caretPosition, selectionAnchor;
    private float blinkStart, scroll;
    private bool hasBeenTyped;

    public Action<string>? ValueChanged { get; set; }

    /// <summary>Return or the submit button, with the text as it is.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Looks at each new character: the text before it, its place, the character. Gives back the one to use, or '\0' for none.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    /// <summary>The most characters, 0 for any number.</summary>
    [field: Stored] public int Limit { get; set; }
    [field: Stored] public FieldContent Content { get; set; }

    /// <summary>Return begins a new line instead of submitting.</summary>
    [field: Stored] public bool IsMultiline { get; set; }

    [field: Stored] public bool CaretBlinks { get; set; } = true;

    /// <summary>Shows the text. It stands in a parent that clips it.</summary>
    public UiText? View
    {
        get => view;
        set
        {
            view = value;
            if (view.Exists()) view.Plain = true;
            Show();
        }
    }

    /// <summary>Seen while there is no text.</summary>
    public Graphic? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    public string Text { get => text; set => SetText(value, tells: true); }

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

    /// <summary>Starts listening to the keyboard.</summary>
    public void Focus()
    {
        if (IsFocused || !ActiveAndEnabled || !IsInteractable) return;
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
        if (!IsFocused) return;
        IsFocused = false;
        Devices.StopTextInput();
        CaretPosition = caretPosition;
        if (caret.Exists()) caret.Show([]);
    }

    /// <summary>Types a character at the caret, if it is allowed.</summary>
    public void Insert(char character)
    {
        if (Limit > 0 && text.Length - (SelectionEnd - SelectionStart) >= Limit) return;
        string rest = text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        int at = SelectionStart;
        character = Check(rest, at, character);
        if (character == '\0') return;
        hasBeenTyped = true;
        SetText(rest.Insert(at, character.ToString()), tells: true);
        CaretPosition = at + 1;
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable) return;
        bool wasFocused = IsFocused;
        Focus();
        if (pointer.IsDragging || !TryCharacterAt(pointer, out int character)) return;
        if (pointer.ClickCount > 1) (selectionAnchor, caretPosition) = (0, text.Length);
        else if (wasFocused) CaretPosition = character;
    }

    public virtual void OnInitializePotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = true;

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!IsFocused || !TryCharacterAt(pointer, out int character)) return;
        if (pointer.PressPosition != pointer.Position && selectionAnchor == 0 && caretPosition == text.Length) CaretPosition = character;
        caretPosition = character;
    }

    public virtual void OnSubmit(UiEvent e)
    {
        e.Use();
        if (!IsFocused) Focus();
        else if (!IsMultiline)
        {
            Unfocus();
            Submitted?.Invoke(text);
        }
    }

    public virtual void OnCancel(UiEvent e)
    {
        if (!IsFocused) return;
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
        if (!IsFocused) base.OnMove(move);
    }

    public virtual void OnUpdateSelected(UiEvent e)
    {
        if (!IsFocused) return;
        var typed = Devices.Typed;
        for (int i = 0; i < typed.Count && IsFocused; i++)
        {
            if (typed[i].Key == Key.None)
                foreach (char character in typed[i].Text) Insert(character);
            else Press(typed[i].Key, typed[i].Modifiers);
        }
    }

    protected internal override void OnLateFrame()
    {
        if (IsFocused && view.Exists()) ShowCaret(view);
    }

    /// <summary>A key that types nothing itself.</summary>
    protected virtual void Press(Key key, KeyModifiers modifiers)
    {
        bool extends = (modifiers & KeyModifiers.Shift) != 0, commands = (modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        if (view.Exists() && view.BeginsRight) // arrows point where the caret goes
            key = key switch { Key.LeftArrow => Key.RightArrow, Key.RightArrow => Key.LeftArrow, _ => key };
        switch (key)
        {
            case Key.LeftArrow: MoveCaret(!extends && SelectionStart != SelectionEnd ? SelectionStart : Before(caretPosition), extends); break;
            case Key.RightArrow: MoveCaret(!extends && SelectionStart != SelectionEnd ? SelectionEnd : After(caretPosition), extends); break;
            case Key.Home or Key.UpArrow: MoveCaret(0, extends); break;
            case Key.End or Key.DownArrow: MoveCaret(text.Length, extends); break;
            case Key.Backspace: Delete(Before(caretPosition), caretPosition); break;
            case Key.Delete: Delete(caretPosition, After(caretPosition)); break;
            case Key.Return or Key.KeypadEnter when IsMultiline: Insert('\n'); break;
            case Key.A when commands: (selectionAnchor, caretPosition) = (0, text.Length); break;
            case Key.C when commands: Copy(); break;
            case Key.X when commands && Copy(): Delete(caretPosition, caretPosition); break;
            case Key.V when commands:
                foreach (char character in Desktop.Clipboard) Insert(character);
                break;
        }
    }

    private bool Copy()
    {
        // A password must not end up where other programs can read it.
        if (SelectionStart == SelectionEnd || Content is FieldContent.Password or FieldContent.Pin) return false;
        Desktop.Clipboard = text[SelectionStart..SelectionEnd];
        return true;
    }

    /// <summary>Deletes the selection, or the given piece where there is none.</summary>
    private void Delete(int start, int end)
    {
        if (SelectionStart != SelectionEnd) (start, end) = (SelectionStart, SelectionEnd);
        if (start == end) return;
        SetText(text.Remove(start, end - start), tells: true);
        CaretPosition = start;
    }

    private void MoveCaret(int to, bool extends)
    {
        int anchor = selectionAnchor;
        CaretPosition = to;
        if (extends) selectionAnchor = anchor;
    }

    // Over whole letters, with all their marks.
    private int After(int position) => position >= text.Length ? text.Length : position + StringInfo.GetNextTextElementLength(text.AsSpan(position));

    private int Before(int position)
    {
        int last = 0;
        for (int next = 0; next < position; next = After(next)) last = next;
        return last;
    }

    /// <summary>What a character becomes at a place in a text, by <see cref="Content"/> and <see cref="Validate"/>; '\0' when it is refused.</summary>
    protected char Check(string rest, int at, char character)
    {
        if (character < ' ' && !(character == '\n' && IsMultiline)) return '\0';
        bool isAllowed = Content switch
        {
            FieldContent.WholeNumber => char.IsAsciiDigit(character) || character == '-' && at == 0 && !rest.Contains('-'),
            FieldContent.Number => char.IsAsciiDigit(character) || character == '-' && at == 0 && !rest.Contains('-')
                || character == '.' && !rest.Contains('.'),
            FieldContent.Pin => char.IsAsciiDigit(character),
            FieldContent.Alphanumeric => char.IsAsciiLetterOrDigit(character),
            FieldContent.Name => char.IsLetter(character) || char.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark
                || character is ' ' or '\'' or '-',
            FieldContent.Email => char.IsAsciiLetterOrDigit(character) || character == '@' && !rest.Contains('@') || "!#$%&'*+-/=?^_`{|}~.".Contains(character),
            _ => true,
        };
        return !isAllowed ? '\0' : Validate is { } check ? check(rest, at, character) : character;
    }

    private void SetText(string value, bool tells)
    {
        if (Limit > 0 && value.Length > Limit) value = value[..Limit];
        if (text == value) return;
        text = value;
        (caretPosition, selectionAnchor) = (Clamp(caretPosition), Clamp(selectionAnchor));
        Show();
        if (tells) ValueChanged?.Invoke(text);
    }

    private void Show()
    {
        if (Content is FieldContent.Password or FieldContent.Pin && masked.Length != text.Length) masked = new string('•', text.Length);
        if (view.Exists()) view.Text = Content is FieldContent.Password or FieldContent.Pin ? masked : text;
        if (placeholder.Exists()) placeholder.Enabled = text.Length == 0;
    }

    private void ShowCaret(UiText shown)
    {
        if (!caret.Exists())
        {
            var made = new SceneObject("Caret", isRect: true) { Layer = SceneObject.Layer };
            made.Placement.SetParent(shown.Rect, keepWorldPlacement: false);
            made.Rect!.AnchorMin = Vector2.Zero;
            made.Rect.AnchorMax = Vector2.One;
            made.Rect.SizeDelta = Vector2.Zero;
            made.Rect.Pivot = shown.Rect.Pivot; // so that both count from the same point
            caret = made.AddComponent<FieldCaret>();
            caret.IsTarget = false;
        }
        Rect end = shown.CaretAt(caretPosition);
        KeepInSight(shown, end);
        bool selects = SelectionStart != SelectionEnd;
        caret.Color = shown.Color.WithAlpha(selects ? 0.35f : 1f);
        if (selects && !IsMultiline)
        {
            Rect a = shown.CaretAt(SelectionStart), b = shown.CaretAt(SelectionEnd);
            caret.Show([new Rect(MathF.Min(a.X, b.X), a.Y, MathF.Abs(b.X - a.X), a.Height)]);
        }
        else if (!CaretBlinks || (Clock.UnscaledTime - blinkStart) % (2f * BlinkSeconds) < BlinkSeconds) caret.Show([end]);
        else caret.Show([]);
    }

    // A text longer than the field moves along with the caret.
    private void KeepInSight(UiText shown, Rect end)
    {
        if (IsMultiline || shown.Rect.Parent is not RectPlacement window) return;
        float left = shown.Rect.Rect.X, room = window.Rect.Width - 2f * (shown.Rect.AnchoredPosition.X + scroll), at = end.X - left;
        float wanted = Numbers.Clamp(scroll, at - room + 4f, at);
        wanted = MathF.Max(0f, wanted);
        if (MathF.Abs(wanted - scroll) < 0.5f) return;
        shown.Rect.AnchoredPosition += new Vector2(scroll - wanted, 0f);
        scroll = wanted;
    }

    private bool TryCharacterAt(PointerEvent pointer, out int character)
    {
        character = 0;
        if (!view.Exists() || !view.Rect.TryScreenToLocal(pointer.Position, out Vector2 local)) return false;
        character = Clamp(view.CharacterAt(local));
        return true;
    }

    private Rect ScreenArea()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Rect.GetWorldCorners(corners);
        return EngineLayer.Rect.FromMinMax(new Vector2(corners[0].X, corners[0].Y), new Vector2(corners[2].X, corners[2].Y));
    }

    private int Clamp(int position) => Math.Clamp(position, 0, text.Length);

    private protected override void WhenDeactivated()
    {
        Unfocus();
        base.WhenDeactivated();
    }
}
