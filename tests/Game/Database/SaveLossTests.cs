/*
 * Checks that a save which lost files or bytes between two runs is repaired, reported to the
 * player or refused without further harm. Some tests work in memory: MakeRichSave plays a little
 * and returns the stored bytes, With copies them into a MemoryStorage with one entry changed, and
 * Load runs a new GameDatabase over the result. Others change real files under DataFolder in the
 * callback given to Restart, which runs between the old run and the new one. Player, Saves and the
 * shown screens are shared with the running game, so cash, backups and older copies have to be
 * taken before the step that changes them.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Saves whose files are deleted, cut short or damaged between two runs of the game.</summary>
public sealed class SaveLossTests : GameTest
{
    /// <summary>
    /// Part of the message for a loss that was mended without asking. Tests look for it as proof
    /// that the player was told, and for its absence where nothing was lost.
    /// </summary>
    private const string Notice = "as well as we could";

    /// <summary>
    /// Looked up on each use instead of being kept in a field, so the result follows whatever
    /// Context.Current is at that moment, also after a Restart.
    /// </summary>
    private static IStorage Today => Context.Current.Get<IStorage>();
    private static RemoteStorage Backups => Globals.RemoteStorage;
    private static INativeServices Services => Context.Current.Get<NativePlatform>().Services;

    /// <summary>
    /// Silent losses are collected and asserted once at the end, so a single run names each file
    /// and kind of damage that went unnoticed instead of stopping at the first.
    /// </summary>
    [Fact]
    public void DamageToAnySaveFileIsRepairedOrReported()
    {
        Dictionary<StorageKey, byte[]> whole = MakeRichSave(trucks: 1);
        // The fixed seed repeats the same cuts and flips on each run, so a failure can be
        // reproduced.
        var random = new Random(1);
        var silent = new List<string>();
        foreach (var (key, bytes) in whole)
        {
            // The upper bound of Next is exclusive, so a file of 100 bytes is cut to between 1 and
            // 99 bytes and never stays whole.
            byte[]?[] damaged =
            [
                null,
                [],
                bytes[..random.Next(1, bytes.Length)],
                Flip(bytes, random),
                Flip(bytes, random),
            ];
            // The index names the damage in the failure message: 0 is a deleted file, 1 and 2 are
            // cuts (1 leaves 0 bytes), 3 and 4 are flipped bits.
            foreach (var (way, left) in damaged.Index())
                if (!IsIntactOrReported(whole, key, left))
                    silent.Add($"{key}, {(way == 0 ? "gone" : way < 3 ? $"cut to {left!.Length}" : "flipped")}");
        }
        Assert.Empty(silent);
    }

    // Nobody can read a link to itself, whatever their rights.
    [Theory]
    [InlineData("FOZ.Indexes.Profile", true)]
    [InlineData("FOZ.Indexes.Trucks", true)]
    [InlineData("FOZ.Indexes.Audio", false)]
    [InlineData("db.meta", false)]
    [InlineData("db.rows", false)]
    public void UnreadableFilesAreReportedAndSetAside(string name, bool isAsked)
    {
        MakeRichSave();
        // The backup has to exist before the file is spoilt, because the profile case below gets
        // its cash back from it.
        RunUntilDone(Backups.SaveInternal("save_1", manualSave: true));
        long cash = Player.Cash;
        string file = Directory.GetFiles(Path.Combine(DataFolder, "data"), "*" + name, SearchOption.AllDirectories)[0];
        // The saves are not loaded during the restart, so that the test can make the first load
        // itself and catch what it throws.
        Restart(
            () =>
            {
                File.Delete(file);
                File.CreateSymbolicLink(file, file);
            },
            loadsSaves: false
        );
        EnterMainThread();
        var storage = RunUntilDone(Context.Current.GetAsync<IStorage>());
        if (isAsked)
        {
            Assert.ThrowsAny<GameDatabase.GameDatabaseAccessException>(() => Load(storage));
            Assert.True(Path.Exists(file)); // the player has not answered yet
        }
        // The cash is read from the profile, so once that file is unreadable only the backup can
        // supply it. The other cases still have their profile and skip this step.
        if (name.EndsWith("Profile", StringComparison.Ordinal))
        {
            var backup = RunUntilDone(Context.Current.Get<IRemoteStorage>().GetSaveFilesAsync()).files.Single();
            var restored = RunUntilDone(
                Context.Current.Get<RemoteStorage>().LoadFileAsync(backup, RemoteStorage.LoadFileMode.StorageOnly, null)
            );
            Assert.Equal(ERemoteTaskStatus.Success, restored.status);
        }
        // Only the profile and truck cases need the player's consent. The other three must load
        // without it, and the message naming the file must follow in all five.
        Assert.Equal(cash, Load(storage, acceptsLosses: isAsked).Profile.Cash);
        RunUntil(() => ShownScreens.ShowsText(Path.GetFileName(file)));
        // The link itself must have been moved, not followed: the single entry on the shelf still
        // points to the old path.
        Assert.Equal(
            file,
            new FileInfo(
                Directory.GetFiles(SaveShelf.Folder, Path.GetFileName(file), SearchOption.AllDirectories).Single()
            ).LinkTarget
        );
        // Consent is not given this time, so this load throws if the loss was not settled by the
        // one before.
        Load(storage);
    }

    // The rest of the saves stays as it was, and the loss is not brought up again.
    [Theory]
    [InlineData("HighScores")]
    [InlineData("Statistics")]
    [InlineData("Decals")]
    [InlineData("Careers")]
    [InlineData("Trucks")]
    public void ThePlayerCanContinueWithoutTheLostData(string table)
    {
        Dictionary<StorageKey, byte[]> whole = MakeRichSave();
        StorageKey lost = whole.Keys.First(key => IsOf(key, table));
        // The row is first missing and then cut by its last 50 bytes, which needs a row of at
        // least 50 bytes.
        foreach (byte[]? left in (byte[]?[])[null, whole[lost][..^50]])
        {
            var storage = With(whole, lost, left);
            var loss = Assert.Throws<GameDatabase.LossException>(() => Load(storage));
            Assert.NotEmpty(loss.Things);
            // A refused load must not touch the storage. For the deleted row both sides are null,
            // for the cut one both are the shortened bytes.
            Assert.Equal(left, storage.Read(lost));

            var player = Load(storage, acceptsLosses: true).Profile;
            // MakeRichSave gives two trucks and only one row is taken, so one truck remains in the
            // Trucks case and both remain in the others.
            Assert.Equal((Player.Cash, table == "Trucks" ? 1 : 2), (player.Cash, player.Trucks.Count));
            // The career was started with the first truck, so it is expected to end with the
            // truck's row as well as with its own.
            Assert.Equal(table is "Careers" or "Trucks", player.CurrentCareer is null);
            Assert.Equal(table == "HighScores", player.HighScores.HighScores.Count == 0);
            Load(storage);
        }
    }

    // A truck swaps to its spare parts by itself, and the shop tries on every part that it sells.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ATruckWhoseSparePartsWereLostCanStillBeUpgraded(bool isPro)
    {
        // GiveTruck leaves its truck with the player, while a generated one has to be added by
        // hand before it is saved.
        Truck truck = isPro ? TruckGenerator.CreateVoziDorud() : GiveTruck();
        if (isPro)
            Player.AddTruck(truck);
        Saves.SaveTruck(truck);
        EnterMainThread();
        var storage = new MemoryStorage();
        storage.Restore(Today.Backup());
        Load(storage);
        // Loading an undamaged copy must not rewrite any row. Otherwise the spare parts deleted
        // below would not be the only difference.
        Assert.Equal(Rows(Today.Backup()), Rows(storage.Backup()));

        // The dot ends the number, so that part 1 matches "1." but not the start of "12.".
        var spares = truck.AllParts().Except(truck.EquippedParts()).Select(part => part.AutoId + ".").ToHashSet();
        StorageKey[] lost = [.. storage.GetKeys().Where(key => IsOf(key, "Parts") && spares.Any(key.Name.StartsWith))];
        // One row for each spare shows that the filter found neither too few rows nor rows of
        // other parts.
        Assert.Equal(spares.Count, lost.Length);
        foreach (StorageKey key in lost)
            storage.Delete(key);
        // Consent is not given, so the load throws if missing spares count as a loss to ask about.
        // The loop after it passes if no comparison throws.
        Truck mended = Load(storage).Profile.Trucks[0]!;
        foreach (PartData part in DataInfo.ByAssignableType<PartData>().Where(part => part.CompatibleWith(mended)))
            mended.CompareToEquipped(part);
    }

    // A synchroniser may bring back the profile from before a purchase, and with it a smaller garage.
    [Fact]
    public void AnOlderProfileIsReportedAndCostsNoTruck()
    {
        GiveTruck();
        // This copy must be taken before MakeRichSave, while the player has one truck.
        // MakeRichSave then adds two, which gives the three trucks expected below.
        var older = Today.Backup();
        StorageKey profile = older.Keys.Single(key => IsOf(key, "Profile"));
        var storage = With(MakeRichSave(), profile, older[profile]);
        Assert.NotEmpty(Assert.Throws<GameDatabase.LossException>(() => Load(storage)).Things);
        Assert.Equal(3, Load(storage, acceptsLosses: true).Profile.Trucks.Count);
        Assert.Equal(3, Load(storage).Profile.Trucks.Count);
    }

    // The saves go back and forth between two computers, and the folder is copied over the one that is there.
    [Fact]
    public void ASoldTruckStaysSoldWhenTheSavesAreCopiedOverOlderOnes()
    {
        var storage = new MemoryStorage();
        storage.Restore(MakeRichSave());
        Truck sold = Player.Trucks[1]!;
        Player.Remove(sold);
        Saves.Delete(sold);
        // Entries are written but none are deleted, just as when a folder is copied over another,
        // so rows found only in the older copy stay behind. The load must not bring the sold truck
        // back from them.
        foreach (var (key, bytes) in Today.Backup())
            storage.Write(key, bytes);
        Assert.Equal(Player.Trucks[0]!.TruckID, Assert.Single(Load(storage).Profile.Trucks).TruckID);
        Assert.False(ShownScreens.ShowsText(Notice));
    }

    [Theory]
    [InlineData("HighScores")]
    [InlineData("Statistics")]
    public void RecordsOfAnotherPlayerAreReportedAndLeftAlone(string table)
    {
        Dictionary<StorageKey, byte[]> whole = MakeRichSave();
        StorageKey row = whole.Keys.Single(key => IsOf(key, table));
        // The checksum is taken off before the id is changed and is not put back, since it would
        // no longer match the new text.
        string others = Encoding
            .UTF8.GetString(Checksum.Remove(whole[row]))
            .Replace(Player.ProfileID.ToString(CultureInfo.InvariantCulture), "77", StringComparison.Ordinal);
        var storage = With(whole, row, Encoding.UTF8.GetBytes(others));
        Assert.Throws<GameDatabase.LossException>(() => Load(storage));
        Load(storage, acceptsLosses: true);
        Load(storage);
        // Even after the player accepted the loss and the saves were loaded twice, the foreign row
        // must still be there with its own id.
        Assert.Contains("77", Encoding.UTF8.GetString(storage.Read(row)!), StringComparison.Ordinal);
    }

    // A full disk may have left it behind, where there was no room for a new truck.
    [Fact]
    public void AStrayEmptyFileIsNotReportedAsALoss()
    {
        GiveTruck();
        // The empty file lies beside the row of the only truck, so a load that took it for a
        // truck's row would count two trucks or report a loss.
        Restart(
            () => File.WriteAllText(Path.Combine(DataFolder, "data", "FOZ.Indexes.Trucks", "9.FOZ.Indexes.Trucks"), ""),
            loadsSaves: false
        );
        EnterMainThread();
        Assert.Single(Load(Platform.Current.GetLocalStorage()).Profile.Trucks);
        Assert.False(ShownScreens.ShowsText(Notice));
    }

    [Fact]
    public void DamagedOptionsAreResetEvenIfNoCopyCanBeKept()
    {
        GiveTruck();
        Restart(
            () =>
            {
                // A plain file takes the place of the shelf's folder, so nothing can be put in
                // there. The folder must not exist yet, or this write would throw.
                File.WriteAllText(SaveShelf.Folder, "");
                File.WriteAllText(Path.Combine(DataFolder, "data", "FOZ.Indexes.Audio", "1.FOZ.Indexes.Audio"), "{");
            },
            loadsSaves: false
        );
        EnterMainThread();
        Assert.Single(Load(Platform.Current.GetLocalStorage()).Profile.Trucks);
        RunUntil(() => ShownScreens.ShowsText("No copy of the damaged files"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BackupsAreMentionedOnlyIfThereAreAny(bool hasBackups)
    {
        GiveTruck();
        if (hasBackups)
            RunUntilDone(Backups.SaveInternal("save_1", manualSave: true));
        var whole = Today.Backup();
        Load(With(whole, whole.Keys.First(key => IsOf(key, "Audio")), null));
        // Waiting for the notice first gives the case without backups its meaning: looking too
        // early would find no mention of them simply because no message was up yet.
        RunUntil(() => ShownScreens.ShowsText(Notice));
        Assert.Equal(hasBackups, ShownScreens.ShowsText("Your backups still have"));
    }

    // The backup is restored whole, or nothing changes: a player who is told nothing has lost nothing.
    [Fact]
    public void ADamagedBackupIsRestoredWhollyOrNotAtAll()
    {
        Dictionary<StorageKey, byte[]> whole = MakeRichSave(trucks: 1);
        RunUntilDone(Backups.SaveInternal("save_1", manualSave: true));
        // One more coin makes the present save differ from the backup, so the comparison below can
        // tell a restored save from an unchanged one.
        Player.Add(1);
        Saves.SaveProfile();
        Dictionary<StorageKey, byte[]> present = Today.Backup();
        string[] files = [.. Directory.GetFiles(Path.Combine(DataFolder, ".remote"), "save_1.*")];
        Assert.Equal(3, files.Length);

        var random = new Random(2);
        foreach (string file in files)
        {
            byte[] bytes = File.ReadAllBytes(file);
            // Each of the three files gets 13 kinds of damage: gone, empty, cut and ten flips, so
            // 39 restores are tried.
            foreach (
                byte[]? left in (byte[]?[])
                    [
                        null,
                        [],
                        bytes[..random.Next(1, bytes.Length)],
                        .. Enumerable.Range(0, 10).Select(_ => Flip(bytes, random)),
                    ]
            )
            {
                if (left is null)
                    File.Delete(file);
                else
                    File.WriteAllBytes(file, left);
                var listed = RunUntilDone(Backups.FetchSaveFilesAsync()).files.Find(backup => backup.Name == "save_1");
                // The pattern "null or []" binds before the &&, so a backup is unlisted exactly
                // when its .sav file is gone or empty. Any other damage leaves it in the list, and
                // the restore has to notice it.
                Assert.Equal(left is null or [] && file.EndsWith(".sav", StringComparison.Ordinal), listed is null);
                bool isRestored =
                    listed is not null
                    && RunUntilDone(Backups.LoadFileAsync(listed, RemoteStorage.LoadFileMode.StorageOnly, null)).status
                        == ERemoteTaskStatus.Success;
                // A restore that reports success must give all rows of the backup, and one that
                // fails or was never tried must leave the present rows. A mixture of both fails
                // here.
                Assert.Equal(Rows(isRestored ? whole : present), Rows(Today.Backup()));
                // The present save is put back after a success, and the damaged file in either
                // case, so each attempt starts from the same state with only one file damaged.
                if (isRestored)
                    Today.Restore(present);
                File.WriteAllBytes(file, bytes);
            }
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(-1)] // it can't be read
    public void LostAchievementsAreReportedAndRestoredFromBackups(int? bytesLeft)
    {
        Services.ReportProgress("first", 1f);
        Services.ReportScore("track", 9100, lowerIsBetter: false);
        GiveTruck();
        RunUntilDone(Backups.SaveInternal("save_1", manualSave: true));
        string file = Path.Combine(DataFolder, "records.json");
        Restart(() =>
        {
            byte[] bytes = File.ReadAllBytes(file);
            File.Delete(file);
            // A comparison with null is false, so null falls through both branches and the file
            // stays deleted. 0 and 30 write that many bytes back, and -1 leaves a link that leads
            // to itself.
            if (bytesLeft < 0)
                File.CreateSymbolicLink(file, file);
            else if (bytesLeft is { } count)
                File.WriteAllBytes(file, bytes[..count]);
        });
        EnterMainThread();
        Assert.Equal(0f, Services.GetProgress("first"));
        // The task is started without waiting for it, because it finishes only after the dialog
        // below has been answered.
        var mending = Backups.MendRecords();
        RunUntil(() => ShownScreens.ShowsText("best results were lost"));
        EngineLoop.Advance(1f);
        SceneObject.FindAll<ConfirmDialogUI>().Single().yesButton.OnSubmit(new UiEvent());
        RunUntilDone(mending);
        Assert.Equal((1f, 1), (Services.GetProgress("first"), Services.GetPlayerRank("track").Result));
        // A second restart shows that the mended records were written to disk and not only held in
        // memory.
        Restart();
        Assert.Equal(1f, Services.GetProgress("first"));
    }

    // Those saves have neither checksums nor a list of rows.
    [Theory]
    [InlineData(null, false)]
    [InlineData("Trucks", true)]
    [InlineData("HighScores", true)]
    public void SavesFromEarlierBuildsLoadAndGainChecksums(string? lostTable, bool isTold)
    {
        Dictionary<StorageKey, byte[]> whole = MakeRichSave();
        var earlier = new MemoryStorage();
        // Only rows are copied, each without its checksum, and those of the lost table are left
        // out. The list in db.rows is not copied either, so the load has to build it anew.
        foreach (var (key, bytes) in whole)
            if (RowKey.IsRow(key) && (lostTable is null || !IsOf(key, lostTable)))
                earlier.Write(key, [.. Checksum.Remove(bytes)]);
        earlier.Write(new("db.meta"), "14"u8.ToArray());
        if (isTold)
            Assert.Throws<GameDatabase.LossException>(() => Load(earlier));
        else
        {
            Assert.Equal(Player.Cash, Load(earlier).Profile.Cash);
            // The load must have written the checksums and the list back, byte for byte as the
            // current game writes them.
            Assert.Equal(Rows(whole), Rows(earlier.Backup()));
            Assert.Equal(whole[new("db.rows")], earlier.Read(new("db.rows")));
        }
    }

    // Something else has the place of the file or folder, or it is a link to a disk that is away.
    [Theory]
    [InlineData("screenshots")]
    [InlineData(".remote")]
    [InlineData(".remote/.work")]
    [InlineData("saves")]
    [InlineData("set-aside")]
    [InlineData("reports")]
    [InlineData(".database")]
    [InlineData("analytics.jsonl")]
    [InlineData("records.json")]
    public void BlockedFilesBesideTheSavesDoNotPreventLoading(string name)
    {
        GiveTruck();
        Player.Add(205_946);
        Saves.SaveProfile();
        long cash = Player.Cash;
        string place = Path.Combine(DataFolder, name);
        // Each place is taken in turn by a file, by a link whose target does not exist and by a
        // folder, so whichever kind the game expects there, it also meets the wrong one.
        Action[] ways =
        [
            () => File.WriteAllText(place, "x"),
            () => File.CreateSymbolicLink(place, Path.Combine(DataFolder, "unplugged", "disk")),
            () => Directory.CreateDirectory(place),
        ];
        foreach (Action block in ways)
        {
            Restart(() =>
            {
                // This clears what the game or the previous round left. Directory.Exists is false
                // for a link without a target, so such a link is removed by File.Delete, which
                // does nothing if no file is there.
                if (Directory.Exists(place))
                    Directory.Delete(place, recursive: true);
                File.Delete(place);
                block();
            });
            Assert.Equal((cash, 1), (Player.Cash, Player.Trucks.Count));
            Assert.Empty(Context.Current.Get<Screenshots>());
            EnterMainThread();
            RunUntilDone(Context.Current.Get<RemoteStorage>().FetchSaveFilesAsync());
            Player.Add(1);
            // The expected cash grows with the player's, so the next round also proves that saving
            // worked while the place was blocked.
            cash++;
            Saves.SaveProfile();
        }
    }

    [Fact]
    public void ADamagedPhotoLeavesTheOthersIntact()
    {
        EnterMainThread();
        var gallery = Context.Current.Get<Screenshots>();
        ScreenshotFile[] photos =
        [
            .. Enumerable.Range(0, 3).Select(_ => gallery.AddScreenshot(new RenderTexture(16, 9))),
        ];
        var random = new Random(2);
        // One photo may have several files that start with its name. They are damaged one at a
        // time, and each is made whole again before the next.
        foreach (string file in Directory.GetFiles(Screenshots.FolderPath, photos[1].Name + "*"))
        {
            byte[] whole = File.ReadAllBytes(file);
            foreach (byte[]? left in (byte[]?[])[null, [], whole[..random.Next(1, whole.Length)], Flip(whole, random)])
            {
                if (left is null)
                    File.Delete(file);
                else
                    File.WriteAllBytes(file, left);
                var reopened = new Screenshots();
                // The middle photo drops out of the gallery only when one of its files is gone.
                // With an empty, cut or flipped file it stays listed.
                Assert.Equal(photos.Where(photo => left is not null || !photo.Equals(photos[1])), reopened);
                foreach (var photo in reopened)
                {
                    photo.LoadTexture(markNonReadable: true);
                    photo.LoadIconTexture();
                    // The damaged photo only has to load without throwing, as default stands for
                    // (false, false) and always passes. The other two must have both their picture
                    // and their icon.
                    Assert.Equal(
                        (false, false),
                        photo.Equals(photos[1]) ? default : (photo.IsMissingTexture, photo.IsMissingIcon)
                    );
                }
            }
            File.WriteAllBytes(file, whole);
        }
    }

    // A row that can't be read for the moment isn't lost.
    [Fact]
    public void AFileLockedByAnotherProgramIsLeftUnchanged()
    {
        MakeRichSave();
        string row = Directory.GetFiles(DataFolder, "*.FOZ.Indexes.HighScores", SearchOption.AllDirectories).Single();
        byte[] before = File.ReadAllBytes(row);
        Restart(loadsSaves: false);
        EnterMainThread();
        // FileShare.None makes other attempts to open the row fail until the block ends. Even with
        // losses accepted the load must throw, and the file can be read for the comparison only
        // after the lock is released.
        using (new FileStream(row, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<Database.DatabaseException>(() =>
                Load(Platform.Current.GetLocalStorage(), acceptsLosses: true)
            );
        Assert.Equal(before, File.ReadAllBytes(row));
    }

    /// <summary>
    /// Fills the tables that the tests damage, by way of the running game: the player keeps the
    /// trucks, cash and career afterwards. At least one truck is needed, because the career is
    /// started with the first.
    /// </summary>
    private static Dictionary<StorageKey, byte[]> MakeRichSave(int trucks = 2)
    {
        // The garage with the most spaces comes before the trucks, so that there is room for them.
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Player.Add(205_946);
        for (int seed = 1; seed <= trucks; seed++)
        {
            // The entry for the hood is created only if there is none yet, and then gets one
            // collision, so the truck has damage to save.
            Truck truck = GiveTruck(seed);
            (truck.Damage![truck.Hood!.PartID] ??= new() { PartID = truck.Hood.PartID }).Collisions.Add(
                new(0, Vector3.One, 1f, Vector3.UnitZ, 3f)
            );
            truck.DecalData!.Insert(0, DataInfo.ByType<DecalData>().First().Create());
            Saves.SaveTruck(truck);
            Saves.SaveTruckDecals(truck);
        }
        Player.Statistics.AddPlayTime(60f);
        Player.HighScores.Submit(Info.ByType<FreestyleEventInfo>().First(), 900f, rank: 1, won: true);
        Player.OpenEarnedLevels(); // or the next load would do it
        Player.CurrentCareer = new CareerData(Info.ByType<CareerInfo>().First(), new Seed(5), 7, Player.Trucks[0]!);
        Saves.SaveHighscoresAndStatistics();
        EnterMainThread();
        return Today.Backup();
    }

    /// <summary>
    /// True if the rows are the same as in the whole save after loading, if the notice was shown,
    /// or if the load refused and left the rows as they were. Anything else is a silent loss.
    /// </summary>
    private static bool IsIntactOrReported(Dictionary<StorageKey, byte[]> whole, StorageKey key, byte[]? left)
    {
        var storage = With(whole, key, left);
        var before = storage.Backup();
        try
        {
            Load(storage);
            if (Rows(storage.Backup()).SequenceEqual(Rows(whole)))
                return true;
            bool isTold = ShownScreens.ShowsText(Notice);
            // Popups stay up after the load, so they are removed here to keep this notice from
            // being counted for the next damaged file.
            foreach (var screen in SceneObject.FindAll<PopupDialogUI>())
                EngineObject.DestroyNow(screen.SceneObject);
            return isTold;
        }
        catch (Exception exception)
            when (exception is GameDatabase.GameDatabaseAccessException or Database.DatabaseException)
        {
            return Rows(before).SequenceEqual(Rows(storage.Backup())); // the player is asked, and nothing changes before the answer
        }
    }

    /// <summary>
    /// Works on a new storage, so the given saves can be used again. Null deletes the entry, while
    /// an empty array keeps it with no bytes, which is a different kind of damage.
    /// </summary>
    private static MemoryStorage With(Dictionary<StorageKey, byte[]> saves, StorageKey changed, byte[]? bytes)
    {
        var storage = new MemoryStorage();
        storage.Restore(saves);
        if (bytes is null)
            storage.Delete(changed);
        else
            storage.Write(changed, bytes);
        return storage;
    }

    /// <summary>
    /// Changes exactly one bit in a copy: 0x41 with bit 3 flipped becomes 0x49. The array must not
    /// be empty, as there would be no byte to change.
    /// </summary>
    private static byte[] Flip(byte[] bytes, Random random)
    {
        byte[] flipped = [.. bytes];
        flipped[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
        return flipped;
    }

    /// <summary>
    /// A new GameDatabase is used each time, so what it returns has to come from the storage and
    /// not from an earlier load. Without acceptsLosses, a loss that needs the player's consent
    /// comes out as an exception.
    /// </summary>
    private static GameDatabase Load(IStorage storage, bool acceptsLosses = false)
    {
        var loaded = new GameDatabase();
        Assert.True(RunUntilDone(loaded.LoadDatabase(storage, acceptsLosses)));
        return loaded;
    }

    private static bool IsOf(StorageKey key, string table) => key.First() == "FOZ.Indexes." + table;

    /// <summary>
    /// Turns each row into its key and the hex digits of its bytes, so that 0A FF reads "0AFF", and
    /// sorts the lines. Two saves can then be compared by content, whatever order their entries are
    /// in. Entries that are not rows are left out.
    /// </summary>
    private static IEnumerable<string> Rows(Dictionary<StorageKey, byte[]> saves) =>
        saves
            .Where(row => RowKey.IsRow(row.Key))
            .Select(row => row.Key + " " + Convert.ToHexString(row.Value))
            .Order(StringComparer.Ordinal);
}
