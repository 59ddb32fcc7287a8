using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The glyphs of a <see cref="UVTimer"/>: the ten digits, colon, period, plus and minus, on a sheet of four by four.
/// </summary>
public sealed class UVTimerFontAsset : DataAsset
{
    /// <summary>The resource path of the sheet.</summary>
    public string fontAtlas = "";

    /// <summary>How much of its cell each glyph takes.</summary>
    public float[] glyphWidths = [];

    /// <summary>The space between glyphs, in cells.</summary>
    public float defaultSpacing;

    public Sprite? FontAtlas => AssetStore.Load<Sprite>(fontAtlas);

    public float[] GlyphWidths => glyphWidths;

    public float DefaultSpacing => defaultSpacing;
}
