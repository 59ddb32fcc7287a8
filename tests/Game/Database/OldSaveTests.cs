/*
 * Sets up a running game, writes its stored rows out as a save of an old version with
 * OldSaves.From, and loads that with a fresh GameDatabase, which upgrades and repairs it. Success
 * is mostly judged by comparing the Describe text of the running game with that of the loaded one;
 * refusal by an exception and a Backup that is the same before and after. From takes the storage,
 * not the objects in memory, so what a test changes has to be saved first. Altered also lets a
 * test change each record on its way into the old save.
 */
using System;
using System.Linq;
using System.Text;
using EngineLayer;
using FOZ.DatabaseUpgraders.LegacyComponents;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

/// <summary>Whole saves of earlier versions, through the upgraders and the database's repairs.</summary>
public sealed class OldSaveTests : GameTest
{
    public static TheoryData<int> Versions => new(OldSaves.Versions);

    private static IStorage Today => Context.Current.Get<IStorage>();

    [Theory]
    [MemberData(nameof(Versions))]
    public void OldSavesKeepAllProgressWhenUpgraded(int version)
    {
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Player.Add(1234);
        // Each number is both seed and decal count, so the two trucks differ in name and decals
        // and can't be swapped unnoticed.
        foreach (int seed in (int[])[1, 2])
            Decorate(GiveTruck(seed), seed);
        Player.HighScores.Submit(Info.ByType<FreestyleEventInfo>().First(), 900f, rank: 1, won: true);
        Saves.SaveHighscoresAndStatistics();
        Player.CurrentCareer = new CareerData(Info.ByType<CareerInfo>().First(), new Seed(5), 7, Player.Trucks[0]!);
        Saves.Save(Player.CurrentCareer);
        Saves.AudioSettings.MusicVolume = 0.25f;
        Saves.SaveAudioSettings();
        string before = Describe(Saves);

        var old = OldSaves.From(Today, version);
        Assert.Equal(before, Describe(Load(old)));
        Assert.Equal(14, StorageUpgrader.ReadVersion(old));
        // The first load has written version 14 back into the storage; the second reads that
        // result instead of the old rows.
        Assert.Equal(before, Describe(Load(old)));
    }

    /// <summary>
    /// The new number depends on version and axle: in version 12 a front 12 becomes 16, while 20
    /// becomes 14 on either axle; in version 13 a front 22 becomes 18 and a rear 3 becomes 4.
    /// </summary>
    [Theory]
    [InlineData(5, 1001, 1002, 1, 1)]
    [InlineData(12, 12, 20, 16, 14)]
    [InlineData(12, 20, 20, 14, 14)]
    [InlineData(13, 22, 3, 18, 4)]
    public void WheelsGetTheirNewNumbers(int version, int oldFront, int oldRear, int front, int rear)
    {
        GiveTruck();
        var truck = Load(Altered(version, record =>
            {
                // The number stands in two places, the wheel's own record and the truck's equipped
                // list. Both are changed, or the truck would name a wheel number that none of its
                // parts has.
                if (record is WheelData wheel)
                    wheel.InfoID = wheel is WheelFrontData ? oldFront : oldRear;
                if (record is not TruckData owner)
                    return;
                owner.Equipped[typeof(WheelFrontData)] = oldFront;
                owner.Equipped[typeof(WheelRearData)] = oldRear;
            }))
            .Profile.Trucks.Single();
        // False sorts before true, so the front wheels come first.
        Assert.Equal(
            [front, rear],
            truck.AllParts().OfType<WheelData>().OrderBy(wheel => wheel is WheelRearData).Select(wheel => wheel.InfoID)
        );
        Assert.Equal((front, rear), (truck.FrontWheels!.InfoID, truck.RearWheels!.InfoID));
    }

    [Fact]
    public void ATruckWithoutWheelsOnOneAxleStillLoads()
    {
        int rear = GiveTruck().RearWheels!.InfoID;
        var loaded = Load(Altered(13, record => (record as TruckData)?.Equipped.Remove(typeof(WheelFrontData))));
        Assert.Equal(rear, loaded.Profile.Trucks.Single().RearWheels!.InfoID);
    }

