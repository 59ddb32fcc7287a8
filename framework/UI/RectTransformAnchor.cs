namespace JUXFramework;

/// <summary>Nine places in a rectangle.</summary>
public enum RectTransformAnchor
{
    Left = 0,
    Right = 1,
    Top = 2,
    Bottom = 3,
    Center = 4,
    TopLeft = 5,
    TopRight = 6,
    BottomLeft = 7,
    BottomRight = 8,
}
