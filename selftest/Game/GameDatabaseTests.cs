/*
 * Tests that a game database gives back what was stored in it. Setup empties the test folder and
 * opens a database there; the tests change it through Saves and Player, and most then call Reopen
 * to read the state from the disk with a new database. Some look at the folder directly, where a
 * table is a directory and a row is a file. The last test unpacks collected archives one after
 * another into a folder of its own and loads each.
 */
using System;
using System.Collections;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using AwesomeAssertions;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

/// <summary>
/// Writes saves to the disk and opens them again, and loads the saves that have been collected from earlier versions.
/// </summary>
[TestFixture]
public sealed class GameDatabaseTests
{
    private const string DB_PATH = "test_data";
    /// <summary>
    /// Null until the first Reopen has finished, and replaced by each later one. Saves and Player
    /// look here at each use, so after reopening they show the loaded data; a profile kept in a
    /// variable would be the old one.
    /// </summary>
    private GameDatabase? db;

    private static string Folder => Path.Combine(Folders.Data, DB_PATH);
    private GameDatabase Saves => db!;
    private Profile Player => Saves.Profile;

    /// <summary>
    /// The folder is emptied at once, but Reopen is an iterator and does nothing until the test
    /// runner steps through what is returned here.
    /// </summary>
    [SetUp]
    public IEnumerator Setup()
    {
        DeleteDB();
        return Reopen();
    }

    /// <summary>
    /// Also the first step of Setup, when there may be no database yet. Closing comes before
    /// removal, so that the files are no longer in use. The field keeps the closed database, and
    /// Reopen may close it a second time.
    /// </summary>
    [TearDown]
    public void DeleteDB()
    {
        db?.Close();
        Remove(Folder);
    }

    [Test]
    public IEnumerator CheckProfile()
    {
        // The numbers all differ, so two fields swapped in saving or loading would be noticed.
        Player.AddCash((Cash)1234);
        Player.BoxCashCounter = 2;
        Player.BoxDecalCounter = 3;
        Player.BoxPartCounter = 4;
        Player.CareerLevel = 22;
        Player.LastDecalIndex = 100;
        Player.LastLevelIndex = 200;
        Player.Name = "Jodi";
        Saves.SaveProfile();
        yield return Reopen();
        (Player.Cash, Player.BoxCashCounter, Player.BoxDecalCounter, Player.BoxPartCounter)
            .Should()
            .Be((1234L, 2, 3, 4));
        (Player.CareerLevel, Player.LastDecalIndex, Player.LastLevelIndex, Player.Name)
            .Should()
            .Be((22, 100, 200, "Jodi"));
    }

    /// <summary>
    /// Writes and reads within one open database, without going through the disk.
    /// </summary>
    [Test]
    public void CheckOptions()
    {
        UpdateSettings();
        CheckSettings();
    }

    [Test]
    public IEnumerator CheckTruck()
    {
        Player.AddCash((Cash)1000);
        Truck truck = GiveTruck();
        yield return Reopen();
        Player.Cash.Should().Be(1000);
        // The truck was made before the reopening, so this compares the loaded one with it by
        // equality. The parts are then compared without regard to their order.
        Player.Trucks.Should().Equal(truck);
        Player.Trucks.Single().EquippedParts().Should().BeEquivalentTo(truck.EquippedParts());
    }

    [Test]
    public IEnumerator CheckPart()
    {
        Player.AddCash((Cash)1000);
        Truck truck = GiveTruck();
        // The hood is tied to the truck only by its TruckID and is not equipped, which is why the
        // check below searches AllParts. ElementAt(5) needs at least six hood records.
        var hood = new HoodData(Info.ByType<HoodInfo>().ElementAt(5)) { TruckID = truck.TruckID };
        // The truck has brought rows of its own, so the count is taken just before saving and must
        // grow by exactly one.
        int rows = RowsOf("Parts");
        Saves.SavePart(hood);
        yield return Reopen();
        RowsOf("Parts").Should().Be(rows + 1);
        Player.Trucks.Single().AllParts().Should().Contain(hood);
    }

