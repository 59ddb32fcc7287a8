using SDL;

namespace EngineLayer;

/// <summary>What the desktop draws around a window: its title bar and edges.</summary>
internal readonly record struct WindowFrame(int Left, int Top, int Right, int Bottom)
{
    private const int ShareOfTitle = 15;

    /// <summary>Guesses the frame for desktops that report neither this nor how much their panels take.</summary>
    public static WindowFrame Guess(in SDL_Rect display) =>
        new(0, display.h / ShareOfTitle, 0, display.h / ShareOfTitle);

    /// <summary>
    /// The largest window in the shape of the display, in the middle of what is free. The frame comes around it.
    /// </summary>
    public SDL_Rect Fill(in SDL_Rect display, in SDL_Rect free)
    {
        int width = free.w - Left - Right,
            height = free.h - Top - Bottom;
        var place = new SDL_Rect { w = width, h = width * display.h / display.w };
        if (place.h > height)
            (place.w, place.h) = (height * display.w / display.h, height);
        (place.x, place.y) = (free.x + Left + (width - place.w) / 2, free.y + Top + (height - place.h) / 2);
        return place;
    }
}
