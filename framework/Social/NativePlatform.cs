using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The platform's game services: sign-in, achievements and leaderboards. On the desktop all of it stays on this
/// machine.
/// </summary>
public class NativePlatform(INativeServices services)
{
    public NativePlatform()
        : this(new LocalServices()) { }

    /// <summary>Raised to make the game show an achievements screen, on platforms without one of their own.</summary>
    public event Action? AchievementsRequested;

    public INativeServices Services => services;
    public bool IsLoggedIn => services.IsLoggedIn;

    /// <summary>The number of the best rank.</summary>
    public int LeaderboardIndexBase => services.LeaderboardIndexBase;
    public bool SupportsLeaderboardPagination => services.SupportsLeaderboardPagination;

    /// <param name="makeLoginAttempt">
    /// If false, the task waits until the player signs in, where that is possible at all.
    /// </param>
    /// <returns>Whether the player is signed in.</returns>
    public async Task<bool> LoginCheck(bool makeLoginAttempt)
    {
        if (IsLoggedIn || !services.CanLogIn)
            return IsLoggedIn;
        if (!makeLoginAttempt)
            await Wait.Until(() => IsLoggedIn);
        else if (!await services.LogIn())
            EngineLog.Warning("Login attempt failed.");
        return IsLoggedIn;
    }

    public void ShowAchievements() => AsyncErrorHandling.WrapErrors(LogInAndShowAchievements());

    private async Task LogInAndShowAchievements()
    {
        if (await LoginCheck(makeLoginAttempt: true) || !services.CanLogIn)
            AchievementsRequested?.Invoke();
    }

    public sealed class NotLoggedInException() : Exception("The player is not signed in.");

    public sealed class NotSupportedOnPlatformException() : Exception("This platform does not offer that.");
}
