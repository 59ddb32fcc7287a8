namespace EngineLayer;

/// <summary>Where a text stands in its rectangle: three columns times three rows.</summary>
public enum TextAlign
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}
