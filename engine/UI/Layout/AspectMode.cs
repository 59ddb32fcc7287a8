namespace EngineLayer;

public enum AspectMode
{
    /// <summary>The height follows the width.</summary>
    HeightFromWidth,
    WidthFromHeight,
    /// <summary>As large as fits into the parent.</summary>
    InsideParent,
    /// <summary>As small as covers the parent.</summary>
    AroundParent,
}
