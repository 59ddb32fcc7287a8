using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shares photos of the gallery. The game is connected to no social network, so they become ordinary pictures, with which the player does as he likes.
/// </summary>
public sealed class FacebookPhotoUpload(params IEnumerable<ScreenshotFile> files)
{
    /// <summary>Whether all photos have become pictures.</summary>
    public bool Success { get; private set; }

    /// <summary>Notes the address of a player who is signed in to the social network, once for a profile.</summary>
    public static void RegisterEmail(IDatabase database, JUXFramework.Analytics.Analytics analytics)
    {
        if (database.Profile.HasRegisteredEmail || !FacebookUtility.IsLoggedIn()) return;
        analytics.Raise(new EmailRegistration(FacebookUtility.Email ?? ""));
        database.Profile.HasRegisteredEmail = true;
        database.SaveProfile();
    }

    /// <summary>Ends when the player has read where they are, or why they are not.</summary>
    public async Task Process()
    {
        if (await Write() is not { } pictures) return;
        Success = true;
        var (message, place) = pictures is [var only] ? ("photo_shared", only) : ("photos_shared", Folders.Pictures);
        if (!await RemoteStorage.Ask(new LanguageKey(message, place), "menu_ok", "photo_open") || await Desktop.OpenFile(place)) return;
        await Tell(new LanguageKey("photo_not_opened", place));
    }

    /// <returns>Null when it has failed, which the player has been told.</returns>
    private async Task<string[]?> Write()
    {
        ScreenshotFile[] photos = [.. files];
        var popup = new CommunicatingPopup(CommunicatingPopup.MessageState.ProcessingPhotos, cancellable: false, listener: null);
        LanguageKey reason;
        try
        {
            var writing = Task.Run(() => Array.ConvertAll(photos, SharedPicture.Write));
            await popup.Show();
            return await writing;
        }
        catch (InvalidDataException) { reason = "popup_screenshot_missing"; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning("A photo could not be shared: " + exception.Message);
            reason = new LanguageKey(exception is IOException full && Disk.IsFull(full) ? "folder_full" : "folder_unusable", Folders.Pictures);
        }
        finally { popup.Destroy(); }
        await Tell(reason);
        return null;
    }

    private static async Task Tell(LanguageKey message)
    {
        var popup = new AwaitablePopup(message, "menu_ok");
        _ = popup.Show();
        await popup;
        popup.Destroy();
    }
}
