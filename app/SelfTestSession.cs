using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using EngineLayer;
using FOZ.Content;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.App;

/// <summary>One run of the built-in tests, without a window and far from the player's saves.</summary>
internal static class SelfTestSession
{
    private const double FrameSeconds = 1.0 / 60.0;

    /// <param name="keepIn">
    /// The folder below which everything is kept that the tests write; null to keep nothing.
    /// </param>
    /// <returns>The exit code.</returns>
    public static int Run(string path, bool isPlaying, string? keepIn)
    {
        string folder = keepIn is null
            ? Directory.CreateTempSubdirectory("foz-self-test-").FullName
            : Path.Combine(keepIn, "self-test");
        Types.AddGameModule(typeof(TestRunner).Assembly);
        try
        {
            EngineLoop.Start(
                new EngineOptions { Kind = isPlaying ? StartKind.Headless : StartKind.Tool, DataFolder = folder }
            );
            GameStartUp.Run();
            FixtureContent.Register();
            Preferences.Set(Privacy.AnswerKey, 1);
            return Verdict.Tell(
                (isPlaying ? Play(path) : StepByHand(path)).Results,
                isPlaying ? TestDomain.Player : TestDomain.Editor
            )
                ? 0
                : 1;
        }
        finally
        {
            EngineLoop.Stop();
            if (keepIn is null)
                Directory.Delete(folder, recursive: true);
        }
    }

    private static TestRunner Play(string path)
    {
        var bootstrap = new SceneObject(nameof(TestRunnerBootstrap)).AddComponent<TestRunnerBootstrap>();
        bootstrap.group = path;
        while (!EngineLoop.IsQuitting && bootstrap.Exists())
            Frame();
        return bootstrap.Runner.IsComplete
            ? bootstrap.Runner
            : throw new InvalidDataException("A self-test quit the game before all tests had run.");
    }

    // Components get no calls while the engine is not playing.
    private static TestRunner StepByHand(string path)
    {
        var runner = new TestRunner();
        for (var steps = new YieldEnumerator(runner.Run(path)); steps.MoveNext(); )
            Frame();
        return runner;
    }

    // The engine's clocks, by which tests time out, are never ahead of the wall's, so workers get their time. On a busy
    // machine they fall behind, and no test fails for that.
    private static void Frame()
    {
        long began = Stopwatch.GetTimestamp();
        EngineLoop.Frame(FrameSeconds);
        double spare = FrameSeconds - Stopwatch.GetElapsedTime(began).TotalSeconds;
        if (spare > 0.0)
            Thread.Sleep((int)Math.Ceiling(spare * 1000.0));
    }
}
