using JUXFramework;

namespace FOZ;

/// <summary>What a template gets before its own layout is added.</summary>
public enum ScreenKind
{
    /// <summary>
    /// A canvas of its own that slides in when it is shown, and always gives one of its controls the focus.
    /// </summary>
    Screen,

    /// <summary>
    /// Over all screens, on frosted glass, with the animator that <see cref="PopupDialogMenu{T}"/> plays.
    /// </summary>
    Popup,

    /// <summary>A canvas whose controls are for fingers and the mouse alone: keys and pad are driving.</summary>
    Hud,

    /// <summary>No canvas: an entry of a list, or another piece that is put on a screen.</summary>
    Piece,
}
