using EngineLayer;

namespace JUXFramework;

/// <summary>One cell of a <see cref="UVTimer"/>.</summary>
public interface IUVTimerGlyph
{
    /// <summary>Which of the sixteen cells of the font it shows.</summary>
    long Offset { get; set; }

    /// <summary>The image that draws the cell. It gets the font's sheet and the tint.</summary>
    UiImage Image { get; }

    SceneObject SceneObject { get; }
}
