/*
 * Starts the built program with dotnet and judges it by its exit code, its two output streams and
 * the files it leaves. Every start goes through Run, which adds the test's own data folder and
 * hides any screen. The runner makes a new instance for each test, so folder and environment are
 * shared between the runs of one test but not between tests, and Dispose deletes the folder at the
 * end.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The program as it is started from a command line, in a process of its own.</summary>
public sealed class ProgramTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-program-").FullName;
    /// <summary>
    /// Extra variables for the program. They must be filled in before Run, which copies them into
    /// the new process.
    /// </summary>
    private readonly Dictionary<string, string> environment = [];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AHeadlessRunPrintsItsStatistics()
    {
        // Two seconds at 60 frames each give the 120 that the statistics must show.
        var (exitCode, output, errors) = Run("--headless", "--quit-after", "2", "--stats");
        Assert.Equal((0, ""), (exitCode, errors));
        Assert.Contains("{\"frames\":120,", output);
    }

    [Fact]
    public void EachSongOfARunIsLogged()
    {
        string script = IOPath.Combine(folder, "drive.txt");
        File.WriteAllText(script, "start\nwait 5\nquit");
        Assert.Equal(0, Run("--headless", "--script", script).ExitCode);
        // One run must leave a single log in the folder, and in it one change of song, from none
        // to the first.
        Assert.Equal(
            [("", "Seven Foot Tyres")],
            File.ReadLines(Directory.GetFiles(folder, "analytics.jsonl", SearchOption.AllDirectories).Single())
                .Select(JObject.Parse)
                .Where(record => record.ContainsKey("CurrentTrack"))
                .Select(record => ((string)record["PreviousTrack"]!, (string)record["CurrentTrack"]!))
        );
    }

    [Fact]
    public void HelpListsTheSwitchesAndExitsSuccessfully()
    {
        var (exitCode, output, errors) = Run("--headless", "--help");
        Assert.Equal((0, ""), (exitCode, errors));
        Assert.StartsWith("The switches are:\n  --help", output.ReplaceLineEndings("\n"));
        // Asking for help doesn't excuse a wrong switch: the exit code is then 2, as for the
        // unknown mode below.
        Assert.Equal(2, Run("--headless", "--help", "--quick").ExitCode);
    }

    [Fact]
    public void AnUnknownModeFailsAndListsTheValidOnes()
    {
        var (exitCode, _, errors) = Run("--headless", "--mode", "FOZ.NoSuchMode");
        Assert.Equal(2, exitCode);
        Assert.Contains("FOZ.GameModeStartGame", errors);
    }

    [Fact]
    public void WithoutAScreenThereIsOneClearMessage()
    {
        var (exitCode, _, errors) = Run("--quit-after", "1");
        Assert.Equal(1, exitCode);
        Assert.StartsWith("FOZ can't run: ", errors);
        // One line means that no stack trace follows the message.
        Assert.Single(errors.Trim().Split('\n'));
    }

    [Fact]
    public void ASecondCopyWithoutAWindowSaysWhyItEnds()
    {
        string script = IOPath.Combine(folder, "start.txt");
        File.WriteAllText(script, "start\nquit");
        // This run creates the data folder with its lock file. Without it, opening the lock below
        // would fail, since FileMode.Open doesn't make a file.
        Assert.Equal(0, Run("--headless", "--script", script).ExitCode);
        // Plays the part of the other copy: FileShare.None keeps the program from opening the lock
        // while this stream lives. It is closed when the test method ends, before Dispose deletes
        // the folder.
        using var held = new FileStream(
            IOPath.Combine(folder, "data.work", "lock"),
            FileMode.Open,
            FileAccess.Write,
            FileShare.None
        );
        var (exitCode, _, errors) = Run("--headless", "--quit-after", "1");
        Assert.Equal(1, exitCode);
        Assert.EndsWith(
            "FOZ can't run: The saved games are in use by another running copy of the game.",
            errors.Trim()
        );
        // Lines of a stack trace begin like this. Other output may come before the message, so
        // counting lines wouldn't do here.
        Assert.DoesNotContain("   at ", errors);
    }

    [Theory]
    [InlineData("DreamFactoryTests", 5)]
    [InlineData("RuzActionsTests", 1)]
    public void TheBuiltInBackendTestsPassWithABackend(string fixture, int count)
    {
        using var backend = new StandInServer();
        // A POST is refused as a duplicate once more than one call is counted. Anything else gets
        // an empty JSON object.
        backend.Answer = call =>
            call.Line.StartsWith("POST", StringComparison.Ordinal) && backend.Calls.Count > 1
                ? (400, "duplicate key")
                : (200, "{}");
        environment["FOZ_TEST_BACKEND"] = $"http://{backend.Address}/";
        environment["FOZ_TEST_API_KEY"] = "key";
        var (exitCode, output, _) = Run("--self-test-stopped", "JUXFramework/Tests/" + fixture);
        Assert.Contains($"{count} passed, 0 failed", output);
        Assert.Equal(0, exitCode);
        // Shows that the tests really reached the server: five tests need at least six calls, one
        // test at least two.
        Assert.True(backend.Calls.Count > count);
    }

    private (int ExitCode, string Output, string Errors) Run(params string[] arguments)
    {
        var start = new ProcessStartInfo(
            "dotnet",
            [IOPath.Combine(AppContext.BaseDirectory, "FOZ.App.dll"), .. arguments, "--data", folder]
        )
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // With both names empty no display server is found on Linux, so a run without --headless
        // fails in the same way on a desktop as on a build machine.
        start.Environment["DISPLAY"] = start.Environment["WAYLAND_DISPLAY"] = "";
        start.Environment["XDG_RUNTIME_DIR"] = folder; // without one, the system's window library has a complaint of its own
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var program = Process.Start(start)!;
        // Errors are read alongside the output. Read one after the other, a full error pipe would
        // block the program while this side still waits for its output to end.
        var errors = program.StandardError.ReadToEndAsync();
        string output = program.StandardOutput.ReadToEnd();
        Assert.True(program.WaitForExit(TimeSpan.FromMinutes(10))); // the first start makes the content
        return (program.ExitCode, output, errors.Result);
    }
}
