namespace JUXFramework;

public enum AnimatorUpdateMode
{
    Normal = 0,

    /// <summary>Goes on while the game is paused.</summary>
    UnscaledTime = 2,
}
