namespace JUXFramework;

/// <summary>The bytes of one pixel, in their order.</summary>
public enum TextureFormat
{
    Alpha8,
    RGB24,
    RGBA32,
    ARGB32,
}
