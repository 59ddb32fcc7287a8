using System.Globalization;

namespace JUXFramework;

/// <summary>A key that types: one character on each of the pages.</summary>
public sealed class OnScreenKeyboardKey : ButtonExtended
{
    public string alphaModeCharacter = "", symModeCharacter = "";
    public string nativeModeCharacter = "", nativeShiftedCharacter = ""; // the second one where it is more than a capital

    private OnScreenKeyboardMenu.KeyboardMode mode;

    /// <summary>What the key types now.</summary>
    public char Typed { get; private set; }

    private string Character => mode switch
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
        bool isShifted = capsLock && mode == OnScreenKeyboardMenu.KeyboardMode.Native && nativeShiftedCharacter.Length > 0;
        char character = isShifted ? char.Parse(nativeShiftedCharacter) : GetCharacter();
        Typed = capsLock ? char.ToUpperInvariant(character) : character;
        // A vowel or tone that is written above or below another letter needs one.
        bool isMark = char.GetUnicodeCategory(Typed) == UnicodeCategory.NonSpacingMark;
        Text!.Text = isMark ? $"–{Typed}" : Typed.ToString();
    }

    /// <summary>Without regard to caps lock.</summary>
    public char GetCharacter() => char.Parse(Character);
}
