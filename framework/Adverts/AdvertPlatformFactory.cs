namespace JUXFramework;

public static class AdvertPlatformFactory
{
    /// <summary>Always null: no platform that the game is built for has adverts.</summary>
    public static IAdvertPlatform? Create() => null;
}
