using System.Threading;
using SDL;

namespace EngineLayer;

/// <summary>Starts the platform library part by part, and passes its events on.</summary>
internal static unsafe class PlatformEvents
{
    private static readonly Lock gate = new();
    private static SDL_InitFlags running;

    /// <summary>
    /// Starts further parts of the platform library; false when the machine lacks them, and SDL_GetError tells why.
    /// </summary>
    public static bool TryStart(SDL_InitFlags parts)
    {
        using var _ = gate.EnterScope();
        if ((running & parts) == parts)
            return true;
        SDL3.SDL_SetHint(SDL3.SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // signals are the program's own affair
        SDL3.SDL_SetHint(SDL3.SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // a touch is not a click as well
        SDL3.SDL_SetHint(SDL3.SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        if (!SDL3.SDL_Init(parts))
            return false;
        running |= parts;
        return true;
    }

    /// <summary>Ends a part and starts it anew, on any thread.</summary>
    public static bool TryRestart(SDL_InitFlags part)
    {
        using var _ = gate.EnterScope();
        if ((running & part) != 0)
            SDL3.SDL_QuitSubSystem(part);
        running &= ~part;
        return TryStart(part);
    }

    /// <summary>Handles everything that happened since the last frame, in order.</summary>
    public static void Read()
    {
        // Events can't be read while a part starts. Rather than wait, the frame leaves them to the next one.
        if (running == 0 || !gate.TryEnter())
            return;
        try
        {
            ReadAll();
        }
        finally
        {
            gate.Exit();
        }
    }

    public static void Stop()
    {
        if (running != 0)
            SDL3.SDL_Quit();
        running = 0;
    }

    private static void ReadAll()
    {
        DeviceScript.SendDue();
        SDL_Event e;
        while (SDL3.SDL_PollEvent(&e))
        {
            Window.Handle(e);
            Devices.Handle(e);
        }
        DeviceScript.FreeTexts();
    }
}
