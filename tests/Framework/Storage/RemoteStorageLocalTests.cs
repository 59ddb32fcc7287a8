/*
 * Checks the backups that RemoteStorageLocal keeps as files in a folder: saving, listing, loading
 * and deleting them, and what is reported when the folder or a description is unusable. Tests
 * drive the storage's tasks with RunUntilDone and read the results through the file handles that
 * List returns. Several tests prepare or spoil the files on disk themselves, so they depend on the
 * names "x.sav", "x.meta" and ".work".
 */
using System;
using System.IO;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class RemoteStorageLocalTests : HeadlessTest
{
    private static readonly DateTime time = new(2026, 4, 5, 6, 7, 8, DateTimeKind.Utc);

    private string Folder => Path.Combine(DataFolder, "saves");

    /// <summary>
    /// Sorted by name, so that tests can rely on the positions: "one" comes before "two".
    /// </summary>
    private static ISaveFileHandle[] List(RemoteStorageLocal storage) =>
        [.. RunUntilDone(storage.GetSaveFilesAsync()).files.OrderBy(file => file.Name)];

    [Fact]
    public void ABackupIsRestoredWithItsPicture()
    {
        var storage = new RemoteStorageLocal(Folder);
        // With 8 pixels to a row, the first 16 rows are red and the other 16 blue, which makes the
        // two edges easy to tell apart.
        var picture = new Texture(8, 32)
        {
            Pixels =
            [
                .. Enumerable.Repeat(new Color32(200, 10, 10), 128),
                .. Enumerable.Repeat(new Color32(10, 10, 200), 128),
            ],
        };
        Assert.Equal(
            ERemoteTaskStatus.Success,
            RunUntilDone(storage.SaveAsync("one", "first", [1], time, picture)).status
        );
        // Saving under the same name replaces the backup: the listing below has a single "one",
        // with the second description and data.
        Assert.Equal(
            ERemoteTaskStatus.Success,
            RunUntilDone(storage.SaveAsync("one", "again", [1, 2, 3], time, picture)).status
        );
        // Without a picture the result is an error, yet the backup itself is kept and listed
        // below. The outer message carries the reason as a nested key.
        SaveResult unseen = RunUntilDone(storage.SaveAsync("two", "", [4], time, null));
        Assert.Equal(ERemoteTaskStatus.ScreenshotError, unseen.status);
        LanguageKey told = unseen.fullErrorMessageKey;
        Assert.Equal(
            ("remote_save_screenshot_error", "remote_save_error_bad_input"),
            (told.key, Assert.IsType<LanguageKey>(Assert.Single(told.args)).key)
        );

        ISaveFileHandle[] files = List(storage);
        Assert.Equal(["one", "two"], files.Select(file => file.Name));
        Assert.Equal(("again", time), (files[0].Description, files[0].CreationTime));
        Assert.Equal([1, 2, 3], RunUntilDone(files[0].Origin.LoadAsync(files[0])).data);
        RunUntilDone(files[0].LoadScreenshotAsync());
        Assert.Equal((8, EScreenshotDownloadState.Success), (files[0].Screenshot!.Width, files[0].downloadState));
        // Unmixed red has a blue part of 10/255, about 0.04. An even blend with the upper edge
        // would give about 0.41 and fail.
        Assert.InRange(files[0].Screenshot!.Sample(0.5f, 0f).b, 0f, 0.1f); // nothing of the upper edge shows at the lower one

        RunUntilDone(storage.DeleteAsync(files[0]));
        // The handle outlives its files, so loading through it must report an error rather than
        // throw.
        Assert.Equal(ERemoteTaskStatus.OtherError, RunUntilDone(storage.LoadAsync(files[0])).status);
        Assert.Single(List(storage));
    }

    [Fact]
    public void AnUnpluggedBackupFolderIsReportedAndReusedOnceBack()
    {
        string disk = Path.Combine(DataFolder, "unplugged");
        Directory.CreateDirectory(DataFolder);
        // The link's target doesn't exist yet, so the folder's path is there but leads nowhere, as
        // with a disk that has been unplugged.
        File.CreateSymbolicLink(Folder, disk);
        var storage = new RemoteStorageLocal(Folder);
        SaveResult saved = RunUntilDone(storage.SaveAsync("one", "", [1], time, null));
        GetFilesResult listed = RunUntilDone(storage.GetSaveFilesAsync());
        // Listing has to fail as well: an empty list would look as if there were no backups.
        foreach (RemoteTaskResult result in (RemoteTaskResult[])[saved, listed])
        {
            Assert.Equal(ERemoteTaskStatus.OtherError, result.status);
            var reason = Assert.IsType<LanguageKey>(Assert.Single(result.fullErrorMessageKey.args));
            Assert.Equal(("folder_unusable", Folder), (reason.key, reason.args[0]));
        }
        // Only the disk comes back. The same storage object must work again without being rebuilt.
        Directory.CreateDirectory(disk);
        RunUntilDone(storage.SaveAsync("one", "", [1], time, null));
        Assert.Single(List(storage));
    }

    // The folder may be read-only, for example: the game itself isn't at fault.
    [Fact]
    public void AnUnwritableBackupFolderIsNamedInTheError()
    {
        var storage = new RemoteStorageLocal(Folder);
        // The constructor has already made this folder. A file of the same name then keeps it from
        // being made again, which fails even where permissions are ignored.
        Directory.Delete(Path.Combine(Folder, ".work"), recursive: true);
        File.WriteAllText(Path.Combine(Folder, ".work"), "");
        var reason = Assert.IsType<LanguageKey>(
            RunUntilDone(storage.SaveAsync("one", "", [1], time, null)).fullErrorMessageKey.args[0]
        );
        Assert.Equal("folder_unusable", reason.key);
    }

    [Theory]
    [InlineData(null, "No metadata file found.")]
    [InlineData("{\"Description\":\"old\"}", "old")]
    [InlineData("{\"Descr", "")]
    [InlineData("", "")]
    public void ABackupIsListedWhateverHappenedToItsDescription(string? meta, string expected)
    {
        var storage = new RemoteStorageLocal(Folder);
        File.WriteAllBytes(Path.Combine(Folder, "x.sav"), [5]);
        if (meta is not null)
            File.WriteAllText(Path.Combine(Folder, "x.meta"), meta);
        ISaveFileHandle file = Assert.Single(List(storage));
        Assert.Equal(expected, file.Description);
        // None of these descriptions holds a creation time, so the file's own time takes its
        // place.
        Assert.Equal(file.LastModified, file.CreationTime);
        RunUntilDone(file.LoadScreenshotAsync());
        Assert.Equal(EScreenshotDownloadState.Failed, file.downloadState);
    }

    [Fact]
    public void ADamagedDescriptionNeverHidesItsBackup()
    {
        var storage = new RemoteStorageLocal(Folder);
        RunUntilDone(storage.SaveAsync("x", "before the final", [5], time, null));
        string meta = Path.Combine(Folder, "x.meta");
        // Each damaged version overwrites the whole file, so the damage doesn't add up from one
        // try to the next.
        Damage.Try(File.ReadAllBytes(meta), bad =>
        {
            File.WriteAllBytes(meta, bad);
            // Damage may yield a wrong date or text. What counts is that the backup is still
            // listed, and with a time other than the default one.
            Assert.True(Assert.Single(List(storage)).CreationTime.Ticks > 0);
        });
    }
}
