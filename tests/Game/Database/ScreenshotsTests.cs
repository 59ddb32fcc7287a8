/*
 * Drives the screenshot gallery and the sharing of its photos against real files, then checks what
 * is listed, what lies on disk and what the player is told. The gallery holds twenty photos, and
 * one photo takes two files, hence the recurring count of 40 files. Tests fill the gallery,
 * disturb it through the file system, a restart or a menu, and compare the photos that are left
 * and their order. Work in progress is carried on by RunUntil, RunUntilDone or EngineLoop.Advance.
 * Clock.TimeScale and ScreenTemplate.Told are static, so the tests that set them put them back.
 */
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

public sealed class ScreenshotsTests : GameTest
{
    /// <summary>
    /// Resolved anew at each use, so that after Restart() the same expression gives the gallery of
    /// the new run. A gallery kept in a local variable would still be that of the previous run.
    /// </summary>
    private static Screenshots Gallery => Context.Current.Get<Screenshots>();

    [Fact]
    public void ANewPhotoCanBeOpenedAtOnceAndIsThereAfterARestart()
    {
        // The icon is 350 pixels wide and keeps the proportions, with the height rounded down: 350
        // * 1080 / 1920 = 196.875 gives 196.
        EnterMainThread();
        var photo = RunUntilDone(Gallery.AddScreenshotAsync(new RenderTexture(1920, 1080)));
        var picture = photo.LoadTexture(markNonReadable: false);
        var icon = photo.LoadIconTexture();
        Assert.Equal((1920, 1080, 350, 196), (picture.Width, picture.Height, icon.Width, icon.Height));
        Gallery.SetAsFavourite(photo, 2);

        Restart();
        Assert.Equal(photo, Gallery.GetFavourite(2));
    }

    [Fact]
    public void PhotosKeepTheirPixelsAndIconsAverageThem()
    {
        _ = Gallery;
        // The width of 700 is even, so i % 2 gives the same colour down a whole column. An icon
        // 350 wide merges two neighbouring columns into one pixel: (200 + 0) / 2 = 100, (10 + 30)
        // / 2 = 20 and (0 + 100) / 2 = 50. An icon that merely skipped columns would show one of
        // the two colours instead.
        Color32[] stripes =
        [
            .. Enumerable.Range(0, 700 * 4).Select(i => i % 2 == 0 ? new Color32(200, 10, 0) : new Color32(0, 30, 100)),
        ];
        var photo = new ScreenshotFile("stripes", 1, 700, 4);
        photo.Write(stripes);
        Assert.Equal(stripes, photo.LoadTexture(markNonReadable: false).Pixels);
        Assert.All(photo.LoadIconTexture().Pixels, pixel => Assert.Equal(new Color32(100, 20, 50), pixel));
    }

    [Fact]
    public void AFullGalleryDropsItsOldestUnframedPhoto()
    {
        var picture = new RenderTexture(16, 9);
        ScreenshotFile[] photos = [.. Enumerable.Range(0, 20).Select(_ => Gallery.AddScreenshot(picture))];
        // Framing the oldest photo protects it, so the 21st pushes out photos[1] and the list
        // begins with photos[0] and photos[2]. The file count shows that both files of the dropped
        // photo are deleted.
        Gallery.SetAsFavourite(photos[0], 0);
        Gallery.AddScreenshot(picture);
        Assert.Equal([photos[0], photos[2]], Gallery.Take(2));
        Assert.Equal(40, Directory.GetFiles(Screenshots.FolderPath).Length);
    }

    [Fact]
    public void TheOldestPhotoIsDroppedEvenIfDatedInTheFuture()
    {
        // The second part of a name is the id by which photos are ordered. These ids lie a year
        // ahead of the clock, so a new photo numbered by the clock alone would sort before them
        // and be taken for the oldest.
        long nextYear = System.DateTime.UtcNow.AddYears(1).Ticks;
        string[] names = [.. Enumerable.Range(0, 20).Select(i => $"{i}_{nextYear + i}_16x9_wanted")];
        _ = Gallery;
        foreach (string name in names)
            new ScreenshotFile(name, 0, 16, 9).Write(new Color32[16 * 9]);
        // Names in the order of taking. Two are added per run, so the last twenty start at index 2
        // after the first run and at index 4 after the second. The second run also shows that
        // photos numbered in the first one keep their place once they are read back.
        var taken = new System.Collections.Generic.List<string>(names);
        for (int run = 0; run < 2; run++)
        {
            Restart();
            for (int i = 0; i < 2; i++)
                taken.Add(Gallery.AddScreenshot(new RenderTexture(16, 9)).Name);
            // A separate gallery reads the folder afresh, so this compares what is on disk and not
            // the list in memory.
            Assert.Equal(taken.TakeLast(20), new Screenshots().Select(photo => photo.Name));
        }
    }

