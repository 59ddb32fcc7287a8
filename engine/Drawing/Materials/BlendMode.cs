namespace EngineLayer;

/// <summary>How a surface is laid over what has been drawn before.</summary>
internal enum BlendMode
{
    None,
    Alpha,
    Premultiplied,
    Additive,
    Multiply,
    OnlyAlpha,
    Beneath,

    /// <summary>
    /// Like Alpha, but the target's alpha tells later effects how much the surface mirrors: 1 for not at all, 0.5 for
    /// still water.
    /// </summary>
    Mirroring,
}
