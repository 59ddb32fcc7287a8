using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The text above the keys of the on-screen keyboard. It shows its caret and keeps its text, whatever is selected or
/// cancelled.
/// </summary>
public sealed class OnScreenKeyboardTextField : AdvancedTextField
{
    // These treat a letter with all its marks as one, since the text may have come from a real keyboard.
    public void MoveLeft() => Press(EngineLayer.Key.LeftArrow, KeyModifiers.None);

    public void MoveRight() => Press(EngineLayer.Key.RightArrow, KeyModifiers.None);

    public void DeleteBeforeCaret() => Press(EngineLayer.Key.Backspace, KeyModifiers.None);

    public void MoveToEnd() => CaretPosition = Text.Length;

    public bool CanInsertCharacter(string text, int pos, char ch) =>
        (Limit <= 0 || text.Length < Limit) && Check(text, pos, ch) != '\0';

    public void ReplaceBeforeCaret(string text)
    {
        Text = text + Text[CaretPosition..];
        CaretPosition = text.Length;
    }

    public override void OnSelect(UiEvent e) { }

    public override void OnDeselect(UiEvent e) { }

    public override void OnCancel(UiEvent e) => e.Use();

    public override void OnSubmit(UiEvent e)
    {
        e.Use();
        OnSubmitText?.Invoke(Text);
    }

    protected override void OnEnabled()
    {
        CaretBlinks = false;
        Focus();
        MoveToEnd();
    }

    // It needs no keyboard of its own.
    protected override void OnVirtualInput() { }
}
