namespace EngineLayer;

/// <summary>Whose symbols are on the buttons. Prompts choose their pictures by it.</summary>
public enum InputDeviceStyle
{
    None,
    Xbox360,
    XboxOne,
    PlayStation2,
    PlayStation3,
    PlayStation4,
    Nintendo,
}
