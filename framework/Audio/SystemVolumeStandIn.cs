namespace JUXFramework;

/// <summary>
/// Stands in for the volume of the device's music stream. Desktops have no such stream, so these values are fixed.
/// </summary>
public static class SystemVolumeStandIn
{
    public static float Volume => 1f;
    public static bool IsMuted => false;
}
