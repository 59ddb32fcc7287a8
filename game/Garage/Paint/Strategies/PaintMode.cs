namespace FOZ;

/// <summary>What is being painted.</summary>
public enum PaintMode
{
    Colorable = 0,
    Decal = 1,
    Panel = 2,
}
