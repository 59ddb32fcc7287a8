using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

public sealed class BackupTests : GameTest
{
    public BackupTests() => EnterMainThread();

    private static RemoteStorage Backups => Globals.RemoteStorage;
    private static IStorage Storage => Context.Current.Get<IStorage>();
    private static List<ISaveFileHandle> Files => RunUntilDone(Backups.FetchSaveFilesAsync()).files;

    [Fact]
    public void TheBackupFormatIsUnchanged() =>
        Assert.Equal(
            "0101000000" + "0101000000" + "0107000000" + Convert.ToHexString("db.meta"u8) + "01020000003134",
            Convert.ToHexString(RemoteStorage.WriteBody(new() { [new StorageKey("db.meta")] = "14"u8.ToArray() }))
        );

    [Theory]
    [InlineData("00")] // no dictionary
    [InlineData("01FFFFFF7F")] // two thousand million entries
    [InlineData("0101000000 0101000000 010100000061 01FFFFFF7F")] // a record of two gigabytes
    [InlineData("0101000000 0101000000 010100000061 00")] // a key without its record
    [InlineData("0101000000 0102000000 01020000002E2E 010100000061 010100000031")] // "../a"
    [InlineData("0101000000 0101000000 01040000002E2E2F61 010100000031")] // the same in one element
    [InlineData("0102000000 0101000000 010100000061 010100000031 0101000000 010100000061 010100000031")] // a key twice
    [InlineData("504B030400000000")] // the beginning of a zip
    public void ADamagedBackupChangesNothing(string hex)
    {
        PretendBuild(isDebugBuild: false); // in a debug build keys check themselves
        var before = RemoteStorage.WriteBody(Storage.Backup());
        var result = Restore(Convert.FromHexString(hex.Replace(" ", "", StringComparison.Ordinal)));
        Assert.Equal("remote_save_read_failed", result.message);
        Assert.Equal(before, RemoteStorage.WriteBody(Storage.Backup()));
        Assert.False(File.Exists(IOPath.Combine(DataFolder, "a")));
    }

    [Fact]
    public void ABackupThatDoesNotLoadChangesNothing()
    {
        Player.Add(321);
        GiveTruck();
        var records = Storage.Backup();
        records.Remove(RowIn(records, "Profile"));
        Assert.Equal("remote_save_read_failed", Restore(RemoteStorage.WriteBody(records)).message);
        Assert.Equal((321, 1), (Player.Cash, Player.Trucks.Count));
        Assert.Single(Files);
    }

    // This also holds when the present saves have lost the same row while the game ran.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnIncompleteBackupIsRestoredOnlyWithThePlayersConsent(bool isAccepted)
    {
        Player.Add(321);
        GiveTruck();
        Player.HighScores.Submit(Info.ByType<FreestyleEventInfo>().First(), 900f, rank: 1, won: true);
        Saves.SaveHighscoresAndStatistics();
        var records = Storage.Backup();
        records.Remove(RowIn(records, "HighScores"));
        Player.Add(1000);
        Saves.SaveProfile();
        File.Delete(IOPath.Combine(DataFolder, "data", RowIn(Storage.Backup(), "HighScores").ToString()));

        SaveAs("save_test", RemoteStorage.WriteBody(records));
        Assert.Throws<GameDatabase.LossException>(() => Load(Files.Single()));
        Assert.Equal((1321, 1), (Player.Cash, Player.HighScores.HighScores.Count));
        if (isAccepted)
            Assert.Equal(ERemoteTaskStatus.Success, Load(Files.Single(), acceptsLosses: true).status);
        Assert.True(Saves.TryCatchUp()); // as at the end of the game
        Restart();
        Assert.Equal(isAccepted ? (321, 0) : (1321, 1), (Player.Cash, Player.HighScores.HighScores.Count));
    }

    [Fact]
    public void AGameReplacedByARestoreStaysInTheBackupList()
    {
        const string today = "autosave_20261228";
        GiveTruck();
        RunUntilDone(Backups.SaveInternal("save_old", manualSave: true));
        Player.Add(2_600_000);
        Saves.SaveStatistics();
        RunUntilDone(Backups.SaveInternal(today, manualSave: false)); // just this state
        Load(Files.Single(file => file.Name == "save_old"));
        Assert.Equal((0, 2), (Player.Cash, Files.Count));

        for (int i = 1; i <= RemoteStorage.MANUAL_SLOTS + 1; i++)
        {
            Player.Add(1);
            Saves.SaveStatistics();
            RunUntilDone(Backups.SaveInternal(today, manualSave: false));
            RunUntilDone(Backups.SaveInternal("save_" + i, manualSave: true));
        }
        Load(Files.Single(file => file.Name.StartsWith("kept_", StringComparison.Ordinal)));
        Assert.Equal(2_600_000, Player.Cash);
    }

