namespace EngineLayer;

public enum AspectMode
{
    /// <summary>The height follows the width.</summary>
    HeightFromWidth,
    WidthFromHeight,

    /// <summary>As large as fits into the parent.</summary>
    InsideParent,

    /// <summary>Just large enough to cover the parent.</summary>
    AroundParent,
}
