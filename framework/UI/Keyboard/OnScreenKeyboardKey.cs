namespace JUXFramework;

/// <summary>A key that types: one character on each of the two pages.</summary>
public sealed class OnScreenKeyboardKey : ButtonExtended
{
    public string alphaModeCharacter = "", symModeCharacter = "";

    private OnScreenKeyboardMenu.KeyboardMode mode;

    private string Character => mode == OnScreenKeyboardMenu.KeyboardMode.Alphanumeric ? alphaModeCharacter : symModeCharacter;

    public void ChangeKeyMode(OnScreenKeyboardMenu.KeyboardMode mode)
    {
        this.mode = mode;
        Text!.Text = Character;
    }

    /// <summary>Without regard to caps lock.</summary>
    public char GetCharacter() => char.Parse(Character);
}