    [Fact]
    public void PhotosThatAreBeingWrittenWhenTheGameEndsReplaceOthers()
    {
        EnterMainThread();
        var picture = new RenderTexture(1280, 720);
        ScreenshotFile[] photos = [.. Enumerable.Range(0, 20).Select(_ => Gallery.AddScreenshot(picture))];
        Gallery.SetAsFavourite(photos[0], 0);
        // The tasks are deliberately not awaited. The short advance lets them begin, and the
        // restart comes while they may still be under way.
        for (int taken = 0; taken < 3; taken++)
            _ = Gallery.AddScreenshotAsync(picture);
        EngineLoop.Advance(0.05f);
        Restart();
        // Three new photos displace three old ones. photos[0] is framed and stays, so photos[1] to
        // photos[3] go and photos[4] comes second.
        Assert.Equal((20, photos[0], photos[4]), (Gallery.Count, Gallery.First(), Gallery.ElementAt(1)));
        Assert.Equal(40, Directory.GetFiles(Screenshots.FolderPath).Length);
    }

    // Whoever moves to a computer on which there are photos already has those of both in one folder. One race there
    // takes up to three.
    [Theory]
    [InlineData(21)]
    [InlineData(23)]
    [InlineData(40)]
    public void PhotosCopiedInFromAnotherComputerAreNotDeleted(int count)
    {
        for (int id = 1; id <= count; id++)
            new ScreenshotFile($"{id}_{id}_16x9_wanted", id, 16, 9).Write(new Color32[16 * 9]);
        // The gallery lists the newest twenty: of 40 photos the first listed has id 40 - 19 = 21.
        // The surplus stays on disk unlisted, in contrast to a photo that is displaced by taking a
        // new one.
        Restart();
        Assert.Equal((20, count - 19), (Gallery.Count, Gallery.First().Id));
        Assert.Equal(2 * count, Directory.GetFiles(Screenshots.FolderPath).Length);
    }

    [Fact]
    public void AutomaticPhotosMakeRoomForThePlayersOwn()
    {
        var picture = new RenderTexture(16, 9);
        var own = Gallery.AddScreenshot(picture);
        // With the player's own photo these are 21, one too many. The oldest automatic photo goes
        // although the player's own is older.
        for (int taken = 0; taken < 20; taken++)
            Gallery.AddScreenshot(picture, isWanted: false);
        Assert.Equal(own, Gallery.First());

        // What the player wanted has to be known from the file name after a restart, which is what
        // the _wanted suffix is for.
        Restart();
        // The gallery now holds the player's own photo and 19 automatic ones. The first 19 new
        // photos displace the automatic ones, and the twentieth finds nothing but wanted photos
        // and displaces the oldest of them, which is own.
        for (int taken = 0; taken < 20; taken++)
            Gallery.AddScreenshot(picture);
        Assert.DoesNotContain(own, Gallery);
        // An automatic photo must not displace a wanted one, even when there is no automatic one
        // left to give way.
        Gallery.AddScreenshot(picture, isWanted: false);
        Assert.Equal(20, Gallery.Count(photo => photo.Name.EndsWith("_wanted", System.StringComparison.Ordinal)));
    }

    [Fact]
    public void PhotosOpenOnceTheNewestIsWrittenAndTheOldestGone()
    {
        var picture = new RenderTexture(16, 9);
        ScreenshotFile[] photos = [.. Enumerable.Range(0, 20).Select(_ => Gallery.AddScreenshot(picture))];
        new PauseMenu(ScreenTemplate.Nobody<PauseMenu.IListener>()).SetActive(true);
        EngineLoop.Advance(1f);
        ScreenshotFile[] listed = [];
        // Copies the list at the moment the menu reports to its listener. Looking at the gallery
        // afterwards could not tell whether it opened too early, since by then the new photo would
        // be in the list anyway.
        ScreenTemplate.Told = (_, _) => listed = [.. Gallery];
        // The photo has to be under way before the button is pressed, or there would be nothing
        // for the opening to wait for.
        var taking = Gallery.AddScreenshotAsync(picture);
        SceneObject.FindFirst<PauseMenuUI>()!.openGallery.OnSubmit(new UiEvent());
        RunUntil(() => listed.Length > 0);
        // The callback is static and would otherwise be called in later tests too.
        ScreenTemplate.Told = null;
        Assert.Equal([.. photos[1..], RunUntilDone(taking)], listed);
    }

