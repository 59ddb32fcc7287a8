namespace EngineLayer;

/// <summary>A size in pixels that a display can show, with its pictures a second.</summary>
public readonly record struct DisplayMode(int Width, int Height, float Refresh);
