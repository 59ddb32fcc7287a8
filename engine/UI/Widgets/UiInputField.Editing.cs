/*
 * Turns typed characters and keys into changes of the text, the caret and the selection.
 * OnUpdateSelected hands characters to Insert and other keys to Press, and edits of the text end
 * in SetText, which clamps the caret and calls ValueChanged. The selection is what lies between
 * selectionAnchor and caretPosition, in either order; setting CaretPosition moves both and so
 * drops it. Edits set the text first and the caret after it, because the caret is clamped to the
 * length the text has by then.
 */
using System;
using System.Globalization;

namespace EngineLayer;

// What keys do to the text, and which characters may stand in it.
public partial class UiInputField
{
    /// <summary>Types a character at the caret, if it is allowed.</summary>
    public void Insert(char character)
    {
        // The selection is about to be replaced, so it does not count: at a limit of 5, a full
        // text with 2 characters selected counts as 3 and takes another.
        if (Limit > 0 && text.Length - (SelectionEnd - SelectionStart) >= Limit)
            return;
        // Check sees the text without the selection, so a selected minus or dot can be typed over
        // with a new one.
        string rest = text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        int at = SelectionStart;
        character = Check(rest, at, character);
        // Nothing has been changed yet, so a refused character leaves the selection standing.
        if (character == '\0')
            return;
        // From now on Focus puts the caret at the end instead of selecting the whole text.
        hasBeenTyped = true;
        SetText(rest.Insert(at, character.ToString()), tells: true);
        CaretPosition = at + 1;
    }

    /// <summary>Handles a key that types nothing itself.</summary>
    protected virtual void Press(Key key, KeyModifiers modifiers)
    {
        bool extends = (modifiers & KeyModifiers.Shift) != 0,
            commands = (modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        if (view.Exists() && view.BeginsRight) // arrows point where the caret goes
            key = key switch
            {
                Key.LeftArrow => Key.RightArrow,
                Key.RightArrow => Key.LeftArrow,
                _ => key,
            };
        switch (key)
        {
            case Key.LeftArrow:
                // Without Shift, an arrow first folds the selection to its own side: with 2 to 5
                // selected, left goes to 2 and right to 5.
                MoveCaret(!extends && SelectionStart != SelectionEnd ? SelectionStart : Before(caretPosition), extends);
                break;
            case Key.RightArrow:
                MoveCaret(!extends && SelectionStart != SelectionEnd ? SelectionEnd : After(caretPosition), extends);
                break;
            case Key.Home or Key.UpArrow:
                MoveCaret(0, extends);
                break;
            case Key.End or Key.DownArrow:
                MoveCaret(text.Length, extends);
                break;
            case Key.Backspace:
                Delete(Before(caretPosition), caretPosition);
                break;
            case Key.Delete:
                Delete(caretPosition, After(caretPosition));
                break;
            case Key.Return or Key.KeypadEnter when IsMultiline:
                Insert('\n');
                break;
            case Key.A when commands:
                (selectionAnchor, caretPosition) = (0, text.Length);
                break;
            case Key.C when commands:
                Copy();
                break;
            // Copy runs as part of the condition, so where it refuses, nothing is cut. The equal
            // ends passed to Delete do not matter, as it takes the selection instead.
            case Key.X when commands && Copy():
                Delete(caretPosition, caretPosition);
                break;
            case Key.V when commands:
                // Each character passes the limit and Check by itself, so a paste keeps what is
                // allowed and drops the rest. The first one accepted replaces the selection.
                foreach (char character in Desktop.Clipboard)
                    Insert(character);
                break;
        }
    }

    private bool Copy()
    {
        // A password must not end up where other programs can read it.
        if (SelectionStart == SelectionEnd || Content is FieldContent.Password or FieldContent.Pin)
            return false;
        Desktop.Clipboard = text[SelectionStart..SelectionEnd];
        return true;
    }

    /// <summary>Deletes the selection, or the given piece where there is none.</summary>
    private void Delete(int start, int end)
    {
        if (SelectionStart != SelectionEnd)
            (start, end) = (SelectionStart, SelectionEnd);
        if (start == end)
            return;
        SetText(text.Remove(start, end - start), tells: true);
        CaretPosition = start;
    }

    private void MoveCaret(int to, bool extends)
    {
        // Setting CaretPosition moves the anchor along, so the old one is kept to be put back when
        // the selection grows.
        int anchor = selectionAnchor;
        CaretPosition = to;
        if (extends)
            selectionAnchor = anchor;
    }

    // The caret moves over whole letters, with all their marks.
    private int After(int position) =>
        position >= text.Length ? text.Length : position + StringInfo.GetNextTextElementLength(text.AsSpan(position));

    /// <summary>
    /// Letters are measured forwards only, so this walks from the start and keeps the last place
    /// before the position. With a letter and its combining mark at the start, 2 leads to 0.
    /// </summary>
    private int Before(int position)
    {
        int last = 0;
        for (int next = 0; next < position; next = After(next))
            last = next;
        return last;
    }

    /// <summary>
    /// What a character becomes at a place in a text, by <see cref="Content"/> and <see cref="Validate"/>; '\0' when it
    /// is refused.
    /// </summary>
    protected char Check(string rest, int at, char character)
    {
        // Control characters are refused whatever the content, so of a pasted "\r\n" only the '\n'
        // can stay, and only in a field of many lines.
        if (character < ' ' && !(character == '\n' && IsMultiline))
            return '\0';
        bool isAllowed = Content switch
        {
            FieldContent.WholeNumber => char.IsAsciiDigit(character)
                || character == '-' && at == 0 && !rest.Contains('-'),
            FieldContent.Number => char.IsAsciiDigit(character)
                || character == '-' && at == 0 && !rest.Contains('-')
                || character == '.' && !rest.Contains('.'),
            FieldContent.Pin => char.IsAsciiDigit(character),
            FieldContent.Alphanumeric => char.IsAsciiLetterOrDigit(character),
            FieldContent.Name => char.IsLetter(character)
                || char.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark
                || character is ' ' or '\'' or '-',
            FieldContent.Email => char.IsAsciiLetterOrDigit(character)
                || character == '@' && !rest.Contains('@')
                || "!#$%&'*+-/=?^_`{|}~.".Contains(character),
            _ => true,
        };
        return !isAllowed ? '\0'
            : Validate is { } check ? check(rest, at, character)
            : character;
    }
}