    /// <summary>They would open in the middle of the run that the player has gone back to.</summary>
    [Fact]
    public void PhotosDoNotOpenOnceTheirMenuIsClosed()
    {
        var menu = new PauseMenu(ScreenTemplate.Nobody<PauseMenu.IListener>());
        menu.SetActive(true);
        EngineLoop.Advance(1f);
        bool isOpen = false;
        ScreenTemplate.Told = (_, _) => isOpen = true;
        var taking = Gallery.AddScreenshotAsync(new RenderTexture(16, 9));
        SceneObject.FindFirst<PauseMenuUI>()!.openGallery.OnSubmit(new UiEvent());
        // Closes the menu after the button was pressed but before the photo is awaited, so the
        // request to open is still pending.
        menu.SetActive(false);
        RunUntilDone(taking);
        // The photo is done by now. A further second gives an opening that was merely delayed the
        // time to show up.
        EngineLoop.Advance(1f);
        ScreenTemplate.Told = null;
        Assert.False(isOpen);
    }

    // A link to a missing folder fails as a full disk does, also for an administrator.
    [Fact]
    public void AFailedPhotoDoesNotDisplaceAnOldOne()
    {
        EnterMainThread();
        var picture = new RenderTexture(16, 9);
        ScreenshotFile[] photos = [.. Enumerable.Range(0, 20).Select(_ => Gallery.AddScreenshot(picture))];
        string away = Screenshots.FolderPath + " elsewhere";
        // The folder is moved and not deleted, so that the old photos can be put back and compared
        // at the end.
        Directory.Move(Screenshots.FolderPath, away);
        File.CreateSymbolicLink(Screenshots.FolderPath, IOPath.Combine(DataFolder, "unplugged"));
        Assert.Null(RunUntilDone(Gallery.TryAddScreenshotAsync(picture)));
        Assert.True(ShownScreens.ShowsText(Screenshots.FolderPath));
        // Deletes the link itself and not what it points to. It has to go first, because
        // Directory.Move fails if the destination exists.
        File.Delete(Screenshots.FolderPath);
        Directory.Move(away, Screenshots.FolderPath);
        Assert.Equal(photos, Gallery);
        Assert.Equal(40, Directory.GetFiles(Screenshots.FolderPath).Length);
    }

    [Fact]
    public void PhotosAreReadOnceTheirFolderIsBack()
    {
        var photo = Gallery.AddScreenshot(new RenderTexture(16, 9));
        string away = Screenshots.FolderPath + " elsewhere";
        // The folder is exchanged within the restart, so that the new run meets the dangling link
        // when it first looks for photos.
        Restart(() =>
        {
            Directory.Move(Screenshots.FolderPath, away);
            File.CreateSymbolicLink(Screenshots.FolderPath, IOPath.Combine(DataFolder, "unplugged"));
        });
        Assert.Empty(Gallery);
        Assert.False(Gallery.TryOpenFolder());
        File.Delete(Screenshots.FolderPath);
        Directory.Move(away, Screenshots.FolderPath);
        // Opening the folder also reads it again: the same gallery that was empty now lists the
        // photo, without another restart.
        Assert.True(Gallery.TryOpenFolder());
        Assert.Equal([photo], Gallery);
    }

    [Fact]
    public void SharedPhotosCarryTheLogoAndOverwriteNoOtherFile()
    {
        const int width = 640,
            height = 360;
        // Red follows the row and green the column, so a shifted or mirrored picture would differ
        // nearly everywhere. The values stay within a byte: 359 / 2 = 179 and 639 / 4 = 159.
        Color32[] sky =
        [
            .. Enumerable
                .Range(0, width * height)
                .Select(static i => new Color32((byte)(i / width / 2), (byte)(i % width / 4), 90)),
        ];
        _ = Gallery;
        var first = Photo(7);
        var second = Photo(8); // taken in the same second
        first.Write(sky);
        second.Write([.. sky.Reverse()]);
        // Photo names carry the time in UTC, while shared files are named by local time. The
        // expected name is therefore converted and does not depend on the time zone of the
        // computer.
        string taken = new System.DateTime(2026, 7, 4, 12, 30, 5, System.DateTimeKind.Utc)
            .ToLocalTime()
            .ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture);
        Directory.CreateDirectory(Folders.Pictures);
        // Takes the first number for this second, so that the numbering has to begin at 02.
        File.WriteAllText(IOPath.Combine(Folders.Pictures, taken + " 01.png"), "somebody's own");
        // Both photos are of the same second and get separate numbers. Sharing the first one again
        // finds the identical picture and returns 02 instead of adding a file, so three files are
        // in the folder in the end. Formatting the date with the current culture would give a
        // different year here.
        Cultures.In("ar-SA", () =>
            Assert.Equal(
                [taken + " 02.png", taken + " 03.png", taken + " 02.png"], // in a language with another calendar
                Share(first, second, first).Select(IOPath.GetFileName)
            )
        );
        Assert.Equal(3, Directory.GetFiles(Folders.Pictures).Length);
        Assert.Equal("somebody's own", File.ReadAllText(IOPath.Combine(Folders.Pictures, taken + " 01.png")));

