namespace EngineLayer;

/// <summary>
/// Keys by their place on the keyboard, named as on an American one, so that W, A, S and D lie together on every layout.
/// The numbers are those of the platform library.
/// </summary>
public enum Key
{
    None = 0,
    A = 4, B = 5, C = 6, D = 7, E = 8, F = 9, G = 10, H = 11, I = 12, J = 13, K = 14, L = 15, M = 16, N = 17, O = 18,
    P = 19, Q = 20, R = 21, S = 22, T = 23, U = 24, V = 25, W = 26, X = 27, Y = 28, Z = 29, Digit1 = 30, Digit2 = 31,
    Digit3 = 32, Digit4 = 33, Digit5 = 34, Digit6 = 35, Digit7 = 36, Digit8 = 37, Digit9 = 38, Digit0 = 39,
    Return = 40, Escape = 41, Backspace = 42, Tab = 43, Space = 44, Minus = 45, Equals = 46, LeftBracket = 47,
    RightBracket = 48, Backslash = 49, Semicolon = 51, Apostrophe = 52, BackQuote = 53, Comma = 54, Period = 55,
    Slash = 56, CapsLock = 57, F1 = 58, F2 = 59, F3 = 60, F4 = 61, F5 = 62, F6 = 63, F7 = 64, F8 = 65, F9 = 66,
    F10 = 67, F11 = 68, F12 = 69, PrintScreen = 70, ScrollLock = 71, Pause = 72, Insert = 73, Home = 74, PageUp = 75,
    Delete = 76, End = 77, PageDown = 78, RightArrow = 79, LeftArrow = 80, DownArrow = 81, UpArrow = 82,
    KeypadDivide = 84, KeypadMultiply = 85, KeypadMinus = 86, KeypadPlus = 87, KeypadEnter = 88, Keypad1 = 89,
    Keypad2 = 90, Keypad3 = 91, Keypad4 = 92, Keypad5 = 93, Keypad6 = 94, Keypad7 = 95, Keypad8 = 96, Keypad9 = 97,
    Keypad0 = 98, KeypadPeriod = 99, Menu = 101, LeftControl = 224, LeftShift = 225, LeftAlt = 226, LeftCommand = 227,
    RightControl = 228, RightShift = 229, RightAlt = 230, RightCommand = 231,

    // Either the left or the right key.
    Shift = 512, Control = 513, Alt = 514,
}
