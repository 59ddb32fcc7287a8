namespace EngineLayer;

/// <summary>What happens to a text that is larger than its rectangle.</summary>
public enum TextOverflow
{
    /// <summary>It goes on beyond the edges.</summary>
    Show,

    /// <summary>What doesn't fit is left out.</summary>
    Cut,

    /// <summary>What doesn't fit is left out, and the text ends in "…".</summary>
    Ellipsis,
}
