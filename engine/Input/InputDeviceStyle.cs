namespace EngineLayer;

/// <summary>Whose symbols stand on the buttons; the pictures of prompts go by it.</summary>
public enum InputDeviceStyle { None, Xbox360, XboxOne, PlayStation2, PlayStation3, PlayStation4, Nintendo }
