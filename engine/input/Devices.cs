using SDL;

namespace EngineLayer;

/// <summary>Everything the player can press, push and turn.</summary>
public static class Devices
{
    internal static void Start() { }

    /// <summary>Reads the devices; frame sets change here.</summary>
    internal static void BeginFrame() { }

    /// <summary>Step sets change here, right before their controllers read them.</summary>
    internal static void BeginTick() { }

    internal static void Handle(in SDL_Event e) { }

    internal static void Stop() { }
}
