using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

public sealed class GameDatabaseTests : GameTest
{
    private string SaveFolder => IOPath.Combine(DataFolder, "data");

    [Fact]
    public void EverythingIsThereAfterARestart()
    {
        Assert.Equal((0, 0), (Player.Cash, Player.Trucks.Count));
        Player.Add(1234);
        var truck = GiveTruck();
        truck.TruckName = "Mud Hen";
        Dent(truck, truck.Hood!);
        Saves.SaveTruck(truck);
        truck.DecalData!.Insert(0, DataInfo.ByType<DecalData>().First().Create());
        Saves.SaveTruckDecals(truck);
        Player.Statistics.AddPlayTime(60f);
        Player.HighScores.Submit(Info.ByType<FreestyleEventInfo>().First(), 900f, rank: 1, won: true);
        Saves.SaveHighscoresAndStatistics();
        Player.CurrentCareer = new CareerData(Info.ByType<CareerInfo>().First(), new Seed(5), 7, truck);
        Saves.Save(Player.CurrentCareer);
        Saves.AudioSettings.MusicVolume = 0.25f;
        Saves.SaveAudioSettings();
        Saves.QualitySettings.GrassDensity = GrassDensity.None;
        Saves.SaveQualitySettings(Saves.QualitySettings);
        var before = (truck.TruckID, truck.TruckName, truck.Price, truck.AllParts().Count, truck.GetOverallWear());

        Restart();

        truck = Assert.Single(Player.Trucks);
        Assert.Equal(
            before,
            (truck.TruckID, truck.TruckName, truck.Price, truck.AllParts().Count, truck.GetOverallWear())
        );
        Assert.Contains(truck.Damage![truck.Hood!.PartID]!.Collisions, hit => hit.Equals(Hit));
        Assert.Single(truck.DecalData!);
        Assert.Equal((1234, 60f, 1f), (Player.Cash, Player.Statistics.TotalPlayTime, Player.WinLossRatio));
        Assert.Equal(truck.TruckID, Player.CurrentCareer!.PlayerTruckID);
        Assert.True(Player.IsLevelUnlocked(Info.ByType<LevelInfo>().ElementAt(1))); // the win has earned it, though no event has opened it
        Assert.Equal((0.25f, GrassDensity.None), (Globals.Audio.MusicVolume, Saves.QualitySettings.GrassDensity));
    }

    [Fact]
    public void ARemovedPartAndItsDamageAreDeletedFromTheSave()
    {
        var truck = GiveTruck();
        var bumper = truck.FrontBumper!;
        Dent(truck, bumper);
        Saves.SaveTruck(truck);
        int damageRows = Rows("Damage").Length;

        truck.Remove(bumper, includeBound: true);
        Saves.SaveTruck(truck);
        Restart();

        Assert.DoesNotContain(Player.Trucks.Single().AllParts(), part => part.PartID == bumper.PartID);
        Assert.Equal(damageRows - 1, Rows("Damage").Length);
    }

    [Fact]
    public void ADuplicatedPartDoesNotOverwriteItsOriginal()
    {
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Truck first = GiveTruck(),
            second = GiveTruck(2);
        int parts = first.AllParts().Count;
        second.AddOrOverride(first.Battery!.Duplicate(), select: true);
        Saves.SaveTruck(second);
        Restart();

        Assert.Equal(parts, Player.Trucks[0]!.AllParts().Count);
        Assert.All(Player.Trucks, truck => Assert.NotNull(truck.Battery));
    }

    [Fact]
    public void SellingATruckSavesTheCashAndLeavesNoRows()
    {
        var truck = GiveTruck();
        Dent(truck, truck.Hood!);
        Saves.SaveTruck(truck);
        Saves.SaveTruckDecals(truck);
        Player.Remove(truck);
        Player.Add(500);
        Saves.Delete(truck);
        Restart();

        Assert.Equal((500, 0), (Player.Cash, Player.Trucks.Count));
        Assert.Empty(Rows("Trucks").Concat(Rows("Parts")).Concat(Rows("Damage")).Concat(Rows("Decals")));
        Assert.Throws<GameDatabase.GameDatabaseAccessException>(() => Saves.GetTruck(truck.TruckID, Player.ProfileID));
    }

    [Fact]
    public void ASaveThatFailsChangesNothingAndTheNextOneWorks()
    {
        var truck = GiveTruck();
        Player.Add(77);
        string stored = File.ReadAllText(Rows("Profile")[0]),
            work = IOPath.Combine(SaveFolder, ".work");
        using (truck.WithTemporaryPart(typeof(FrontBumperData), null))
            Assert.Throws<InvalidOperationException>(() => Saves.SaveTruck(truck));

        // A file in place of the folder in which the storage prepares its writes makes it fail as on a full disk.
        Directory.Delete(work, recursive: true);
        File.WriteAllText(work, "");
        Assert.ThrowsAny<IOException>(() => Saves.SaveTruck(truck));
        Assert.True(ShownScreens.ShowsText("could not be saved"));
        Assert.Equal(stored, File.ReadAllText(Rows("Profile")[0]));

        File.Delete(work);
        Saves.SaveTruck(truck);
        Restart();
        Assert.Equal(77, Player.Cash);
    }

