namespace JUXFramework;

public static class ResolutionExtensions
{
    /// <summary>The resolution, scaled down in the same shape to at most the given height.</summary>
    public static Resolution ScaleToHeight(this Resolution source, int maxHeight)
    {
        if (maxHeight >= source.height)
            return source;
        float scale = (float)maxHeight / source.height;
        return source with { width = (int)(source.width * scale), height = (int)(source.height * scale) };
    }
}
