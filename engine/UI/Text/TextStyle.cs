namespace EngineLayer;

/// <summary>How a piece of a text is set: what the tags around it say.</summary>
internal record struct TextStyle(UiFont Font, float Size)
{
    public Color32 Color;
    public bool HasColor,
        IsBold,
        IsItalic;
    public float FixedAdvance; // for each character, in the screen's units; 0 leaves it to the font
}
