/*
 * Regenerates the comparison data of the tests and then ends the program. Load does the work: it
 * writes each lookup as JSON, then builds a save in memory with one test truck, and derives the
 * older versions from it. Open has nothing left to do but quit.
 */
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.Tests;

/// <summary>
/// Writes the files that fixtures compare with: what the content's lookups find today, and a save of each version that
/// has none yet. Run it in the solution's folder, rebuild, and commit the changes.
/// </summary>
public sealed class GameModeRecordFixtureFiles : GameModeBase
{
    public const string SavePrefix = "version-";
    private const string Folder = "selftest/Files";

    public override async Task Load(IProgressEvent progress)
    {
        if (!Directory.Exists(Folder))
            throw new DirectoryNotFoundException($"There is no folder \"{Folder}\" here: start in the source folder.");
        foreach (var (test, found) in PartTypesFromCategoryTests.Lookups)
            Write(
                $"{PartTypesFromCategoryTests.Folder}/{test}.json",
                (Json.Serialize(found.ToArray()) + "\n").ToBytes()
            );

        var today = new MemoryStorage();
        var saves = await GameDatabase.Load(today);
        TestPlayer.Give(saves, TruckGenerator.CreateTestTruck());
        // The lines below read the storage directly, so the database that writes to it is closed
        // first.
        saves.Close();
        foreach (int version in OldSaves.Versions)
            WriteSave(version, OldSaves.From(today, version));
        WriteSave(StorageUpgrader.ReadVersion(today), today);
    }

    public override void Open() => EngineLoop.Quit();

    private static void WriteSave(int version, IStorage storage)
    {
        string name = $"Databases/{SavePrefix}{version}.zip";
        // An archive that exists is never overwritten, unlike the lookups. A second run adds only
        // missing versions; to renew one, delete it first.
        if (File.Exists(Path.Combine(Folder, name)))
            return;
        var zip = new SharpZip();
        // The elements of a key become a path: the key (a, b) is stored as data/a/b.
        foreach (var key in storage.GetKeys())
            zip.Add("data/" + string.Join('/', key.Select(element => element)), storage.Read(key)!);
        Write(name, [.. zip.Compress(9)!.Bytes]);
    }

    private static void Write(string name, byte[] bytes) => Folders.WriteWhole(Path.Combine(Folder, name), bytes);
}
