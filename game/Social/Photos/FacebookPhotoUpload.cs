using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Shares photos of the gallery. The game is connected to no social network, so they become ordinary pictures, which
/// the player can use as they like.
/// </summary>
public sealed class FacebookPhotoUpload(params IEnumerable<ScreenshotFile> files) : CommunicatingPopup.IListener
{
    private readonly CancellationTokenSource cancelling = new();

    /// <summary>Whether all photos have become pictures.</summary>
    public bool Success { get; private set; }

    /// <summary>Notes the address of a player who is signed in to the social network, once for a profile.</summary>
    public static void RegisterEmail(IDatabase database, JUXFramework.Analytics.Analytics analytics)
    {
        if (database.Profile.HasRegisteredEmail || !FacebookUtility.IsLoggedIn())
            return;
        analytics.Raise(new EmailRegistration(FacebookUtility.Email ?? ""));
        database.Profile.HasRegisteredEmail = true;
        database.SaveProfile();
    }

    /// <summary>Writes the pictures. Ends when the player has read where they are, or why they are not there.</summary>
    public async Task Process()
    {
        if (await Write() is not { } pictures)
            return;
        Success = true;
        var (message, place) = pictures is [var only] ? ("photo_shared", only) : ("photos_shared", Folders.Pictures);
        float pace = Clock.TimeScale;
        if (
            !await RemoteStorage.Ask(new LanguageKey(message, place), "menu_ok", "photo_open")
            || await Desktop.OpenFile(place)
        )
            return;
        // The desktop may need seconds to find that out. By then, the player may have resumed the run.
        if (Clock.TimeScale == pace)
            await Tell(new LanguageKey("photo_not_opened", place));
    }

    void CommunicatingPopup.IListener.Cancel() => cancelling.Cancel();

    /// <returns>Null if the player has cancelled, or if it has failed and the player has been told.</returns>
    private async Task<string[]?> Write()
    {
        ScreenshotFile[] photos = [.. files];
        var popup = new CommunicatingPopup(CommunicatingPopup.MessageState.ProcessingPhotos, cancellable: true, this);
        LanguageKey reason;
        try
        {
            var writing = Task.Run(() =>
                SharedPicture.Write(photos, Array.ConvertAll(photos, SharedPicture.Make), cancelling.Token)
            );
            // After a cancellation, the disk may still fail when nobody is waiting for it any more.
            _ = writing.ContinueWith(static late => late.Exception, TaskScheduler.Default);
            await popup.Show();
            return await writing.WaitAsync(cancelling.Token);
        }
        catch (OperationCanceledException)
        {
            return null;
        }
        catch (InvalidDataException)
        {
            reason = "popup_screenshot_missing";
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning("A photo could not be shared: " + exception.Message);
            reason = new LanguageKey(
                exception is IOException full && Disk.IsFull(full) ? "folder_full" : "folder_unusable",
                Folders.Pictures
            );
        }
        finally
        {
            popup.Destroy();
        }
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
