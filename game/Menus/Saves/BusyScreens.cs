using System;
using JUXFramework;

namespace FOZ;

/// <summary>Shows that backups are being worked on, until it is disposed and whatever scenes are loaded meanwhile.</summary>
internal sealed class BusyScreens : IDisposable
{
    private readonly RemoteTaskMessage? message;
    private readonly CloudSaveSpinner? spinner;

    /// <param name="messageKey">With one the whole screen is covered.</param>
    /// <param name="spinner">The small mark in the corner.</param>
    public BusyScreens(string? messageKey = null, bool spinner = false)
    {
        if (messageKey is not null)
        {
            message = new RemoteTaskMessage(messageKey);
            Show(message);
        }
        if (spinner)
        {
            this.spinner = new CloudSaveSpinner("syncing");
            Show(this.spinner);
        }
    }

    public void Dispose()
    {
        message.SafeDestroy();
        spinner.SafeDestroy();
    }

    private static void Show<T>(Menu<T> menu) where T : UI
    {
        menu.DontDestroyOnLoad();
        menu.SetActive(true);
    }
}
