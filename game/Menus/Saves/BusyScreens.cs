using System;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shows that backups are being worked on, until it is disposed. It outlives the scenes that are loaded meanwhile.
/// </summary>
internal sealed class BusyScreens : IDisposable
{
    private readonly RemoteTaskMessage? message;
    private readonly CloudSaveSpinner? spinner;

    /// <param name="messageKey">The text of a message that covers the whole screen, or null for none.</param>
    /// <param name="spinner">Whether to show the small mark in the corner.</param>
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

    private static void Show<T>(Menu<T> menu)
        where T : UI
    {
        menu.DontDestroyOnLoad();
        menu.SetActive(true);
    }
}
