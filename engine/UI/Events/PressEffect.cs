namespace EngineLayer;

/// <summary>How much a press changes of what the player sees. It decides what he can have meant by those that he made before the next picture.</summary>
public enum PressEffect
{
    /// <summary>A value where it stands: all that follows means what it says.</summary>
    Value,

    /// <summary>What other buttons are about, such as the truck on show: whoever goes on may go on, but nothing can be chosen unseen.</summary>
    View,

    /// <summary>Perhaps the whole screen: all that follows was meant for the one before.</summary>
    Screen,
}