    [Fact]
    public void ATruckWithoutAnEquippedListIsRebuiltFromItsParts()
    {
        var truck = GiveTruck();
        var loaded = Load(Altered(11, record => (record as TruckData)?.Equipped.Clear())).Profile.Trucks.Single();
        // The first argument is the larger set: the loaded truck may wear further kinds of parts,
        // but none that the original wore may be missing.
        Assert.Subset(
            loaded.EquippedParts().Select(part => part.GetType()).ToHashSet(),
            truck.EquippedParts().Select(part => part.GetType()).ToHashSet()
        );
    }

    [Theory]
    [InlineData("Indexes.Parts", ".directory")]
    [InlineData("Indexes.Profile", "1.Indexes.Profile (conflicted copy)")]
    public void UnknownFilesInOldSavesAreKept(string table, string name)
    {
        GiveTruck();
        string before = Describe(Saves);
        var old = OldSaves.From(Today, 11);
        var unknownFile = new StorageKey(table, name);
        old.Write(unknownFile, [1, 2, 3]);
        Assert.Equal(before, Describe(Load(old)));
        Assert.Equal([1, 2, 3], old.Read(unknownFile));
    }

    [Fact]
    public void AFailedUpgradeLeavesDamagedOptionsUntouched()
    {
        GiveTruck();
        var old = OldSaves.From(Today, 11);
        // Damaged options alone would be reset to defaults and the load would go on. The
        // unreadable profile stops the upgrade, and then that reset mustn't have been written
        // either.
        foreach (string table in (string[])["Audio", "Profile"])
            old.Write(OldSaves.Key(table), [1, 2, 3]);
        var before = old.Backup();
        Assert.Throws<UpgradeException>(() => Load(old));
        Assert.Equal(before, old.Backup());
    }

    [Fact]
    public void TheFirstSuperchargerIsRemovedFromOldTrucks()
    {
        var truck = GiveTruck();
        var old = Altered(10, record => (record as TruckData)?.Equipped[typeof(SuperchargerData)] = 1);
        var charger = new SuperchargerData
        {
            InfoID = 1,
            InfoType = typeof(SuperchargerInfo),
            TruckID = truck.TruckID,
            AutoId = 900,
        };
        old.Write(OldSaves.Key("Parts", 900), OldSaves.Write(charger, 10));
        Assert.DoesNotContain(Load(old).Profile.Trucks.Single().AllParts(), part =>
            part is SuperchargerData { InfoID: 1 }
        );
    }

    [Theory]
    [InlineData(8)]
    [InlineData(11)]
    [InlineData(13)]
    public void RemovedContentDoesNotStopAnOldSaveFromLoading(int version)
    {
        GiveTruck();
        // Three things without a counterpart today: a decal of an unknown type, a decal of a known
        // type with an unknown number, and an equipped part of an unknown type.
        var old = Altered(version, record =>
        {
            (record as ProfileData)?.OwnedDecals = [
                new DecalData { InfoID = 5, InfoType = new UnknownType("StickerInfo, Scripts") },
                new DecalData { InfoID = 987_654, InfoType = typeof(DecalInfo) },
            ];
            (record as TruckData)?.Equipped[new UnknownType("SnorkelData, Scripts")] = -1;
        });
        Assert.Single(Load(old).Profile.Trucks);
        Assert.Single(Load(old).Profile.Trucks); // and not only the copy that is tried before it replaces the save
    }

    [Theory]
    [InlineData(12)]
    [InlineData(13)]
    public void TypeNamesWithoutNamespacesAreResolved(int version)
    {
        Decorate(GiveTruck(), decals: 1);
        string before = Describe(Saves);
        var old = OldSaves.From(Today, version);
        // The keys are copied first, as the loop writes to the storage that it lists.
        foreach (var key in old.GetKeys().ToArray())
        {
            string row = Encoding.UTF8.GetString(old.Read(key)!);
            old.Write(
                key,
                Encoding.UTF8.GetBytes(
                    row.Replace("FOZ.", "", StringComparison.Ordinal)
                        .Replace("JUXFramework.", "", StringComparison.Ordinal)
                )
            );
        }
        Assert.Equal(before, Describe(Load(old)));
        Assert.Equal(before, Describe(Load(old)));
    }

