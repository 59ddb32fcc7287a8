using EngineLayer;

namespace JUXFramework.Editor;

/// <summary>One stretch of a <see cref="ColorBar"/>.</summary>
/// <param name="Percent">Its share of the bar, from 0 to 1.</param>
public record ColorRange(Color Color, float Percent)
{
    public ColorRange(float percent)
        : this(default(Color), percent) { }
}
