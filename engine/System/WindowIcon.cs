using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using SDL;

namespace EngineLayer;

/// <summary>The picture by which the desktop shows the game on its taskbar and in its lists of windows.</summary>
public static unsafe partial class WindowIcon
{
    private const nuint Cardinal = 6; // the type of such numbers
    private const int BitsOfANumber = 32,
        InPlaceOfTheOld = 0;

    /// <summary>
    /// Sets the icon, of which the desktop takes the size that suits it. Does nothing without a window.
    /// </summary>
    /// <param name="sizes">Sides of the square in pixels. The first is for desktops that know only one.</param>
    /// <param name="draw">Returns the pixels for one of the sizes, row 0 at the bottom.</param>
    public static void Set(ReadOnlySpan<int> sizes, Func<int, Color32[]> draw)
    {
        if (Window.Native is null)
            return;
        SDL_Surface* icon = null;
        var numbers = new List<nuint>(); // as X wants it: width, height and pixels of each
        foreach (int size in sizes)
        {
            SDL_Surface* picture = SDL3.SDL_CreateSurface(size, size, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
            if (picture is null)
                break;
            Color32[] pixels = draw(size);
            numbers.AddRange([(nuint)size, (nuint)size]);
            for (int y = 0; y < size; y++)
            {
                var row = new Span<uint>((byte*)picture->pixels + y * picture->pitch, size);
                for (int x = 0; x < size; x++)
                {
                    Color32 pixel = pixels[(size - 1 - y) * size + x];
                    row[x] = (uint)(pixel.a << 24 | pixel.r << 16 | pixel.g << 8 | pixel.b);
                    numbers.Add(row[x]);
                }
            }
            if (icon is null)
            {
                icon = picture;
                continue;
            }
            SDL3.SDL_AddSurfaceAlternateImage(icon, picture);
            SDL3.SDL_DestroySurface(picture); // the icon keeps it
        }
        SDL3.SDL_SetWindowIcon(Window.Native, icon); // some desktops have no use for it
        SDL3.SDL_DestroySurface(icon);
        TellX(numbers);
    }

    // On X, the library only passes on the first size.
    private static void TellX(List<nuint> numbers)
    {
        SDL_PropertiesID window = SDL3.SDL_GetWindowProperties(Window.Native);
        nint display = SDL3.SDL_GetPointerProperty(window, SDL3.SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0)
            return;
        var id = (nuint)SDL3.SDL_GetNumberProperty(window, SDL3.SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        fixed (nuint* start = CollectionsMarshal.AsSpan(numbers))
            XChangeProperty(
                display,
                id,
                XInternAtom(display, "_NET_WM_ICON", false),
                Cardinal,
                BitsOfANumber,
                InPlaceOfTheOld,
                start,
                numbers.Count
            );
        XFlush(display);
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(
        nint display,
        string name,
        [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists
    );

    [LibraryImport("libX11.so.6")]
    private static partial int XChangeProperty(
        nint display,
        nuint window,
        nuint property,
        nuint type,
        int format,
        int mode,
        void* data,
        int count
    );

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);
}