    [Theory]
    [InlineData(7)]
    [InlineData(11)]
    [InlineData(12)]
    public void PhotosMoveIntoTheGallery(int version)
    {
        string outside = IOPath.Combine(DataFolder, "..", "foz-test-" + Guid.NewGuid().ToString("N"));
        foreach (string file in (string[])["a.bytes", "a_Icon.bytes", "b.bytes", outside + ".bytes"])
            File.WriteAllText(IOPath.Combine(DataFolder, file), file);
        // Without recursion this throws if the folder holds anything. The gallery thus starts out
        // missing, and the upgrade has to create it.
        if (Directory.Exists(Screenshots.FolderPath))
            Directory.Delete(Screenshots.FolderPath);
        // Photos a and b share Id 7, two lead out of the data folder, one by a relative path and
        // one by the path in outside, and lost has no file.
        var gallery = new ScreenshotCollectionData
        {
            Screenshots =
            [
                Photo("a", 7),
                Photo("b", 7),
                Photo("../" + IOPath.GetFileName(outside), 8),
                Photo(outside, 9),
                Photo("lost", 10),
            ],
            Favourites = [-1, 7],
        };
        var old = OldSaves.From(Today, version);
        old.Write(OldSaves.Key("Screenshots"), OldSaves.Write(gallery, version));
        try
        {
            Load(old);
            // Moved files take the photo's width and height into their names, and an icon goes
            // along if there is one.
            Assert.Equal(
                ["a_4x3.bytes", "a_4x3_Icon.bytes", "b_4x3.bytes"],
                Directory.GetFiles(Screenshots.FolderPath).Select(IOPath.GetFileName).Order(StringComparer.Ordinal)
            );
            // Id -1 becomes an empty slot, 7 the first photo with that Id, which is a and not b,
            // and a third, empty slot is added.
            Assert.Equal(
                ["", "a_4x3", ""],
                JUXFramework.Serialization.Json.Deserialize<string[]>(Preferences.GetText(Screenshots.FAVOURITES_KEY))!
            );
            Assert.DoesNotContain(old.GetKeys(), key => key.Contains("Screenshots", "/"));
        }
        finally
        {
            File.Delete(outside + ".bytes");
        }
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void OneUnreadableRecordLeavesTheWholeSaveAsItIs(int version)
    {
        GiveTruck();
        var old = OldSaves.From(Today, version);
        // Only the last part is damaged, so an upgrade that wrote each row as it went would have
        // changed others by then and fail the comparison.
        var key = old.GetKeys().Last(key => key.StartsWith("Indexes.Parts", "/"));
        old.Write(key, [1, 2, 3]);
        var before = old.Backup();

        Assert.Throws<UpgradeException>(() => Load(old));
        Assert.Equal(before, old.Backup());
    }

    [Theory]
    [MemberData(nameof(Versions))]
    public void DamagedOptionsInOldSavesAreResetToDefaults(int version)
    {
        GiveTruck();
        string before = Describe(Saves);
        var old = OldSaves.From(Today, version);
        // Options can be replaced, so one bad row there doesn't stop the load. The default volume
        // equals the one described before, as this test never changes it.
        old.Write(old.GetKeys().First(key => key.StartsWith("Indexes.Audio", "/")), [1, 2, 3]);
        Assert.Equal(before, Describe(Load(old)));
    }

    [Theory]
    [InlineData("Profile")]
    [InlineData("Trucks")]
    public void AnEmptyFileInAnOldSaveIsNoticed(string table)
    {
        GiveTruck();
        string folder = IOPath.Combine(DataFolder, "old");
        var storage = new FileSystemStorage(folder, "");
        storage.Restore(OldSaves.From(Today, 11).Backup());
        File.WriteAllBytes(Directory.GetFiles(IOPath.Combine(folder, "Indexes." + table)).Single(), []);
        var before = storage.Backup();

        // A new storage on the same folder reads the emptied file from disk. An empty file must
        // count as damage, not as a missing row that could be filled with a new game.
        Assert.Throws<GameDatabase.GameDatabaseAccessException>(() => Load(new FileSystemStorage(folder, "")));
        Assert.Equal(before, storage.Backup());
    }

    [Theory]
    [InlineData("90", false)] // a damaged version record, for which no upgrader comes
    [InlineData("10", true)]
    public void AnUnreadableOldSaveIsNotReplacedByANewGame(string version, bool isProfileGone)
    {
        GiveTruck();
        var old = OldSaves.From(Today, 10);
        old.Write(new StorageKey(StorageUpgrader.META_FILE_NAME), Encoding.UTF8.GetBytes(version));
        if (isProfileGone)
            old.Delete(OldSaves.Key("Profile"));
        var before = old.Backup();
        // Both cases must throw: going on without a profile would put a new game over a save that
        // might be recovered.
        Assert.Throws<GameDatabase.GameDatabaseAccessException>(() => Load(old));
        Assert.Equal(before, old.Backup());
    }

    [Fact]
    public void APowerCutDuringTheUpgradeCostsNothing()
    {
        Player.Add(1234);
        GiveTruck();
        File.WriteAllText(IOPath.Combine(DataFolder, "a.bytes"), "a photo");
        var old = OldSaves.From(Today, OldSaves.Versions[0]);
        var gallery = new ScreenshotCollectionData { Screenshots = [Photo("a", 7)], Favourites = [7] };
        old.Write(OldSaves.Key("Screenshots"), OldSaves.Write(gallery, OldSaves.Versions[0]));
        string folder = IOPath.Combine(DataFolder, "old"),
            before = Describe(Saves);

        // An upgrade without a cut gives the total number of file operations. The cuts then fall
        // at 0, 1/6 and so on to 5/6 of it: with 60 operations at 0, 10, 20, 30, 40 and 50.
        int operations = Upgrade(int.MaxValue).Operations;
        for (int sixth = 0; sixth < 6; sixth++)
        {
            Assert.True(Upgrade(operations * sixth / 6).HasFailed);
            Assert.Equal(before, Describe(Load(new FileSystemStorage(folder, ""))));
        }
        Assert.Equal(["a_4x3.bytes"], Directory.GetFiles(Screenshots.FolderPath).Select(IOPath.GetFileName));
        Assert.Contains("a_4x3", Preferences.GetText(Screenshots.FAVOURITES_KEY), StringComparison.Ordinal);

        FaultyFiles Upgrade(int operationsBeforeCut)
        {
            var files = new FaultyFiles(folder, Fault.PowerCut);
            var storage = new FileSystemStorage(folder, files);
            storage.Restore(old.Backup());
            // Set only after Restore, so the old save is complete before a cut can come.
            files.FailAt(operationsBeforeCut);
            // The exception that a cut brings out of Load is dropped here; the caller asks
            // HasFailed instead.
            Record.Exception(() => Load(storage));
            return files;
        }
    }

    private static RecordedScreenshot Photo(string path, int id) =>
        new()
        {
            Path = path,
            Id = id,
            Width = 4,
            Height = 3,
        };

    /// <summary>
    /// Truck and decals are saved by separate calls; without either, its changes would be missing
    /// from the old save.
    /// </summary>
    private static void Decorate(Truck truck, int decals)
    {
        truck.TruckName = "Mud Hen " + decals;
        (truck.Damage![truck.Hood!.PartID] ??= new() { PartID = truck.Hood.PartID }).Collisions.Add(
            new ReplayCollision(0, default, 1f, default, decals)
        );
        Saves.SaveTruck(truck);
        for (int i = 0; i < decals; i++)
            truck.DecalData!.Insert(0, DataInfo.ByType<DecalData>().First().Create());
        Saves.SaveTruckDecals(truck);
    }

    /// <summary>
    /// Puts into text what must survive. Parts are sorted, so their order doesn't count; trucks are
    /// not, so theirs does.
    /// </summary>
    private static string Describe(IDatabase saves)
    {
        Profile player = saves.Profile;
        return $"{player.Cash} {player.Garage.Info.Key} {player.WinLossRatio} {player.CurrentCareer?.PlayerTruckID} {saves.AudioSettings.MusicVolume}\n"
            + string.Join(
                '\n',
                player.Trucks.Select(truck =>
                    $"{truck.TruckName} {truck.Price} {truck.DecalData!.Count()} {truck.Damage![truck.Hood!.PartID]!.Collisions.Sum(hit => hit.Power)} "
                    + string.Join(
                        ' ',
                        truck
                            .AllParts()
                            .Select(part => $"{part.Info.Key}/{part.Wear}/{part.Paint?.Colour}")
                            .Order(StringComparer.Ordinal)
                    )
                )
            );
    }

    private static MemoryStorage Altered(int version, Action<object> alter) => OldSaves.From(Today, version, alter);

    /// <summary>
    /// Runs the load to its end and fails the test if it reports false; exceptions from the upgrade
    /// or the database go through to the caller, where the tests expect them.
    /// </summary>
    private static GameDatabase Load(IStorage storage)
    {
        var loaded = new GameDatabase();
        EnterMainThread();
        Assert.True(RunUntilDone(loaded.LoadDatabase(storage)));
        return loaded;
    }
}
