using System;
using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Threading;
using System.Threading.Tasks;
using SDL;

namespace EngineLayer;

/// <summary>What the game asks of the desktop around it.</summary>
public static class Desktop
{
    private const int SecondsToOpen = 5;

    private static string ownClipboard = "";

    public static bool IsNetworkReachable => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>The text on the clipboard, which is shared with other programs unless there is no window.</summary>
    public static string Clipboard
    {
        get => EngineLoop.HasWindow ? SDL3.SDL_GetClipboardText() ?? "" : ownClipboard;
        set
        {
            ownClipboard = value;
            if (EngineLoop.HasWindow && !SDL3.SDL_SetClipboardText(value))
                EngineLog.Warning($"The text could not be copied: {SDL3.SDL_GetError()}");
        }
    }

    /// <summary>
    /// Shows a web page in the player's browser; false when that is not possible. Only http and https are opened.
    /// </summary>
    public static bool OpenLink(string address)
    {
        if (
            !Uri.TryCreate(address, UriKind.Absolute, out var link)
            || (link.Scheme != Uri.UriSchemeHttp && link.Scheme != Uri.UriSchemeHttps)
        )
        {
            EngineLog.Warning($"\"{address}\" is not a web address.");
            return false;
        }
        return EngineLoop.HasWindow && SDL3.SDL_OpenURL(link.AbsoluteUri);
    }

    /// <summary>
    /// Opens a file or folder of the player's in the program that they have for it; returns false if there is none.
    /// </summary>
    public static async Task<bool> OpenFile(string path)
    {
        if (!EngineLoop.HasWindow)
            return false;
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(path) { UseShellExecute = true }); // by the desktop, not by a command line
            if (opener is null || !OperatingSystem.IsLinux())
                return true;
            using var patience = new CancellationTokenSource(SecondsToOpen * 1000);
            await opener.WaitForExitAsync(patience.Token);
            return opener.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            // On some desktops, the opener runs for as long as the program that it has found.
            return true;
        }
        catch (Win32Exception exception)
        {
            EngineLog.Warning($"\"{path}\" could not be opened: {exception.Message}");
            return false;
        }
    }

    /// <summary>
    /// Shows a message in a small window of the desktop's own and waits until it is closed. It needs no running engine.
    /// </summary>
    public static unsafe void ShowMessage(string title, string message, bool isError)
    {
        var kind = isError ? SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR : SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION;
        if (!SDL3.SDL_ShowSimpleMessageBox(kind, title, message, null))
            EngineLog.Warning($"The message could not be shown in a window: {SDL3.SDL_GetError()}");
    }
}