    [Fact]
    public void ANewGameStartsOnAnUnwritableDiskAndIsSavedLater()
    {
        string work = IOPath.Combine(SaveFolder, ".work");
        Restart(() =>
        {
            Directory.Delete(SaveFolder, recursive: true);
            Directory.CreateDirectory(SaveFolder);
            File.WriteAllText(work, "");
        });
        var truck = TruckGenerator.CreateTruck(
            new Seed(1),
            10_000,
            20_000,
            stage: 0,
            missingPanels: false,
            generateColors: true
        );
        Player.AddTruck(truck);
        Assert.ThrowsAny<IOException>(() => Saves.SaveTruck(truck));
        Assert.False(Saves.TryCatchUp());

        File.Delete(work);
        Assert.True(Saves.TryCatchUp());
        Restart();
        Assert.Equal(truck.TruckID, Assert.Single(Player.Trucks).TruckID);
    }

    // The folder was locked, as an encrypted one is, or the player copies the saves of their old computer there.
    [Fact]
    public void SavesThatAppearDuringAnUnsavedGameAreNotOverwritten()
    {
        Player.Add(156_327);
        GiveTruck();
        string kept = IOPath.Combine(DataFolder, "kept"),
            work = IOPath.Combine(SaveFolder, ".work");
        Restart(() =>
        {
            Directory.Move(SaveFolder, kept);
            Directory.CreateDirectory(SaveFolder);
            File.WriteAllText(work, "");
        });
        Assert.Equal((0, 0), (Player.Cash, Player.Trucks.Count));

        Directory.Delete(SaveFolder, recursive: true);
        Directory.Move(kept, SaveFolder);
        Directory.Delete(work, recursive: true);
        var theirs = AllRows();
        Player.Add(6272);
        Assert.Throws<StorageChangedException>(Saves.SaveProfile);
        EnterMainThread();
        var backup = RunUntilDone(Globals.RemoteStorage.SaveInternal("save_1", manualSave: true));
        Assert.Equal(("database_save_others", false), (backup.message, backup.IsMade));
        Assert.False(Saves.TryCatchUp());
        Assert.Equal("database_save_others", Saves.WhyUnsaved!.key);
        Assert.Equal(theirs, AllRows());
        Assert.False(Directory.Exists(SaveShelf.Folder));

        Restart();
        Assert.Equal((156_327, 1), (Player.Cash, Player.Trucks.Count));

        Dictionary<string, string> AllRows() => Rows("*").ToDictionary(row => row, File.ReadAllText);
    }

    // The player has started the game on a new computer, and brings the saves of the old one without ending it first.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SavesCopiedOverThoseOfARunningGameAreNotOverwritten(bool areOfTheSameGame)
    {
        Player.Add(156_327);
        GiveTruck();
        var theirs = Context.Current.Get<IStorage>().Backup();
        Player.Add(1);
        Player.Statistics.AddPlaySession();
        Saves.SaveStatistics();
        Restart(() =>
        {
            if (!areOfTheSameGame)
                Directory.Delete(SaveFolder, recursive: true);
        });
        GiveTruck(2);
        foreach (var (key, bytes) in theirs)
            File.WriteAllBytes(IOPath.Combine(SaveFolder, key.ToString()), bytes);
        Assert.Throws<StorageChangedException>(Saves.SaveProfile);
        Assert.False(Saves.TryCatchUp()); // as at the end of the game
        Assert.Equal("database_save_others", Saves.WhyUnsaved!.key);
        Restart();
        Assert.Equal((156_327, 1), (Player.Cash, Player.Trucks.Count));
    }

    // A synchroniser may bring back a single file, and a network disk may have lost what was last written to it.
    [Theory]
    [InlineData("profile of an earlier run")]
    [InlineData("profile of this run")]
    [InlineData("all of this run")]
    public void OlderFilesOfTheSameGameDoNotKeepItFromBeingSaved(string older)
    {
        Player.Add(1);
        Saves.SaveProfile();
        var former = Context.Current.Get<IStorage>().Backup();
        Player.Add(1);
        Saves.SaveProfile();
        Restart();
        if (older.Contains("this run"))
            former = Context.Current.Get<IStorage>().Backup();
        Player.Add(1);
        GiveTruck();
        foreach (var (key, bytes) in former)
            if (older.StartsWith("all") || key.HasPrefix(new(typeof(Indexes.Profile).FullName)))
                File.WriteAllBytes(IOPath.Combine(SaveFolder, key.ToString()), bytes);
        Player.Add(1);
        Saves.SaveProfile();
        Assert.True(Saves.TryCatchUp());
        Restart();
        Assert.Equal((4, 1), (Player.Cash, Player.Trucks.Count));
    }

