namespace JUXFramework;

public static class AdvertPlatformFactory
{
    /// <summary>Null: no platform that the game is built for has adverts.</summary>
    public static IAdvertPlatform? Create() => null;
}
