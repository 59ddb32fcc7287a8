namespace JUXFramework;

/// <summary>A screen mode: size in pixels, refresh rate in hertz.</summary>
public record struct Resolution(int width, int height, int refreshRate)
{
    public int width = width,
        height = height,
        refreshRate = refreshRate;

    public override readonly string ToString() => $"{width} x {height}, {refreshRate} Hz";
}
