namespace EngineLayer;

/// <summary>How a surface is laid over what has been drawn before.</summary>
internal enum BlendMode
{
    None, Alpha, Premultiplied, Additive, Multiply, OnlyAlpha, Beneath,

    /// <summary>As Alpha, while the target's own alpha tells later effects how much of a mirror lies there: 1 for none, a half for still water.</summary>
    Mirroring,
}