    // Those of a full garage take so long to pack that the game would stand still after each event. What the main thread
    // allocates tells who did it, whatever else the machine is doing.
    [Fact]
    public void BackupsArePackedOnAnotherThread()
    {
        const int size = 20_000_000;
        Storage.Write(new StorageKey("db.large"), new byte[size]);
        for (int i = 0; i < 2; i++) // the second reads the first, to see whether it may take its place
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            RunUntilDone(Backups.SaveInternal("autosave_20261228", manualSave: false));
            Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / (double)size, 0.0, 1.0 + i + 0.5);
        }
        Assert.Single(Files);
    }

    // The saves may be replaced by hand, by a synchroniser, or by another game in an empty folder.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AutomaticBackupsOverwriteOnlyEarlierStatesOfTheSameGame(bool isAnotherGame)
    {
        const string today = "autosave_20261228";
        GiveTruck();
        var older = Storage.Backup();
        Player.Add(2_600_000);
        Player.Statistics.AddCashSpent(5);
        Saves.SaveStatistics();
        for (int i = 0; i < 2; i++)
            RunUntilDone(Backups.SaveInternal(today, manualSave: false));
        Assert.Single(Files);

        Storage.Restore(isAnotherGame ? [] : older);
        Assert.Equal(!isAnotherGame, RunUntilDone(Saves.LoadSingleAttempt(Storage)));
        for (int i = 0; i < 2; i++)
            RunUntilDone(Backups.SaveInternal(today, manualSave: false));
        Assert.Equal(2, Files.Count);
        Load(RemoteStorage.OldestFirst(Files).First());
        Assert.Equal(2_600_000, Player.Cash);
    }

    // This happens when the disk of the saves is pulled out.
    [Fact]
    public void BackupsAreNotOverwrittenWhileTheSavesAreUnreachable()
    {
        const string today = "autosave_20261228";
        GiveTruck();
        RunUntilDone(Backups.SaveInternal(today, manualSave: false));
        string saves = IOPath.Combine(DataFolder, "data"),
            backup = IOPath.Combine(DataFolder, ".remote", today + ".sav");
        byte[] good = File.ReadAllBytes(backup);

        Directory.Move(saves, saves + "-away");
        File.CreateSymbolicLink(saves, IOPath.Combine(DataFolder, "unplugged", "disk"));
        Player.Add(77);
        foreach (bool isManual in (bool[])[true, false])
            Assert.Equal("backup_needs_saves", RunUntilDone(Backups.SaveInternal(today, isManual)).message);
        RunUntil(() => FOZ.SelfTest.ShownScreens.ShowsText("The game itself can't be saved"));
        Assert.Equal(good, File.ReadAllBytes(backup));

        File.Delete(saves);
        Directory.Move(saves + "-away", saves);
        Assert.True(RunUntilDone(Backups.SaveInternal(today, manualSave: false)).IsMade);
        Player.Add(1);
        Load(Files.Single());
        Assert.Equal((77, 1), (Player.Cash, Player.Trucks.Count));
    }

    [Fact]
    public void AutomaticBackupsUseTheOtherFolderWhenTheFirstFails()
    {
        GiveTruck();
        for (int i = 1; i <= RemoteStorage.MANUAL_SLOTS; i++)
            SaveAs("save_" + i, [1]);
        string folder = IOPath.Combine(DataFolder, ".remote"),
            work = IOPath.Combine(folder, ".work");
        Directory.Delete(work, recursive: true);
        File.WriteAllText(work, ""); // new files are prepared there, so it now fails as on a full disk
        string[] before = Directory.GetFiles(folder);

        for (int i = 1; i <= 3; i++)
            Assert.False(RunUntilDone(Backups.SaveInternal("save_new" + i, manualSave: true)).IsMade);
        Assert.True(RunUntilDone(Backups.SaveInternal("autosave_20261228", manualSave: false)).IsMade);
        Assert.Equal(before.Order(StringComparer.Ordinal), Directory.GetFiles(folder).Order(StringComparer.Ordinal));
        Assert.True(File.Exists(IOPath.Combine(DataFolder, "saves", "autosave_20261228.sav")));
        RunUntil(() => FOZ.SelfTest.ShownScreens.ShowsText("go to the other folder"));
    }

    [Fact]
    public void ASecondBackupInTheSameSecondIsMadeOnlyAfterChanges()
    {
        GiveTruck();
        for (int i = 1; i <= 4; i++)
        {
            if (i == 3)
                GiveTruck(2);
            Backups.Save("save_20261228-120000");
            RunUntil(() => FOZ.SelfTest.ShownScreens.ShowsText("has been backed up"));
            foreach (var notice in SceneObject.FindAll<NotificationDropdownUI>())
                EngineObject.DestroyNow(notice.SceneObject);
            RunUntilDone(Backups.SaveInternal("autosave_20261228", manualSave: false)); // which changes nothing
        }
        Assert.Equal(
            ["autosave_20261228", "save_20261228-120000", "save_20261228-120000-2"],
            Files.Select(file => file.Name).Order(StringComparer.Ordinal)
        );
    }

    [Fact]
    public void RestoringABackupKeepsAchievementsWonSince()
    {
        var services = Context.Current.Get<NativePlatform>().Services;
        services.ReportProgress("first", 1f);
        services.ReportScore("track", 9100, lowerIsBetter: false);
        GiveTruck();
        RunUntilDone(Backups.SaveInternal("save_1", manualSave: true));
        services.ReportProgress("second", 1f);
        Player.Add(1);
        Saves.SaveProfile();
        Load(Files.Single());
        Assert.Equal((1f, 1f), (services.GetProgress("first"), services.GetProgress("second")));
    }

    [Fact]
    public void OnlyTheOldestBackupsOfEachKindAreDeleted()
    {
        var store = Context.Current.Get<IRemoteStorage>();
        for (int day = 1; day <= 12; day++)
            foreach (string kind in new[] { "save_", "autosave_", "mine_" })
                RunUntilDone(
                    store.SaveAsync(kind + day, "", [1], new DateTime(2020, 1, day, 0, 0, 0, DateTimeKind.Utc), null)
                );

        Assert.Equal(
            ERemoteTaskStatus.Success,
            RunUntilDone(Backups.SaveInternal("save_new", manualSave: true)).status
        );
        string[] gone =
        [
            "save_1",
            "save_2",
            "save_3",
            "autosave_1",
            "autosave_2",
            "autosave_3",
            "autosave_4",
            "autosave_5",
        ];
        Assert.Equal(37 - gone.Length, Files.Count);
        Assert.DoesNotContain(Files, file => gone.Contains(file.Name));
    }

    [Fact]
    public void ANewBackupIsKeptAfterTheClockIsSetBack()
    {
        var store = Context.Current.Get<IRemoteStorage>();
        for (int day = 1; day <= RemoteStorage.MANUAL_SLOTS; day++)
            RunUntilDone(store.SaveAsync("save_" + day, "", [1], DateTime.UtcNow.AddDays(day), null));
        File.Delete(IOPath.Combine(DataFolder, ".remote", "save_9.meta"));
        File.SetLastWriteTimeUtc(IOPath.Combine(DataFolder, ".remote", "save_9.sav"), DateTime.UtcNow.AddDays(9)); // by the clock of that day

        foreach (string name in (string[])["save_new", "save_newer"])
            RunUntilDone(Backups.SaveInternal(name, manualSave: true));
        string[] expected =
        [
            "save_10",
            "save_3",
            "save_4",
            "save_5",
            "save_6",
            "save_7",
            "save_8",
            "save_9",
            "save_new",
            "save_newer",
        ];
        Assert.Equal(expected, Files.Select(file => file.Name).Order(StringComparer.Ordinal));
        Assert.Equal("save_newer", RemoteStorage.OldestFirst(Files).Last().Name); // where the list of backups begins
    }

    [Fact]
    public void ABackupDatedInTheFutureIsDeletedInTurn()
    {
        var store = Context.Current.Get<IRemoteStorage>();
        for (int day = 1; day < RemoteStorage.MANUAL_SLOTS; day++)
            RunUntilDone(store.SaveAsync("save_" + day, "", [1], DateTime.UtcNow.AddDays(day - 20), null));
        RunUntilDone(store.SaveAsync("save_ahead", "", [1], DateTime.UtcNow.AddHours(2), null));

        for (int i = 1; i < RemoteStorage.MANUAL_SLOTS; i++)
            RunUntilDone(Backups.SaveInternal("save_new" + i, manualSave: true));
        Assert.Equal("save_ahead", RemoteStorage.OldestFirst(Files).First().Name);
        RunUntilDone(Backups.SaveInternal("save_last", manualSave: true));
        Assert.DoesNotContain(Files, file => file.Name == "save_ahead");
    }

    [Fact]
    public void EachGameHasItsOwnTenBackups()
    {
        GiveTruck();
        RunUntilDone(Backups.SaveInternal("save_former", manualSave: true));
        Storage.Restore([]);
        Assert.False(RunUntilDone(Saves.LoadSingleAttempt(Storage)));
        for (int i = 0; i <= RemoteStorage.MANUAL_SLOTS; i++)
            RunUntilDone(Backups.SaveInternal($"save_new{i}", manualSave: true));
        Assert.Equal(RemoteStorage.MANUAL_SLOTS + 1, Files.Count);
        Assert.Contains(Files, file => file.Name == "save_former");
        Assert.DoesNotContain(Files, file => file.Name == "save_new0");
    }

    // Both branches have got equally far, and both go on making backups, as two computers do that share a folder.
    [Fact]
    public void TwoBranchesOfAGameEachKeepTodaysBackup()
    {
        const string today = "autosave_20261228";
        GiveTruck();
        RunUntilDone(Backups.SaveInternal(today, manualSave: false));
        var fork = Storage.Backup();
        Dictionary<StorageKey, byte[]>[] branches = [fork, fork];
        for (int i = 0; i < 6; i++)
        {
            Storage.Restore(branches[i % 2]);
            Assert.True(RunUntilDone(Saves.LoadSingleAttempt(Storage)));
            Player.Add(i % 2 == 0 ? 100 : 1);
            Player.Statistics.AddCashSpent(5);
            Saves.SaveStatistics();
            RunUntilDone(Backups.SaveInternal(today, manualSave: false));
            branches[i % 2] = Storage.Backup();
        }
        Assert.Equal(2, Files.Count);
        Load(Files.Single(file => file.Name == today));
        Assert.Equal(300, Player.Cash);
        Load(Files.Single(file => file.Name.StartsWith("kept_", StringComparison.Ordinal))); // the other branch's, which this one has replaced
        Assert.Equal(3, Player.Cash);
    }

    [Fact]
    public void NoAutomaticBackupIsMadeWhileThePlayerChoosesOne()
    {
        Backups.EnableScheduledUploads(true);
        var restore = Backups.RestoreBackupAsync(RemoteStorage.LoadFileMode.RestoreDatabase, allowRetry: true);
        RunUntil(() => FOZ.SelfTest.ShownScreens.Shows("SaveSelect"));
        Backups.ScheduleAutosave("autosave_finish_event");
        EngineLoop.Advance(60f);
        Assert.Empty(Files);

        SceneObject.FindAll<SaveSelectUI>().Single().CancelButton.OnSubmit(new UiEvent());
        RunUntilDone(restore);
        RunUntil(() => Files.Count == 1);
    }

    [Fact]
    public void AutomaticBackupsWaitForPermissionAndTheirDelay()
    {
        Backups.ScheduleAutosave("autosave_finish_event");
        EngineLoop.Advance(40f);
        Backups.EnableScheduledUploads(true);
        float began = Clock.Time;
        RunUntil(() => FOZ.SelfTest.ShownScreens.Shows("CloudSaveSpinner"));
        Assert.InRange(Clock.Time - began, 19.9f, 25.1f);

        RunUntil(() => Files.Count > 0);
        Assert.Equal("autosave_finish_event", Assert.Single(Files).Description);
        Assert.Single(Directory.GetFiles(IOPath.Combine(DataFolder, ".remote"), "*.jpg"));
    }

    public override void Dispose()
    {
        PretendBuild(DeviceInfo.IsDevelopmentBuild);
        base.Dispose();
    }

    private static void PretendBuild(bool isDebugBuild) => JUXFramework.ThreadSafe.Debug.isDebugBuild = isDebugBuild;

    private static StorageKey RowIn(Dictionary<StorageKey, byte[]> saves, string table) =>
        saves.Keys.First(key => key.StartsWith("FOZ.Indexes." + table, "/"));

    private static LoadResult Restore(byte[] file)
    {
        SaveAs("save_test", file);
        return Load(Files.Single());
    }

    private static void SaveAs(string name, byte[] file) =>
        RunUntilDone(Context.Current.Get<IRemoteStorage>().SaveAsync(name, "", file, DateTime.UtcNow, null));

    private static LoadResult Load(ISaveFileHandle backup, bool acceptsLosses = false) =>
        RunUntilDone(Backups.LoadFileAsync(backup, RemoteStorage.LoadFileMode.RestoreDatabase, null, acceptsLosses));
}
