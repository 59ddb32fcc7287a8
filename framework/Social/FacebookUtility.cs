namespace JUXFramework;

/// <summary>The social network that photos can be shared on. The desktop game is connected to none.</summary>
public static class FacebookUtility
{
    public static bool IsAvailable => false;

    /// <summary>The email address of the user who is signed in.</summary>
    public static string? Email => null;

    public static bool IsLoggedIn() => false;
}
