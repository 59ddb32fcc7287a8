using System;
using System.Collections.Generic;
using SDL;

namespace EngineLayer;

// What is printed on the keys.
public static unsafe partial class Devices
{
    private static readonly Dictionary<Key, string> scriptedPrints = [];

    /// <summary>
    /// Increases when the player changes the keyboard layout. Anything that shows the name of a key must then update
    /// it.
    /// </summary>
    public static int KeyboardLayout { get; private set; }

    /// <summary>
    /// What is printed at the place of a key, such as "Z" for <see cref="Key.W"/> on a French keyboard. Letters are
    /// Latin ones, which Russian and Greek keyboards bear too.
    /// </summary>
    public static string PrintOn(Key key)
    {
        if (scriptedPrints.TryGetValue(key, out string? print))
            return print;
        var code = SDL3.SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, true);
        return SDL3.SDL_GetKeyName(code) is { Length: > 0 } name ? name : key.ToString();
    }

    /// <summary>Lets scripts simulate a keyboard with other letters than the real one has.</summary>
    internal static void Print(Key key, string print)
    {
        scriptedPrints[key] = print;
        KeyboardLayout++;
    }
}
