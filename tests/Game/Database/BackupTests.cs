using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;
using IOPath = System.IO.Path;

namespace FOZ.UnitTests.Saving;

public sealed class BackupTests : GameTest
{
    public BackupTests() => EnterMainThread();

    private static RemoteStorage Backups => Globals.RemoteStorage;
    private static IStorage Storage => Context.Current.Get<IStorage>();
    private static List<ISaveFileHandle> Files => RunUntilDone(Backups.FetchSaveFilesAsync()).files;

    [Fact]
    public void TheBodyHasItsFormat() => Assert.Equal("0101000000" + "0101000000" + "0107000000" + Convert.ToHexString("db.meta"u8) + "01020000003134",
        Convert.ToHexString(RemoteStorage.WriteBody(new() { [new StorageKey("db.meta")] = "14"u8.ToArray() })));

    [Theory]
    [InlineData("00")]                                                                          // no dictionary
    [InlineData("01FFFFFF7F")]                                                                  // two thousand million entries
    [InlineData("0101000000 0101000000 010100000061 01FFFFFF7F")]                               // a record of two gigabytes
    [InlineData("0101000000 0101000000 010100000061 00")]                                       // a key without its record
    [InlineData("0101000000 0102000000 01020000002E2E 010100000061 010100000031")]              // "../a"
    [InlineData("0101000000 0101000000 01040000002E2E2F61 010100000031")]                       // the same in one element
    [InlineData("0102000000 0101000000 010100000061 010100000031 0101000000 010100000061 010100000031")] // a key twice
    [InlineData("504B030400000000")]                                                            // the beginning of a zip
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
    public void ABackupThatDoesNotLoadGivesWayToTheSavesBeforeIt()
    {
        Player.Add(321);
        GiveTruck();
        var records = Storage.Backup();
        records[records.Keys.First(key => key.StartsWith("FOZ.Indexes.Parts", "/"))] = "{ cut"u8.ToArray();

        Assert.Equal("remote_save_read_failed", Restore(RemoteStorage.WriteBody(records)).message);
        Assert.Equal((321, 1), (Player.Cash, Player.Trucks.Count));
        RunUntil(() => GameModeMachine.IsOpen && GameModeMachine.Mode is GameModeGarageBase);
    }

    [Fact]
    public void OnlyTheOldestBackupsOfEachKindAreDeleted()
    {
        var store = Context.Current.Get<IRemoteStorage>();
        for (int day = 1; day <= 12; day++)
            foreach (string kind in new[] { "save_", "autosave_", "mine_" })
                RunUntilDone(store.SaveAsync(kind + day, "", [1], new DateTime(2020, 1, day, 0, 0, 0, DateTimeKind.Utc), null));

        Assert.Equal(ERemoteTaskStatus.Success, RunUntilDone(Backups.SaveInternal("save_new", manualSave: true)).status);
        string[] gone = ["save_1", "save_2", "save_3", "autosave_1", "autosave_2", "autosave_3", "autosave_4", "autosave_5"];
        Assert.Equal(37 - gone.Length, Files.Count);
        Assert.DoesNotContain(Files, file => gone.Contains(file.Name));
    }

    [Fact]
    public void ANewBackupStaysAlthoughTheClockWasPutBack()
    {
        var store = Context.Current.Get<IRemoteStorage>();
        for (int day = 1; day <= RemoteStorage.MANUAL_SLOTS; day++)
            RunUntilDone(store.SaveAsync("save_" + day, "", [1], DateTime.UtcNow.AddDays(day), null));
        File.Delete(IOPath.Combine(DataFolder, ".remote", "save_9.meta"));

        foreach (string name in (string[])["save_new", "save_newer"]) RunUntilDone(Backups.SaveInternal(name, manualSave: true));
        string[] expected = ["save_10", "save_3", "save_4", "save_5", "save_6", "save_7", "save_8", "save_9", "save_new", "save_newer"];
        Assert.Equal(expected, Files.Select(file => file.Name).Order(StringComparer.Ordinal));
        Assert.Equal("save_newer", RemoteStorage.OldestFirst(Files).Last().Name); // where the list of backups begins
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
    public void AnAutomaticBackupWaitsForPermissionAndItsTime()
    {
        Backups.ScheduleAutosave("autosave_finish_event");
        EngineLoop.Advance(40f);
        Backups.EnableScheduledUploads(true);
        float began = Clock.Time;
        RunUntil(() => FOZ.SelfTest.ShownScreens.Shows("CloudSaveSpinner"));
        Assert.InRange(Clock.Time - began, 19.9f, 25.1f);

        RunUntil(() => Directory.GetFiles(IOPath.Combine(DataFolder, ".remote"), "*.jpg").Length == 1);
        Assert.Equal("autosave_finish_event", Assert.Single(Files).Description);
    }

    public override void Dispose()
    {
        PretendBuild(DeviceInfo.IsDevelopmentBuild);
        base.Dispose();
    }

    private static void PretendBuild(bool isDebugBuild) => JUXFramework.ThreadSafe.Debug.isDebugBuild = isDebugBuild;

    private static LoadResult Restore(byte[] file)
    {
        RunUntilDone(Context.Current.Get<IRemoteStorage>().SaveAsync("save_test", "", file, DateTime.UtcNow, null));
        return RunUntilDone(Backups.LoadFileAsync(Files.Single(), RemoteStorage.LoadFileMode.RestoreDatabase, null));
    }
}
