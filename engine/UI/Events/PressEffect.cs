namespace EngineLayer;

/// <summary>
/// How much a press changes of what the player sees. It decides what they can have meant by presses before the next
/// picture.
/// </summary>
public enum PressEffect
{
    /// <summary>Changes a value in its place. All presses that follow mean what they say.</summary>
    Value,

    /// <summary>
    /// Changes what other buttons refer to, like the truck on show. The player may go on looking, but can choose
    /// nothing unseen.
    /// </summary>
    View,

    /// <summary>May change the whole screen. All presses that follow were meant for the one before.</summary>
    Screen,
}
