using System.Globalization;

namespace JUXFramework;

/// <summary>A key that types one character on each of the keyboard's pages.</summary>
public sealed class OnScreenKeyboardKey : ButtonExtended
{
    public string alphaModeCharacter = "",
        symModeCharacter = "";
    public string nativeModeCharacter = "",
        nativeShiftedCharacter = ""; // only set if it is more than the capital letter

    private OnScreenKeyboardMenu.KeyboardMode mode;

    /// <summary>The character that the key types now.</summary>
    public char Typed { get; private set; }

    private string Character =>
        mode switch
        {
            OnScreenKeyboardMenu.KeyboardMode.Alphanumeric => alphaModeCharacter,
            OnScreenKeyboardMenu.KeyboardMode.Native => nativeModeCharacter,
            _ => symModeCharacter,
        };

    public void ChangeKeyMode(OnScreenKeyboardMenu.KeyboardMode mode)
    {
        this.mode = mode;
        SetCaps(false);
    }

    public void SetCaps(bool capsLock)
    {
        bool isShifted =
            capsLock && mode == OnScreenKeyboardMenu.KeyboardMode.Native && nativeShiftedCharacter.Length > 0;
        char character = isShifted ? char.Parse(nativeShiftedCharacter) : GetCharacter();
        Typed = capsLock ? char.ToUpperInvariant(character) : character;
        // A mark that belongs above or below a letter is shown with a dash in the letter's place.
        bool isMark = char.GetUnicodeCategory(Typed) == UnicodeCategory.NonSpacingMark;
        Text!.Text = isMark ? $"–{Typed}" : Typed.ToString();
    }

    /// <summary>The key's character on the current page, regardless of caps lock.</summary>
    public char GetCharacter() => char.Parse(Character);
}
