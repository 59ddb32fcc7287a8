/*
 * Checks which content tasks a Workshop carries out and what its packages hold afterwards. A
 * typical test builds once, changes a source, a package or the tasks, and builds again; the number
 * that Make returns then tells how many tasks were made anew. Task wraps a body so that its name
 * goes into the shared list before the body runs, which also shows tries that failed. The private
 * Make uses the temporary folder for the sources as well as for the packages, and the constructor
 * empties the list for each test.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using EngineLayer;
using FOZ.Content;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WorkshopTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-workshop-").FullName;
    private static readonly List<string> done = []; // a task that held it would count as changed whenever it grows

    /// <summary>
    /// xUnit makes a new instance for each test and runs the tests of one class one after another,
    /// so emptying the static list here is enough to keep them apart.
    /// </summary>
    public WorkshopTests() => done.Clear();

    /// <summary>
    /// On Windows, a package that is still open would make this deletion throw, so the tests
    /// dispose of the packages that they open.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void OnlyChangedContentIsRebuilt()
    {
        string source = IOPath.Combine(folder, "Word.txt");
        File.WriteAllText(source, "dirt");
        ContentTask[] tasks =
        [
            Task("Plain", bench => bench.AddText("Texts/Plain", "mud")),
            Task("Read", bench => bench.AddFile("Word.txt", bench.ReadSource("Word.txt"))),
        ];

        // Nothing has been built in this folder yet, so both tasks run; the next build finds
        // nothing changed and runs none.
        Assert.Equal(2, Make(tasks));
        Assert.Equal(0, Make(tasks));

        // Both words have four letters, so the length of the file can't give the change away. Only
        // the task that asked for Word.txt through ReadSource depends on it.
        File.WriteAllText(source, "dust");
        done.Clear();
        Assert.Equal(1, Make(tasks));
        Assert.Equal(["Read"], done);
        using var package = Package.Open(IOPath.Combine(folder, "resources.zip"));
        // Names are found without their extension and in any case, and Single also fails if a
        // rebuild left the old entry beside the new one.
        Assert.Equal("dust"u8.ToArray(), package.Read(package.Find("word").Single()));
        Assert.Equal("mud"u8.ToArray(), package.Read(package.Find("TEXTS/PLAIN").Single()));
    }

    [Fact]
    public void CodeHashesAreReusedUntilTheNextBuild()
    {
        ContentTask[] tasks = [Task("Plain", bench => bench.AddText("Texts/Plain", "mud"))];
        string file = IOPath.Combine(folder, "code.json"),
            right = KnownCodes.Of(tasks, folder)[tasks[0]];
        // The true hash in the file is swapped for a made-up word. Getting that word back proves
        // that the hash was read from the file and not worked out again.
        string told = File.ReadAllText(file).Replace(right, "told", StringComparison.Ordinal);
        File.WriteAllText(file, told);
        Assert.Equal("told", KnownCodes.Of(tasks, folder)[tasks[0]]);

        // Three files that must not be believed: one of another build, one cut off after 20
        // characters, and one that is valid JSON but holds null. The first still contains the
        // made-up hash, so getting the right one shows that the build is compared.
        foreach (
            string other in (string[])
                [told.Replace("\"Build\":\"", "\"Build\":\"0", StringComparison.Ordinal), told[..20], "null"]
        )
        {
            File.WriteAllText(file, other);
            Assert.Equal(right, KnownCodes.Of(tasks, folder)[tasks[0]]);
        }
    }

    [Fact]
    public void PackagesAreIdenticalWhateverTheTaskOrder()
    {
        var tasks = Enumerable
            .Range(0, 40)
            .Select(i => Task($"Task {i}", bench => bench.AddText($"Texts/{i}", $"line {i}", $"name{i}")))
            .ToArray();
        string file = IOPath.Combine(folder, "resources.zip");
        Make(tasks);
        byte[] first = File.ReadAllBytes(file);
        // Without the package, all 40 tasks have to run again, now given in reverse. Equal bytes
        // mean that their order leaves no trace in the file.
        File.Delete(file);
        Make(tasks.Reverse().ToArray());
        Assert.Equal(first, File.ReadAllBytes(file));
    }

    [Fact]
    public void AFailedTaskIsNamedAndDoesNotAffectOthers()
    {
        ContentTask[] tasks =
        [
            Task("Good", bench => bench.AddText("Good", "yes")),
            Task("Bad", _ => throw new IOException("no clay")),
        ];
        // The error comes only after the other tasks have had their turn, so the package exists by
        // then and holds what the good one made.
        var error = Assert.Throws<AggregateException>(() => Make(tasks));
        Assert.Contains("\"Bad\" could not be made: no clay", error.Message);
        using (var package = Package.Open(IOPath.Combine(folder, "resources.zip")))
            Assert.Equal(["Good.txt"], package.Files);

        // The finished content is kept despite the error, so the second build tries the failed
        // task alone.
        done.Clear();
        Assert.Throws<AggregateException>(() => Make(tasks));
        Assert.Equal(["Bad"], done);
    }

    [Fact]
    public void ATaskThatRanOutOfMemoryIsRetriedAfterTheOthers()
    {
        ContentTask[] tasks =
        [
            .. Enumerable.Range(0, 20).Select(i => Task($"Small {i}", bench => bench.AddText($"{i}", "mud"))),
            Task("Large", bench =>
            {
                // The wrapper notes the name before this body runs, so the count is 1 on the first
                // try, which fails, and 2 on the second, which succeeds. The error is wrapped in
                // an AggregateException to check that memory shortage is recognised inside one
                // too.
                if (done.Count(name => name == "Large") == 1)
                    throw new AggregateException(new OutOfMemoryException());
                bench.AddText("Large", "rock");
            }),
        ];
        Assert.Equal(21, Make(tasks));
        // 21 tasks and one repeated try make 22 entries, although Make counts the task once. The
        // last entry shows that the retry waited for the small tasks.
        Assert.Equal((22, "Large"), (done.Count, done[^1]));
        using (var package = Package.Open(IOPath.Combine(folder, "resources.zip")))
            Assert.Equal(21, package.Files.Count());
        Assert.Equal(0, Make(tasks));
    }

    [Fact]
    public void FinishedContentIsKeptWhenTheBuildIsCancelled()
    {
        using var ending = new CancellationTokenSource();
        ContentTask[] tasks =
        [
            .. Enumerable.Range(0, 50).Select(i => Task($"Task {i}", bench => bench.AddText($"{i}", "mud"))),
        ];
        Assert.Throws<OperationCanceledException>(() =>
            new Workshop(folder, tasks).Make(
                _ =>
                {
                    // The callback runs during the build, so it can cancel once at least five
                    // tasks have begun.
                    if (done.Count >= 5)
                        ending.Cancel();
                },
                ending.Token
            )
        );
        int before = done.Count;
        Assert.InRange(before, 5, 49);
        // Each task that had begun must also have been finished and stored. If 12 had begun when
        // the build ended, the next one makes exactly the other 38.
        Assert.Equal(50 - before, Make(tasks));
    }

    [Fact]
    public void ADamagedPackageIsRebuilt()
    {
        ContentTask[] tasks = [Task("Plain", bench => bench.AddText("Plain", "mud"))];
        string file = IOPath.Combine(folder, "resources.zip");
        Make(tasks);
        Assert.Equal(0, Make(tasks)); // it has been found whole by now
        // A zip file has its directory at the end, so with only the first 50 bytes left it can't
        // be opened.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..50]);
        Assert.Throws<InvalidDataException>(() => Package.Open(file));
        Assert.Equal(1, Make(tasks));
        Package.Open(file).Dispose();
    }

    [Fact]
    public void AFlippedBitInAPackageIsDetectedAndRepaired()
    {
        ContentTask[] tasks = [Task("Plain", bench => bench.AddFile("Plain.png", "heights"u8.ToArray()))];
        string file = IOPath.Combine(folder, "resources.zip");
        Make(tasks);
        byte[] whole = File.ReadAllBytes(file);
        for (int at = 0; at < whole.Length; at += 3)
        {
            byte[] damaged = [.. whole];
            // One bit is flipped per round. As 3 and 8 share no factor, stepping by 3 brings up
            // all eight bit positions: byte 9, for example, has bit 1 flipped, as 9 % 8 is 1.
            damaged[at] ^= (byte)(1 << at % 8);
            File.WriteAllBytes(file, damaged);
            // Damage may show as an InvalidDataException or not matter to the content, but reading
            // wrong bytes without an error fails the test.
            try
            {
                using var package = Package.Open(file);
                Assert.Equal("heights"u8.ToArray(), package.Read("Plain.png"));
            }
            catch (InvalidDataException) { }
            Make(tasks);
            Assert.Equal(whole, File.ReadAllBytes(file));
        }
    }

    // A disk that loses a byte leaves the file's time as it was.
    [Fact]
    public void OnlyTheDamagedPartOfAPackageIsRebuilt()
    {
        ContentTask[] tasks =
        [
            Task("Mud", bench => bench.AddFile("Mud.png", new byte[500])),
            Task("Dirt", bench => bench.AddFile("Dirt.png", new byte[300])),
        ];
        string file = IOPath.Combine(folder, "resources.zip");
        Make(tasks);
        byte[] whole = File.ReadAllBytes(file),
            damaged = [.. whole];
        // Only Mud has 400 zero bytes in a row, as Dirt has 300 in all, and 200 bytes into that
        // run is still inside Mud. This relies on pictures lying uncompressed in the package.
        damaged[whole.AsSpan().IndexOf(new byte[400]) + 200] ^= 4;
        var time = File.GetLastWriteTimeUtc(file);
        File.WriteAllBytes(file, damaged);
        // Writing has set a new time, so the former one is put back; the length is the same too,
        // which leaves only the bytes to tell.
        File.SetLastWriteTimeUtc(file, time);

        done.Clear();
        Assert.Equal(1, Make(tasks));
        Assert.Equal(["Mud"], done);
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    // Each start reads the other packages from end to end, but venues only when they are entered.
    [Fact]
    public void AFullCheckFindsDamagedVenues()
    {
        ContentTask[] tasks = [new("Hills", static bench => bench.AddFile("Hills.png", new byte[500]), "venue_hills")];
        string file = IOPath.Combine(folder, "venue_hills.zip");
        Make(tasks);
        byte[] whole = File.ReadAllBytes(file),
            damaged = [.. whole];
        damaged[whole.AsSpan().IndexOf(new byte[400]) + 200] ^= 4;
        File.WriteAllBytes(file, damaged);
        // The usual build lets the damage pass and makes nothing. Only with ChecksAll is the venue
        // read through and its one task done again.
        Assert.Equal(0, Make(tasks));
        Assert.Equal(1, new Workshop(folder, tasks) { ChecksAll = true }.Make());
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Fact]
    public void AnUnwritableFolderIsReportedWithTheMissingContent()
    {
        ContentTask[] tasks = [Task("Plain", bench => bench.AddText("Plain", "mud"))];
        Directory.CreateDirectory(IOPath.Combine(folder, "in-work")); // as hard to open as a file that is left on a read-only disk
        var refusal = Assert.Throws<ContentException>(() => Make(tasks));
        Assert.Contains("resources", refusal.Message);
        Assert.Contains(folder, refusal.Message);
        // The refusal comes before the first task starts, so no work is done that couldn't be
        // stored.
        Assert.Empty(done);
    }

    [Fact]
    public void TheDiskSpaceForContentIsEstimatedCorrectly()
    {
        // This looks at the real packages, not at the temporary folder. The estimate may be up to
        // a fifth too high but never too low: for 500 MB on disk, 500 to 600 pass.
        string[] packages = Directory.GetFiles(Folders.Packages, "*.zip");
        double taken = packages.Sum(file => new FileInfo(file).Length / (double)(1 << 20));
        Assert.InRange(
            packages.Sum(file => Workshop.UsualMegabytes(IOPath.GetFileNameWithoutExtension(file))),
            taken,
            taken * 1.2
        );
    }

    [Fact]
    public void ATaskIsDoneAgainWhenItsCodeOrValuesChange()
    {
        // The first of each pair has made the content; the second is what the next build has in its place.
        AssertMadeAgain(false, bench => bench.AddText("A", Part(1)), bench => bench.AddText("A", Part(1)));
        AssertMadeAgain(true, bench => bench.AddText("A", Part(1)), bench => bench.AddText("A", Part(2)));
        AssertMadeAgain(true, bench => bench.AddText("A", Part(1)), bench => bench.AddText("A", OtherPart(1)));
        AssertMadeAgain(
            true,
            bench => bench.AddText("A", new Plain().Text),
            bench => bench.AddText("A", new Shiny().Text)
        );
        AssertMadeAgain(false, Captured("red", 2f), Captured("red", 2f));
        AssertMadeAgain(true, Captured("red", 2f), Captured("blue", 2f));
        AssertMadeAgain(true, Captured("red", 2f), Captured("red", 2.5f));

        // Both lambdas of a pair come from this one place and share their code, so only the
        // captured values can tell them apart.
        static Action<Workbench> Captured(string colour, float size) =>
            bench => bench.AddText("A", FormattableString.Invariant($"{colour} {size}"));
    }

    private static string Part(int number) => "part " + number;

    private static string OtherPart(int number) => "part: " + number;

    /// <summary>
    /// Text is the same code for both subclasses and reaches their different Paint by a virtual
    /// call, so a comparison that stops at Text would miss the difference.
    /// </summary>
    private abstract class Panel
    {
        protected abstract string Paint { get; }
        public string Text => Paint;
    }

    private sealed class Plain : Panel
    {
        protected override string Paint => "plain";
    }

    private sealed class Shiny : Panel
    {
        protected override string Paint => "shiny";
    }

    private void AssertMadeAgain(bool isExpected, Action<Workbench> former, Action<Workbench> present)
    {
        // This result is ignored, as it depends on what the previous pair left in the folder. The
        // tasks skip the Task wrapper, so that the lambda itself is the code compared.
        Make([new("A", former)]);
        Assert.Equal(isExpected ? 1 : 0, Make([new("A", present)]));
    }

    private int Make(ContentTask[] tasks) => new Workshop(folder, tasks, sourceFolder: folder).Make();

    private static ContentTask Task(string name, Action<Workbench> make) => new(name, bench =>
        {
            // Tasks may run on several threads at once, and List isn't made for adding from more
            // than one.
            lock (done)
                done.Add(name);
            make(bench);
        });
}
