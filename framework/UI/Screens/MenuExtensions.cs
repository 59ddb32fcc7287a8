namespace JUXFramework;

public static class MenuExtensions
{
    /// <summary>Destroys the screen, if there still is one.</summary>
    public static void SafeDestroy(this IMenu? menu)
    {
        if (menu is { IsDestroyed: false })
            menu.Destroy();
    }
}
