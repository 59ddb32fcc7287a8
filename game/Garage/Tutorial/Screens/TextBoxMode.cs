namespace FOZ;

/// <summary>How far from the screen's edges the tutorial's boxes keep.</summary>
public enum TextBoxMode
{
    Normal = 0,
    Mini = 1,
}