    [Test]
    public IEnumerator CheckCareer()
    {
        Truck truck = GiveTruck();
        var career = new CareerData(Info.ByType<CareerInfo>().First(), Seed.Random(), 12, truck);
        CompetitorData[] competitors = career.GetCompetitors(new PlayerCompetitorData(truck, 0));
        // Twelve of the thirteen competitors are entered, with places 0 to 11. Place 0 earns 24
        // points and each further place two fewer, down to 2; the one left out has 0.
        career.Submit(competitors[..12].Select((competitor, i) => new CareerEventScore(competitor, i)));
        Player.CurrentCareer = career;
        Saves.Save(career);
        yield return Reopen();
        // A single submitted event moves the index from the first event to the second.
        Player.CurrentCareer!.CurrentEventIndex.Should().Be(1);
        competitors.Select(Player.CurrentCareer.GetScore).Should().Equal(24, 22, 20, 18, 16, 14, 12, 10, 8, 6, 4, 2, 0);
    }

    [Test]
    public void CheckCareerDelete()
    {
        Truck truck = GiveTruck();
        StartChampionship(truck);
        Saves.DeleteCareers();
        RowsOf("Careers").Should().Be(0);
        // Saving again after the deletion shows that the table still takes rows, and a count of 1
        // shows that no old one has come back.
        StartChampionship(truck);
        RowsOf("Careers").Should().Be(1);
    }

    [Test]
    public void VerifyDelete()
    {
        UpdateSettings();
        Truck truck = GiveTruck();
        StartChampionship(truck);
        // The careers, the truck in the profile and the truck's stored rows are removed by
        // separate calls; the check below needs all of these gone.
        Saves.DeleteCareers();
        Player.Remove(truck);
        Saves.Delete(truck);
        // Lists the tables that still hold files; empty directories do not count. The name is what
        // follows the last dot or slash. As trucks, parts and careers are not in the allowed list,
        // a single file left in one of them fails the test.
        Directory
            .GetDirectories(Folder)
            .Where(table => Directory.GetFiles(table).Length > 0)
            .Select(table => table.Split('.', '/', '\\')[^1])
            .Should()
            .Contain("Profile")
            .And.BeSubsetOf([
                "work",
                "logs",
                "Profile",
                "Quality",
                "Audio",
                "General",
                "Controls",
                "Developer",
                "HighScores",
                "Statistics",
            ]);
        // The settings were changed before the deletions, so this shows that these left them
        // alone.
        CheckSettings();
    }

    [Test("Attempts to load a GameDatabase from all databases in the workspace/Databases folder.", 600f)]
    public IEnumerator AllDatabasesLoadWithoutFail() =>
        TestAllDatabasesLoadWithoutFail(CancellationToken.None, null).AsIEnumerator();

    private static async Task TestAllDatabasesLoadWithoutFail(CancellationToken token, IProgress<float>? progress)
    {
        string collection = FixtureContent.PathOf("Databases"),
            folder = Path.Combine(Folders.Data, "_TempDatabaseExtractDir");
        // Without this the missing folder would surface as a plain file error instead of a clear
        // reason.
        if (!Directory.Exists(collection))
            throw new InvalidOperationException(
                "Unable to find database directory at expected location. The test cannot be run."
            );
        Info.Setup();
        string[] zips = Directory.GetFiles(collection, "*.zip", SearchOption.AllDirectories);
        try
        {
            foreach (var (i, zip) in zips.Index())
            {
                // Clears what the archive before has left, or a run that was broken off, so that
                // files of two saves never mix. The finally block does the same after the last
                // one.
                Remove(folder);
                EngineLog.Log($"Processing database at path {zip}\n({i + 1}/{zips.Length})");
                if (token.IsCancellationRequested)
                    break;
                // Reports the share including the present archive: the first of four gives 0.25.
                progress?.Report((i + 1f) / zips.Length);
                Unpack(zip, folder);
                await LoadUnpacked(zip, folder);
            }
        }
        finally
        {
            Remove(folder);
        }
    }

    private static void Unpack(string zip, string folder)
    {
        // Entries without content are skipped, which covers the directories in an archive.
        // Backslashes become slashes and a leading data/ is taken off, so data\a\b lands at a/b
        // below the folder.
        foreach (var entry in SharpZip.Decompress(File.ReadAllBytes(zip)).Entries.Where(entry => entry.bytes.Count > 0))
            Folders.WriteWhole(
                Folders.Below(folder, entry.name.Replace('\\', '/').TrimStart(toRemove: "data/")),
                [.. entry.bytes],
                survivesPowerCuts: false
            );
    }

