using EngineLayer;

namespace JUXFramework;

/// <summary>The developer's quick overlay, to which modes and phases add their own part.</summary>
public static class QUI
{
    public static bool IsShowing => DevOverlay.Visible;

    /// <summary>True in the frame in which it is pressed.</summary>
    public static bool Button(string name) => IsShowing && DevOverlay.Button(name);
}
