namespace JUXFramework.Paths;

/// <summary>How a path runs through plain positions.</summary>
public enum PathType
{
    Straight = 0,
    CatmullRom = 1,
    Smooth = CatmullRom,
}
