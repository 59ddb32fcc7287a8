using System;

namespace EngineLayer;

/// <summary>What a text area of the <see cref="DevOverlay"/> remembers from frame to frame.</summary>
public sealed class DevTextEditor
{
    public string Text { get; set; } = "";
    public bool HasKeyboard { get; set; }

    /// <summary>The two ends of the selection, in either order.</summary>
    public int Cursor
    {
        get => Math.Clamp(field, 0, Text.Length);
        set;
    }

    /// <inheritdoc cref="Cursor"/>
    public int Anchor
    {
        get => Math.Clamp(field, 0, Text.Length);
        set;
    }

    public int Start => Math.Min(Cursor, Anchor);
    public int End => Math.Max(Cursor, Anchor);
    public string Selected => Text[Start..End];

    public void Select(int start, int end) => (Anchor, Cursor) = (start, end);

    /// <summary>Puts a text in place of the selection, and the cursor behind it.</summary>
    public void Replace(string text)
    {
        int behind = Start + text.Length;
        Text = Text[..Start] + text + Text[End..];
        Select(behind, behind);
    }

    public void Type(TypedKey typed)
    {
        switch (typed.Key)
        {
            case Key.None:
                Replace(typed.Text);
                break;
            case Key.Return:
                Replace("\n");
                break;
            case Key.A when typed.Modifiers.HasFlag(KeyModifiers.Control):
                Select(0, Text.Length);
                break;
            case Key.Backspace or Key.Delete:
                if (Start == End)
                    Cursor += typed.Key == Key.Delete ? 1 : -1;
                Replace("");
                break;
            case Key.LeftArrow or Key.RightArrow:
                Cursor += typed.Key == Key.RightArrow ? 1 : -1;
                if (!typed.Modifiers.HasFlag(KeyModifiers.Shift))
                    Anchor = Cursor;
                break;
        }
    }
}
