namespace EngineLayer;

/// <summary>How a whole text is to be set.</summary>
internal record struct TextSettings(TextStyle Style)
{
    public bool IsPlain,
        IsRightToLeft,
        Wraps,
        Capitals;
    public TextOverflow Overflow;
    public TextAlign Align;
    public float SmallestShare = 1f; // how far the text may shrink to fit
    public float LineSpacing = 1f; // times the font's own
    public float LetterSpacing; // in ems

    /// <summary>0 at the left, 0.5 in the middle, 1 at the right.</summary>
    public readonly float Column => (int)Align % 3 * 0.5f;

    /// <summary>0 at the top, 0.5 in the middle, 1 at the bottom.</summary>
    public readonly float Row => (int)Align / 3 * 0.5f;
}