    // The other program may be a virus scanner, for example.
    [Fact]
    public void FilesLockedByAnotherProgramAreSavedAndLoadedOnceReleased()
    {
        Player.Add(77);
        Saves.SaveProfile();
        string row = Rows("Profile")[0],
            stored = File.ReadAllText(row);
        using (LockFile(row))
        {
            Player.Add(1);
            Assert.Throws<HeldFileException>(Saves.SaveProfile);
            EngineLoop.Advance(0.5f);
        }
        RunUntil(() => File.ReadAllText(row) != stored);
        Assert.False(ShownScreens.ShowsText("could not be saved"));

        Task<bool> load;
        using (LockFile(row))
        {
            load = Saves.LoadSingleAttempt(Context.Current.Get<IStorage>());
            EngineLoop.Advance(0.5f);
            Assert.False(load.IsCompleted);
        }
        Assert.True(RunUntilDone(load));
        Assert.Equal(78, Player.Cash);

        static FileStream LockFile(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);
    }

    [Fact]
    public void AFullDiskIsReportedOnceALockedFileIsReleased()
    {
        string row = Rows("Profile")[0],
            work = IOPath.Combine(SaveFolder, ".work");
        using (new FileStream(row, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Player.Add(1);
            Assert.Throws<HeldFileException>(Saves.SaveProfile);
            Directory.Delete(work, recursive: true);
            File.WriteAllText(work, ""); // nothing can be prepared there any more
        }
        RunUntil(() => ShownScreens.ShowsText("could not be saved"));
    }

    [Fact]
    public void SavesDeletedWhileTheGameRunsAreRewrittenByTheNextSave()
    {
        var truck = GiveTruck();
        truck.DecalData!.Insert(0, DataInfo.ByType<DecalData>().First().Create());
        Saves.SaveTruckDecals(truck);
        Player.Add(77);
        Player.HighScores.Submit(Info.ByType<FreestyleEventInfo>().First(), 900f, rank: 1, won: true);
        Saves.SaveHighscoresAndStatistics();

        Directory.Delete(SaveFolder, recursive: true);
        Saves.SaveAudioSettings();
        Restart();
        Assert.Equal(
            (77, 1, 1),
            (Player.Cash, Player.Trucks.Single().DecalData!.Decals.Count, Player.HighScores.HighScores.Count)
        );
        Assert.False(ShownScreens.Shows("PopupDialog"), "There is a message.");
    }

    // Taken for an old save, this one would be given the cash for a first truck.
    [Theory]
    [InlineData("")]
    [InlineData("{\"CurrentDbVer")]
    [InlineData("[1, 2]")]
    public void ASaveWithADamagedVersionIsNotTreatedAsOld(string content)
    {
        Player.Add(5);
        Saves.SaveProfile();
        Restart(() => File.WriteAllText(IOPath.Combine(SaveFolder, "db.meta"), content));
        Assert.Equal(5, Player.Cash);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"$id\": 0,")]
    public void DamagedSettingsAreResetAndProgressIsKept(string content)
    {
        Player.Add(5);
        Saves.SaveProfile();
        Saves.AudioSettings.MusicVolume = 0.25f;
        Saves.SaveAudioSettings();
        Restart(() => File.WriteAllText(Rows("Audio")[0], content));
        Assert.Equal((5, 1f), (Player.Cash, Saves.AudioSettings.MusicVolume));
    }

    [Fact]
    public void LostPartsAreReplaced()
    {
        int inUse = GiveTruck().EquippedParts().Count();
        Restart(() => Array.ForEach(Rows("Parts")[..5], File.Delete));
        Assert.Equal(inUse, Player.Trucks.Single().EquippedParts().Count());
    }

    [Theory]
    [InlineData(null)]
    [InlineData("Audio")]
    public void ALostProfileIsReportedInsteadOfStartingOver(string? otherTableInItsPlace)
    {
        GiveTruck();
        Restart(
            () =>
            {
                string profile = Rows("Profile")[0];
                if (otherTableInItsPlace is null)
                    File.Delete(profile);
                else
                    File.Copy(Rows(otherTableInItsPlace)[0], profile, overwrite: true);
            },
            loadsSaves: false
        );
        EnterMainThread();
        Assert.Throws<GameDatabase.GameDatabaseAccessException>(() =>
            RunUntilDone(new GameDatabase().LoadDatabase(Platform.Current.GetLocalStorage()))
        );
        Assert.NotEmpty(Rows("Trucks"));
    }

    [Fact]
    public void BugReportsIncludeTheSavesAfterAReload()
    {
        Saves.Close();
        Assert.DoesNotContain(Bug.Attachments, attachment => attachment.Name == "db.zip");
        Assert.True(RunUntilDone(Saves.LoadSingleAttempt(Context.Current.Get<IStorage>())));
        Assert.Single(Bug.Attachments, attachment => attachment.Name == "db.zip");
    }

    private static ReplayCollision Hit => new(0, Vector3.One, 1f, Vector3.UnitZ, 3f);

    private static void Dent(Truck truck, PartData part) =>
        (truck.Damage![part.PartID] ??= new() { PartID = part.PartID }).Collisions.Add(Hit);

    private string[] Rows(string table) =>
        Directory.GetFiles(SaveFolder, "*.FOZ.Indexes." + table, SearchOption.AllDirectories);
}
