/*
 * Tests how preferences travel between memory and preferences.json in the settings folder, and
 * which paths count as below the data folder. Preferences.Set changes the value in memory, and the
 * file follows as frames pass or when DeferredFile.TryWriteAll forces it. StartEngine makes the
 * engine load its files again, so what a test reads after it came from the disk.
 */
using System.Collections.Generic;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PreferencesTests : HeadlessTest
{
    [Fact]
    public void PreferencesSurviveARestart()
    {
        string id = DeviceInfo.Id;
        Preferences.Set("volume", -3);
        Preferences.Set("name", "Ünal");
        StartEngine();
        // "name" holds text, so GetInt passes it over and returns the fallback, 5.
        Assert.Equal(
            (-3, "Ünal", 5),
            (Preferences.GetInt("volume"), Preferences.GetText("name"), Preferences.GetInt("name", 5))
        );
        Assert.Equal(id, DeviceInfo.Id);
        Assert.False(Preferences.Has("colour"));
    }

    [Fact]
    public void SavedPreferencesNeverFallBackToOlderValues()
    {
        string file = IOPath.Combine(Folders.Settings, "preferences.json");
        int volume = 0,
            last = 0;
        // The condition runs again and again and raises volume by one each time, up to 100. The
        // file may lag behind: if 37 was read last and 40 is set, 37 to 40 will do, but 36 would
        // be a step back.
        RunUntil(() =>
        {
            int written =
                File.Exists(file) && JObject.Parse(File.ReadAllText(file))["volume"] is { } value ? (int)value : 0;
            Assert.InRange(written, last, volume);
            last = written;
            if (volume < 100)
                Preferences.Set("volume", ++volume);
            return last == 100;
        });
    }

    [Fact]
    public void ADamagedPreferencesFileIsSetAside()
    {
        Preferences.Set("volume", 3);
        // Leaves no change waiting that could be written over the damaged text.
        DeferredFile.TryWriteAll();
        string file = IOPath.Combine(Folders.Settings, "preferences.json");
        // The text stops inside a string, so it cannot be parsed. The engine must still start,
        // give fallbacks and keep this exact text in the .damaged file.
        File.WriteAllText(file, "{\"volume\": \"3");
        StartEngine();
        Assert.Equal(7, Preferences.GetInt("volume", 7));
        Assert.Equal("{\"volume\": \"3", File.ReadAllText(file + ".damaged"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASlowDiskIsNotMistakenForAFailedWrite(bool refuses)
    {
        EnterMainThread();
        // A folder with the name of the .new file stands in the way, so the write must end in
        // false.
        if (refuses)
            Directory.CreateDirectory(IOPath.Combine(Folders.Settings, "preferences.json.new"));
        Task<bool> write;
        using (new SlowFile())
        {
            Preferences.Set("volume", 3);
            write = Preferences.File.TryWrite();
            // A minute of engine time passes while SlowFile is in force, and the task must still
            // be open: slowness alone decides nothing.
            EngineLoop.Advance(60f);
            Assert.False(write.IsCompleted);
        }
        Assert.Equal(!refuses, RunUntilDone(write));
    }

    [Fact]
    public void AnUnwritableSettingsFolderIsLoggedOnlyOnce()
    {
        DeferredFile.TryWriteAll();
        Directory.Delete(Folders.Settings, recursive: true);
        // With a plain file under the folder's name, the folder cannot be made again.
        File.WriteAllText(Folders.Settings, "in the way");
        var warnings = new List<string>();
        void OnMessage(LogKind kind, string text, string trace) => warnings.Add(text);
        EngineLog.MessageLogged += OnMessage;
        try
        {
            for (int i = 0; i < 5; i++)
            {
                Preferences.Set("volume", i);
                EngineLoop.Frame(0.02);
            }
            Assert.False(DeferredFile.TryWriteAll());
        }
        finally
        {
            EngineLog.MessageLogged -= OnMessage;
        }
        Assert.Equal(4, Preferences.GetInt("volume"));
        Assert.Single(warnings);
    }

    [Theory]
    [InlineData("saves/one.dat", true)]
    [InlineData("saves/../one.dat", true)]
    [InlineData("../one.dat", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("", false)]
    public void PathsOutsideTheDataFolderAreRefused(string path, bool isBelow)
    {
        if (isBelow)
            Assert.StartsWith(Folders.Data, Folders.Below(Folders.Data, path));
        else
            Assert.Throws<System.ArgumentException>(() => Folders.Below(Folders.Data, path));
    }
}
