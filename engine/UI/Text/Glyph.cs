namespace EngineLayer;

/// <summary>One glyph of a text that has been laid out. Sizes are in the units of the screen.</summary>
internal struct Glyph
{
    public FontFace? Face; // null for a sprite, and for what only takes room
    public Sprite? Sprite;
    public ushort Id;
    public int Character; // index into the text without its tags
    public float Size; // height of the em
    public float Advance,
        OffsetX,
        OffsetY;
    public float X,
        Y; // origin on the base line, from the upper left corner of the text, y upwards
    public Color32 Color;
    public bool HasColor,
        IsBold,
        IsItalic,
        EndsLine;
    public byte Direction; // as TextDirections names them

    public readonly bool RunsLeftwards => Direction == TextDirections.Leftwards;
}
