using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Good news at the bottom of the screen, which lets the game go on. Several pieces of news are shown one after the
/// other.
/// </summary>
internal static class Announcements
{
    private const float PollSeconds = 0.25f,
        NoticeSeconds = 4f;

    /// <param name="token">Once this is cancelled, news that has not come up yet stays unsaid.</param>
    /// <param name="onShown">Called when the player can read it.</param>
    public static async Task Show(LanguageKey news, CancellationToken token = default, Action? onShown = null)
    {
        // Notices would cover each other, and none outlasts a loading screen, which may come right after the deed.
        do await Wait.RealSeconds(PollSeconds);
        while (GameModeMachine.IsLoading || SceneObject.FindFirst<NotificationDropdownUI>().Exists());
        if (token.IsCancellationRequested)
            return;
        ThemeSounds.Play(ThemeSounds.Upgrade);
        Task notice = NotificationDropdown.CreatePopup(
            news,
            progress: false,
            animate: true,
            NoticeSeconds,
            useScaledTime: false
        );
        onShown?.Invoke();
        await notice;
    }
}
