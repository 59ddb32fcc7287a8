namespace EngineLayer;

/// <summary>How a surface is laid over what has been drawn before.</summary>
internal enum BlendMode { None, Alpha, Premultiplied, Additive, Multiply, OnlyAlpha, Beneath }
