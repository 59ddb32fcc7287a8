using SDL;

namespace EngineLayer;

/// <summary>The window of the game and what the desktop tells it.</summary>
public static class Window
{
    internal static void Open(EngineOptions options) { }
    internal static void Handle(in SDL_Event e) { }
    internal static void Show() { }
    internal static void Close() { }
}