        Color32[] shared = PictureFile
            .Decode(File.ReadAllBytes(IOPath.Combine(Folders.Pictures, taken + " 02.png")))
            .Pixels;
        // The logo may change between 1 % and 5 % of the 230,400 pixels, that is 2,304 to 11,520.
        // Rows count from the bottom, so i / width < height / 4 is the lowest quarter.
        int[] changed = [.. Enumerable.Range(0, sky.Length).Where(i => shared[i] != sky[i])];
        Assert.InRange(changed.Length, width * height / 100, width * height / 20);
        Assert.All(changed, static i =>
            Assert.True(
                i % width > width * 3 / 4 && i / width < height / 4,
                "The logo is not in the lower right corner."
            )
        );

        // Pictures and photos are matched by index, so both arrays must have the same order and
        // length.
        static string[] Share(params ScreenshotFile[] photos) =>
            SharedPicture.Write(photos, System.Array.ConvertAll(photos, SharedPicture.Make), CancellationToken.None);

        static ScreenshotFile Photo(int id) =>
            new($"2026-07-04--12-30-05_{id}_{width}x{height}_wanted", id, width, height);
    }

    [Theory]
    [InlineData(true, "can't use the folder")]
    [InlineData(false, "missing or damaged")]
    public void AFailedShareExplainsWhyAndKeepsThePhoto(bool isWhole, string reason)
    {
        EnterMainThread();
        var photo = Gallery.AddScreenshot(new RenderTexture(16, 9));
        // Either a file stands where the parent of the pictures folder would be, so that the
        // folder can't be created, or the photo's data is cut to 99 bytes, fewer than its 16 * 9 =
        // 144 pixels.
        if (isWhole)
            File.WriteAllText(IOPath.GetDirectoryName(Folders.Pictures)!, "in the way");
        else
            File.WriteAllBytes(IOPath.Combine(Screenshots.FolderPath, photo.Name + ".bytes"), new byte[99]);
        var upload = new FacebookPhotoUpload(photo);
        var sharing = upload.Process();
        RunUntil(() => ShownScreens.ShowsText(reason));
        // The upload does not finish until the message is dismissed.
        SceneObject.FindFirst<PopupDialogUI>()!.continueButton.Clicked!();
        RunUntilDone(sharing);
        Assert.False(upload.Success);
        Assert.Equal([photo], Gallery);
    }

    /// <summary>The desktop may need seconds to find that there is no viewer.</summary>
    [Theory]
    [InlineData(0f, true)]
    [InlineData(1f, false)]
    public void AMissingPhotoViewerIsReportedOnlyWhilePaused(float pace, bool isTold)
    {
        EnterMainThread();
        Clock.TimeScale = 0f; // in the pause menu
        var sharing = new FacebookPhotoUpload(Gallery.AddScreenshot(new RenderTexture(16, 9))).Process();
        RunUntil(() => SceneObject.FindFirst<ConfirmDialogUI>().Exists());
        // With a pace of 1 the run goes on before the viewer is asked for, so the message would
        // appear in the middle of driving. With 0 the game stays paused and the message is due.
        Clock.TimeScale = pace;
        SceneObject.FindFirst<ConfirmDialogUI>()!.yesButton.Clicked!();
        // Waits for either outcome. Where the message is shown, the task is still waiting for its
        // button, so being incomplete means that the player was told.
        RunUntil(() => sharing.IsCompleted || ShownScreens.ShowsText("No program"));
        Assert.Equal(isTold, !sharing.IsCompleted);
        if (isTold)
            SceneObject.FindFirst<PopupDialogUI>()!.continueButton.Clicked!();
        RunUntilDone(sharing);
        Clock.TimeScale = 1f;
    }

    // Reading from a pipe without a writer blocks, as reading from a disk that hangs does.
    [Fact]
    public void SharingPhotosFromAHangingDiskCanBeCancelled()
    {
        if (!System.OperatingSystem.IsLinux())
            return;
        EnterMainThread();
        var first = Gallery.AddScreenshot(new RenderTexture(16, 9));
        var photo = Gallery.AddScreenshot(new RenderTexture(16, 9));
        string file = IOPath.Combine(Screenshots.FolderPath, photo.Name + ".bytes");
        File.Delete(file);
        // The pipe takes the place of the second photo's data, so the first one can be read while
        // the second read blocks.
        Process.Start("mkfifo", file).WaitForExit();
        var upload = new FacebookPhotoUpload(first, photo);
        var sharing = upload.Process();
        EngineLoop.Advance(1f);
        Thread.Sleep(500); // enough for the first one
        SceneObject.FindFirst<PopupDialogUI>()!.continueButton.OnSubmit(new UiEvent());
        // The upload has to end while the read is still blocked, since the pipe gets its writer
        // only afterwards.
        RunUntilDone(sharing);
        Assert.False(upload.Success);
        Process.Start("dd", ["if=/dev/null", $"of={file}", "status=none"]).WaitForExit(); // ends the read
        Assert.False(Directory.Exists(Folders.Pictures)); // not even the first one is there
    }

    // A disk that hangs may go on later, when the player no longer wants the picture.
    [Fact]
    public void ACancelledPhotoLeavesNoPicture()
    {
        ScreenshotFile[] photos = [Gallery.AddScreenshot(new RenderTexture(16, 9))];
        // The pictures are made beforehand, so the cancelled token can only take effect in Write.
        byte[][] pngs = System.Array.ConvertAll(photos, SharedPicture.Make);
        Assert.Throws<System.OperationCanceledException>(() =>
            SharedPicture.Write(photos, pngs, new CancellationToken(true))
        );
        // GetFiles throws if the folder is missing, so this also requires that Write has created
        // it before giving up.
        Assert.Empty(Directory.GetFiles(Folders.Pictures));
    }

    // Cancelling can come too late, but must not leave some of them.
    [Fact]
    public void CancellingWhilePicturesAreWrittenLeavesAllOrNone()
    {
        // Different widths make the pictures differ. Identical ones could share a file, and the
        // count of 20 would no longer hold.
        ScreenshotFile[] photos =
        [
            .. Enumerable.Range(1, 20).Select(width => Gallery.AddScreenshot(new RenderTexture(width, 9))),
        ];
        byte[][] pngs = System.Array.ConvertAll(photos, SharedPicture.Make);
        Directory.CreateDirectory(Folders.Pictures);
        using var cancelling = new CancellationTokenSource();
        var writing = Task.Run(() => SharedPicture.Write(photos, pngs, cancelling.Token));
        // Cancels as soon as the first picture is visible, to hit the middle of the writing. The
        // check for completion ends the wait if the task fails before there is one.
        SpinWait.SpinUntil(() => writing.IsCompleted || Directory.GetFiles(Folders.Pictures, "*.png").Length > 0);
        cancelling.Cancel();
        // WaitAny does not throw when the task was cancelled, unlike Wait, so the outcome can be
        // examined below.
        Task.WaitAny(writing);
        // Counts all files and not just pictures, so leftovers of unfinished writing would be
        // noticed too.
        Assert.Equal(writing.IsCompletedSuccessfully ? 20 : 0, Directory.GetFiles(Folders.Pictures).Length);
    }

    [Theory]
    [InlineData("no list")]
    [InlineData("[\"gone\"]")]
    [InlineData("[null, null, null, null, null]")]
    public void StrayFilesAndDamagedFavouritesDoNoHarm(string favourites)
    {
        var photo = Gallery.AddScreenshot(new RenderTexture(16, 9));
        // These are names that can't be parsed, a photo without an icon and one without any
        // pixels. The last entry overwrites the data of the real photo but leaves its icon, so
        // that it is still listed and fails when it is loaded.
        foreach (
            string name in new[]
            {
                "a_b_c",
                "a_b_c_Icon",
                "lone_5_16x9",
                "x",
                "x_Icon",
                "flat_6_0x0",
                "flat_6_0x0_Icon",
                photo.Name,
            }
        )
            File.WriteAllBytes(IOPath.Combine(Screenshots.FolderPath, name + ".bytes"), [1, 2, 3]);
        Preferences.Set(Screenshots.FAVOURITES_KEY, favourites);

        var gallery = new Screenshots();
        // There are three frames whatever the stored list looks like: unreadable text, the name of
        // a photo that is gone and a list that is too long all leave them empty.
        Assert.Equal([true, true, true], gallery.Favourites.Select(name => name is null));
        photo = Assert.Single(gallery);
        Assert.Same(AssetStore.Load<Texture>(ScreenshotFile.MissingPicture), photo.LoadTexture(markNonReadable: false));
        Assert.True(photo.IsMissingTexture);
    }
}
