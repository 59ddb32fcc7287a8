namespace FOZ;

/// <summary>How a decal takes its colour.</summary>
public enum DecalProjectorColorMode
{
    Color = 0,
    Grayscale = 1,
    Solid = 2,
    Outline = 3,
    OutlineReversed = 4,
    Glow = 5,
    Pattern = 6,
    PatternGrayscale = 7,
}
