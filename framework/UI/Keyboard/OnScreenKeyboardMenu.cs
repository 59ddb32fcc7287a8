using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Lets a player type with a pad. It works on a copy of the text and passes that to its listener, which then destroys
/// the keyboard.
/// </summary>
public sealed class OnScreenKeyboardMenu : Menu<OnScreenKeyboardUI>
{
    public const string AssetPath = "UI/OnScreenKeyboardMenu";

    private readonly IListener listener;
    private readonly OnScreenKeyboardTextField preview;
    private bool hasEntered;

    /// <param name="title">The question that the text answers.</param>
    /// <param name="characterLimit">0 for no limit.</param>
    /// <param name="characterValidation">See <see cref="UiInputField.Validate"/>.</param>
    public OnScreenKeyboardMenu(
        LanguageKey title,
        string defaultText,
        int characterLimit,
        FieldContent contentType,
        Func<string, int, char, char>? characterValidation,
        IListener listener
    )
        : base(AssetPath)
    {
        this.listener = listener;
        preview = UI.PreviewField;
        // Set before the text, or a password would show.
        preview.Limit = characterLimit;
        preview.Content = contentType;
        preview.Validate = characterValidation;
        preview.Text = defaultText;
        preview.MoveToEnd();

        Set(UI.Title, title);
        SetText(UI.CapsLock, "keyboard_caps");
        SetText(UI.BackSpace, "keyboard_delete");
        SetText(UI.Enter, "keyboard_done");
        Set(UI.TypeHint, "keyboard_type");

        preview.OnSubmitText += _ => OnEnter();
        foreach (var key in UI.Keys)
            key.Clicked += () => Write(key);
        UI.CapsLock.Clicked += ToggleCapsLock;
        UI.BackSpace.Clicked += OnDelete;
        UI.Enter.Clicked += OnEnter;
        UI.Symbols.Clicked += OnSymbols;
        UI.Left.Clicked += preview.MoveLeft;
        UI.Right.Clicked += preview.MoveRight;
    }

    /// <summary>Latin letters, symbols, and the letters of a language with another script.</summary>
    public enum KeyboardMode
    {
        Alphanumeric = 0,
        Symbol = 1,
        Native = 2,
    }

    protected override void OnSetActive(bool active)
    {
        UI.IsInUse = active;
        if (!active)
            return;
        UI.SetKeyboardMode(UI.FirstMode);
        UI.HoldSelection();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The keyboard was closed while the player was typing, as by a change of scene: the listener still waits, and
        // the text is worth keeping.
        if (!hasEntered)
            OnEnter();
    }

    private void Write(OnScreenKeyboardKey key)
    {
        int caret = preview.CaretPosition;
        string? joined = UI.Mode == KeyboardMode.Native ? UI.Join?.Invoke(preview.Text[..caret], key.Typed) : null;
        bool needsRoom = joined is null || joined.Length > caret;
        if (needsRoom && !preview.CanInsertCharacter(preview.Text, caret, key.GetCharacter()))
            return;
        if (joined is null)
            preview.Insert(key.Typed);
        else
            preview.ReplaceBeforeCaret(joined);
    }

    private void OnDelete() => preview.DeleteBeforeCaret();

    private void ToggleCapsLock() => UI.SetCaps(!UI.CapsEnabled);

    private void OnSymbols() => UI.SetKeyboardMode(UI.NextMode);

    private void OnEnter()
    {
        hasEntered = true;
        listener.OnEnter(preview.Text);
    }

    public interface IListener
    {
        void OnEnter(string text);
    }
}
