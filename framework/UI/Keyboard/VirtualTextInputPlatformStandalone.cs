using EngineLayer;

namespace JUXFramework;

/// <summary>
/// On the desktop: opens the on-screen keyboard for a player with a pad. The field is disabled until the keyboard has
/// closed.
/// </summary>
public sealed class VirtualTextInputPlatformStandalone(AdvancedTextField inputField, string title)
    : VirtualTextInputPlatformNone(inputField, title),
        OnScreenKeyboardMenu.IListener
{
    private OnScreenKeyboardMenu? menu;

    // What is typed replaces a suggestion, as with a real keyboard. It stays if nothing is typed.
    private bool HasSuggestion() => field.Text == title;

    public override void OnClick()
    {
        if (!Devices.IsPadInUse || menu is not null)
            return;
        field.Unfocus(); // first: it would later switch off the typing that the keyboard has switched on
        menu = new OnScreenKeyboardMenu(
            field.Question ?? new LanguageKey(null, title),
            HasSuggestion() ? "" : field.Text,
            field.Limit,
            field.Content,
            field.Validate,
            this
        );
        menu.SetActive(true);
        field.Enabled = false;
    }

    public void OnEnter(string text)
    {
        if (!Close() || !field.Exists())
            return;
        field.Enabled = true;
        if (field.ActiveAndEnabled)
            field.Select(); // the pad continues from where it was
        if (text.Length > 0 || !HasSuggestion())
            field.SetTyped(text); // last, since a listener may close the field's screen, or move on
        if (Devices.IsPadInUse && field.Exists() && field.IsSelected && field.TakenBy.IsEnabledActiveAndInteractable())
            field.TakenBy!.Select();
    }

    public override void Dispose()
    {
        base.Dispose();
        Close();
    }

    /// <returns>Whether a keyboard was open.</returns>
    private bool Close()
    {
        if (menu is not { } open)
            return false;
        menu = null;
        open.Destroy();
        return true;
    }
}