    /// <summary>
    /// Loads one unpacked save and closes it in any case, so that its folder can be removed
    /// afterwards.
    /// </summary>
    private static async Task LoadUnpacked(string zip, string folder)
    {
        var database = new GameDatabase();
        try
        {
            await database.LoadDatabase(new FileSystemStorage(folder, ""));

            // Saves from elsewhere may contain no player at all; our own contain one with a truck.
            if (Path.GetFileName(zip).StartsWith(GameModeRecordFixtureFiles.SavePrefix, StringComparison.Ordinal))
                database.Profile.Trucks.Count.Should().Be(1);
            EngineLog.Log($"Database at path '{zip}' was successfully loaded without exception.");
        }
        catch (Exception exception)
        {
            // Names the archive, which the inner exception need not do. A wrong number of trucks
            // ends up here as well, since that check is inside the try block.
            throw new Assert.AssertionFailureException($"Failed to load database at path {zip}", exception);
        }
        finally
        {
            database.Close();
        }
    }

    private static void Remove(string folder)
    {
        // Directory.Delete throws when the folder does not exist, as before the first test.
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Counts files in the directories whose names end in a dot and the table's name; with no such
    /// directory the sum is 0.
    /// </summary>
    private static int RowsOf(string table) =>
        Directory.GetDirectories(Folder, "*." + table).Sum(rows => Directory.GetFiles(rows).Length);

    private static Task<GameDatabase> GetDatabase() => GameDatabase.Load(new FileSystemStorage(Folder, ""));

    private IEnumerator Reopen()
    {
        // The old database is closed before the new one reads the same folder.
        db?.Close();
        var loading = GetDatabase().AsIEnumerator();
        // The runner has to run the inner iterator to its end before this one goes on; only then
        // does Current hold the loaded database.
        yield return loading;
        db = loading.Current;
    }

    private Truck GiveTruck() => TestPlayer.Give(Saves, TruckGenerator.CreateTestTruck());

    /// <summary>
    /// The assignment inside the call makes the saved career and the profile's current one the same
    /// object.
    /// </summary>
    private void StartChampionship(Truck truck) =>
        Saves.Save(
            Player.CurrentCareer = new CareerData(
                Info.ByKey<CareerInfo>("career_championship_1"),
                Seed.Random(),
                12,
                truck
            )
        );

    /// <summary>
    /// Each value here has its counterpart in CheckSettings, so change both together. The numbers
    /// are compared exactly, without tolerance.
    /// </summary>
    private void UpdateSettings()
    {
        var audio = Saves.AudioSettings;
        var controls = Saves.ControlsSettings;
        var general = Saves.GeneralSettings;
        var quality = Saves.QualitySettings;
        audio.MusicVolume = 124.5f;
        audio.IsMuted = true;
        audio.SfxVolume = 34.7f;
        controls.ControlType = ControlType.Tilt;
        controls.SteeringSensitivity = 12.3f;
        controls.Vibrate = false;
        general.CurrentLanguage = SystemLanguage.ChineseSimplified;
        general.Power = PowerUnitSystem.Imperial;
        quality.AntiAliasing = Antialiasing.Off;
        quality.DecalResolution = 12345;
        quality.DrawDistance = 1234.5f;
        quality.EffectsQuality = EffectsQuality.Low;
        quality.FullScreen = false;
        quality.ShadowType = ShadowsType.Hard;
    }

    /// <summary>
    /// Fetches the settings afresh from Saves, so it also holds for a database that has been
    /// reopened. Grouping them in tuples shows all values of a group when one is wrong.
    /// </summary>
    private void CheckSettings()
    {
        var audio = Saves.AudioSettings;
        var controls = Saves.ControlsSettings;
        var general = Saves.GeneralSettings;
        var quality = Saves.QualitySettings;
        (audio.MusicVolume, audio.IsMuted, audio.SfxVolume).Should().Be((124.5f, true, 34.7f));
        (controls.ControlType, controls.SteeringSensitivity, controls.Vibrate)
            .Should()
            .Be((ControlType.Tilt, 12.3f, false));
        (general.CurrentLanguage, general.Power)
            .Should()
            .Be((SystemLanguage.ChineseSimplified, PowerUnitSystem.Imperial));
        (quality.AntiAliasing, quality.DecalResolution, quality.DrawDistance)
            .Should()
            .Be((Antialiasing.Off, 12345, 1234.5f));
        (quality.EffectsQuality, quality.FullScreen, quality.ShadowType)
            .Should()
            .Be((EffectsQuality.Low, false, ShadowsType.Hard));
    }
}
