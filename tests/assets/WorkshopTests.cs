/*
 * Builds packages from tiny tasks in a temporary folder and checks what Workshop makes again, what
 * it keeps and how it reports failure. The Task helper wraps each maker so that its name lands in
 * done when it runs, and Make returns how many tasks were made. The folder serves as both source
 * and output, and is deleted after each test.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using Xunit;
using IOPath = System.IO.Path;

namespace FOZ.UnitTests.Assets;

public sealed class WorkshopTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-workshop-").FullName;
    private readonly List<string> done = [];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void OnlyWhatChangedIsMadeAgain()
    {
        string source = IOPath.Combine(folder, "Word.txt");
        File.WriteAllText(source, "dirt");
        // Plain reads no source, so a change to Word.txt may only bring Read back to the bench.
        ContentTask[] tasks = [Task("Plain", bench => bench.AddText("Texts/Plain", "mud")), Task("Read", bench => bench.AddFile("Word.txt", bench.ReadSource("Word.txt")))];

        Assert.Equal(2, Make(tasks));
        Assert.Equal(0, Make(tasks));

        File.WriteAllText(source, "dust");
        done.Clear();
        Assert.Equal(1, Make(tasks));
        Assert.Equal(["Read"], done);
        using var package = Package.Open(IOPath.Combine(folder, "resources.zip"));
        // Names are found without their extension and in any case: "word" leads to Word.txt. The
        // text from Plain must still be there, although that task didn't run again.
        Assert.Equal("dust"u8.ToArray(), package.Read(package.Find("word").Single()));
        Assert.Equal("mud"u8.ToArray(), package.Read(package.Find("TEXTS/PLAIN").Single()));
    }

    [Fact]
    public void PackagesAreTheSameToTheByte()
    {
        var tasks = Enumerable.Range(0, 40).Select(i => Task($"Task {i}", bench => bench.AddText($"Texts/{i}", $"line {i}", $"name{i}"))).ToArray();
        string file = IOPath.Combine(folder, "resources.zip");
        Make(tasks);
        byte[] first = File.ReadAllBytes(file);
        File.Delete(file);
        // Reversed order must not show in the bytes, so entries can't simply be written in the
        // order of the tasks.
        Make(tasks.Reverse().ToArray());
        Assert.Equal(first, File.ReadAllBytes(file));
    }

    [Fact]
    public void AFailedTaskIsNamedAndCostsNothingElse()
    {
        ContentTask[] tasks = [Task("Good", bench => bench.AddText("Good", "yes")), Task("Bad", _ => throw new IOException("no clay"))];
        var error = Assert.Throws<AggregateException>(() => Make(tasks));
        Assert.Contains("\"Bad\" could not be made: no clay", error.Message);
        // The package is written even though Make threw, with the good task's text in it.
        using (var package = Package.Open(IOPath.Combine(folder, "resources.zip"))) Assert.Equal(["Good.txt"], package.Files);

        done.Clear();
        Assert.Throws<AggregateException>(() => Make(tasks));
        // Good is kept from the failed run; only the task that failed is tried again.
        Assert.Equal(["Bad"], done);
    }

    [Fact]
    public void ADamagedPackageIsMadeAnew()
    {
        ContentTask[] tasks = [Task("Plain", bench => bench.AddText("Plain", "mud"))];
        string file = IOPath.Combine(folder, "resources.zip");
        Make(tasks);
        // A zip keeps its directory at the end, so the first 50 bytes alone can't be opened.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..50]);
        Assert.Throws<InvalidDataException>(() => Package.Open(file));
        Assert.Equal(1, Make(tasks));
        Package.Open(file).Dispose();
    }

    /// <summary>
    /// A new Workshop each time means that no state is carried over in the object itself.
    /// </summary>
    private int Make(ContentTask[] tasks) => new Workshop(folder, tasks, sourceFolder: folder).Make();

    private ContentTask Task(string name, Action<Workbench> make) => new(name, bench =>
    {
        // Tasks may run on several threads, and List isn't made for that. The name is added before
        // the maker runs, so a task that throws is listed too.
        lock (done) done.Add(name);
        make(bench);
    });
}
