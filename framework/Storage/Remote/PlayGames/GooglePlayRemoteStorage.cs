/*
 * Stores a backup as a saved game under its name, with description and creation time as JSON in
 * the game's description, and its picture as a second game under the name plus a suffix. Listing
 * pairs the two again by name, and the handles carry that pair to loading and deleting. The save
 * is always handled before its picture, so a failed picture request gives ScreenshotError while
 * the save is already stored or deleted. The service's statuses are translated into a general
 * status and the key of a text for the player.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using static JUXFramework.ISavedGameClient;

namespace JUXFramework;

/// <summary>
/// Backups in the saved games of an Android player's account, two for each: the save, and its picture.
/// </summary>
/// <param name="getClient">Returns the service, or null while there is none.</param>
public sealed partial class GooglePlayRemoteStorage(NativePlatform platform, Func<ISavedGameClient?> getClient)
    : IRemoteStorage
{
    /// <summary>
    /// The picture of "a" is "a_img". A backup's own name must not end like this, or listing takes
    /// it for a picture.
    /// </summary>
    public const string IMG_SUFFIX = "_img";

    private const string BadInput = "remote_save_error_bad_input";
    private const int PictureQuality = 75;

    public bool IsConnected => platform.IsLoggedIn && getClient() is not null;
    public bool HasErrorLanguageKey => true;

    public async Task<GetFilesResult> GetSaveFilesAsync()
    {
        // Listing may prompt a login attempt; loading, saving and deleting only check whether the
        // player is logged in.
        if (!await platform.LoginCheck(makeLoginAttempt: true))
            return BuildFailedFilesResult(Status.AuthenticationError);
        var (status, games) = await FetchGameMetadataAsync();
        if (status != Status.Success)
        {
            Bug.Breadcrumb("GetSaveFiles Failed", "Status", status.ToString());
            return BuildFailedFilesResult(status);
        }
        Metadata[] pictures = [.. games.Where(IsImageFile)];
        GooglePlayFileHandle[] handles =
        [
            .. games.Where(IsSaveFile).Select(save => new GooglePlayFileHandle(save, PictureOf(save), this)),
        ];
        // Counts pictures that no handle refers to. With "a", "a_img" and "b_img" there is one
        // handle, with its picture, and one orphan. Comparing references works because PictureOf
        // returns elements of this same array; a second picture of the same name counts as an
        // orphan too. Orphans are only logged.
        int orphans = pictures.Count(picture =>
            !Array.Exists(handles, handle => ReferenceEquals(handle.imageMetadata, picture))
        );
        if (orphans > 0)
            EngineLog.Warning($"{orphans} orphaned files detected");
        return new GetFilesResult(handles);

        // Null if the save has no picture; its handle is listed all the same.
        Metadata? PictureOf(Metadata save) =>
            Array.Find(pictures, picture => picture.Filename == save.Filename + IMG_SUFFIX);
    }

    public async Task<LoadResult> LoadAsync(ISaveFileHandle saveFile)
    {
        if (!platform.IsLoggedIn)
            return BuildFailedLoadResult(Status.AuthenticationError);
        // Only the handle's type matters here, as reading needs no more than the name.
        if (Own(saveFile, nameof(LoadAsync)) is null)
            return new LoadResult(ERemoteTaskStatus.OtherError, BadInput, true);
        var (status, data) = await Read(
            saveFile.Name,
            "Opening Save File Failed",
            "Reading Save File Failed",
            nameof(LoadAsync)
        );
        return status == Status.Success ? new LoadResult(data) : BuildFailedLoadResult(status);
    }

    public async Task<SaveResult> SaveAsync(
        string filename,
        string description,
        byte[] data,
        DateTime creationTime,
        Texture? screenshot
    )
    {
        if (!platform.IsLoggedIn)
            return BuildFailedSaveResult(Status.AuthenticationError);
        // The creation time travels in the description, from which the handle parses it when
        // listing. LastModified comes from the service instead.
        string details = new SaveMetadata(description, creationTime).ToJson();
        var status = await Write(
            filename,
            details,
            data,
            "Opening Save File Failed",
            "Committing Save Failed",
            nameof(SaveAsync)
        );
        if (status != Status.Success)
            return BuildFailedSaveResult(status);
        // By now the save is committed, so whatever happens to the picture doesn't undo it.
        if (screenshot.Exists())
            return await SaveScreenshot(
                filename + IMG_SUFFIX,
                await PictureFile.EncodeJpegAsync(
                    screenshot.Pixels,
                    screenshot.Width,
                    screenshot.Height,
                    PictureQuality
                )
            );
        Bug.Breadcrumb("Save Screenshot is null", "Filename", filename);
        // Tells the caller that the backup has no new picture, not that the save failed.
        return new SaveResult(ERemoteTaskStatus.ScreenshotError, BadInput, true);
    }

    /// <summary>
    /// Uses the picture found when the backup was listed and doesn't search for it again. If
    /// deleting the save fails, the picture is left alone, so the two stay together.
    /// </summary>
    public async Task<DeleteResult> DeleteAsync(ISaveFileHandle saveFile)
    {
        if (!platform.IsLoggedIn)
            return BuildFailedDeleteResult(Status.AuthenticationError);
        if (Own(saveFile, nameof(DeleteAsync)) is not { } handle)
            return new DeleteResult(ERemoteTaskStatus.OtherError, BadInput, true);
        var status = (await DeleteFileAsync(handle.Name)).status;
        if (Failed(status, "Deleting save file failed", handle.Name))
            return BuildFailedDeleteResult(status);
        // A backup without a picture is done once its save is deleted.
        if (handle.imageMetadata is not { } picture)
            return new DeleteResult();
        status = (await DeleteFileAsync(picture.Filename)).status;
        // ScreenshotError sets this apart from a failed deletion of the save, which is gone by
        // now. The text still names the cause, such as a timeout.
        return Failed(status, "Deleting image file failed", picture.Filename)
            ? new DeleteResult(ERemoteTaskStatus.ScreenshotError, SaveRequestStatusToLanguageCode(status), true)
            : new DeleteResult();
    }

    /// <summary>
    /// Ordinal, thus case-sensitive, like the comparison in PictureOf: "a_IMG" is a save, not a
    /// picture.
    /// </summary>
    private static bool IsImageFile(Metadata game) => game.Filename.EndsWith(IMG_SUFFIX, StringComparison.Ordinal);

    private static bool IsSaveFile(Metadata game) => !IsImageFile(game);

    /// <summary>
    /// Coarser than the text key chosen below: InternalError and BadInputError both become
    /// OtherError, but keep different texts. A new status must be added to both switches, or they
    /// throw when it first arrives.
    /// </summary>
    private static ERemoteTaskStatus SaveRequestCodeToTaskStatus(Status status) =>
        status switch
        {
            Status.Success => ERemoteTaskStatus.Success,
            Status.TimeoutError => ERemoteTaskStatus.TimeoutError,
            Status.AuthenticationError => ERemoteTaskStatus.AuthenticationError,
            Status.InternalError or Status.BadInputError => ERemoteTaskStatus.OtherError,
            _ => throw new NotImplementedException($"The service returned an unexpected status: {status}."),
        };

    private static string SaveRequestStatusToLanguageCode(Status status) =>
        status switch
        {
            Status.Success => "remote_save_success",
            Status.TimeoutError => "remote_save_error_timeout",
            Status.InternalError => "remote_save_error_internal",
            Status.AuthenticationError => "remote_save_error_authentication",
            Status.BadInputError => BadInput,
            _ => throw new NotImplementedException($"The service returned an unexpected status: {status}."),
        };

    private static GetFilesResult BuildFailedFilesResult(Status status) =>
        new(SaveRequestCodeToTaskStatus(status), SaveRequestStatusToLanguageCode(status), true);

    private static LoadResult BuildFailedLoadResult(Status status) =>
        new(SaveRequestCodeToTaskStatus(status), SaveRequestStatusToLanguageCode(status), true);

    private static SaveResult BuildFailedSaveResult(Status status) =>
        new(SaveRequestCodeToTaskStatus(status), SaveRequestStatusToLanguageCode(status), true);

    private static DeleteResult BuildFailedDeleteResult(Status status) =>
        new(SaveRequestCodeToTaskStatus(status), SaveRequestStatusToLanguageCode(status), true);

    /// <summary>
    /// Returns the handle if this class made it, otherwise null after leaving a breadcrumb. Null is
    /// accepted and reported as a mismatch, so callers need no check of their own.
    /// </summary>
    private static GooglePlayFileHandle? Own(ISaveFileHandle? saveFile, string task)
    {
        if (saveFile is GooglePlayFileHandle handle)
            return handle;
        Bug.Breadcrumb(
            "File Handle type mismatch",
            new Dictionary<string, object?>
            {
                ["Expected"] = typeof(GooglePlayFileHandle).FullName,
                ["File Handle type"] = saveFile?.GetType().FullName ?? "null",
                ["Filename"] = saveFile?.Name ?? "null",
                ["Task"] = task,
            },
            Bug.BreadcrumbType.Error
        );
        return null;
    }

    private async Task<SaveResult> SaveScreenshot(string name, byte[] bytes)
    {
        // Encoding the picture came in between, so the service may have gone since the save was
        // committed.
        if (Client() is null)
            return BuildFailedSaveResult(Status.AuthenticationError);
        var status = await Write(
            name,
            "Image File",
            bytes,
            "Opening Screenshot Failed",
            "Committing Screenshot Failed",
            nameof(SaveScreenshot)
        );
        // Keeps the cause in the text key but reports ScreenshotError as status: a timeout here
        // gives ScreenshotError with "remote_save_error_timeout".
        return status == Status.Success
            ? new SaveResult()
            : new SaveResult(ERemoteTaskStatus.ScreenshotError, SaveRequestStatusToLanguageCode(status), true);
    }
}
