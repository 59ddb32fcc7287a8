namespace EngineLayer;

/// <summary>Draws all cameras and screens of a frame.</summary>
internal static class Renderer
{
    public static void Start(EngineOptions options) { }
    public static void DrawFrame() { }
    public static void Stop() { }
}
