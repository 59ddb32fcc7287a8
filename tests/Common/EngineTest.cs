using System;
using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>Base of tests that need a running engine: a fresh one for each, with a data folder of its own.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineTest(StartKind kind)
    {
        SameChance.Begin();
        Environment.SetEnvironmentVariable("XDG_PICTURES_DIR", IOPath.Combine(DataFolder, "pictures")); // shared photos don't go among the tester's own
        StartEngine(kind);
        DeferredFile.TryWriteAll(); // a new player's preferences: else their writing would end in some later frame, whose garbage may be measured
    }

    protected string DataFolder { get; } =
        IOPath.Combine(IOPath.GetTempPath(), "foz-test-" + Guid.NewGuid().ToString("N"));

    /// <summary>Tests that bring content of their own put it elsewhere.</summary>
    protected virtual string? PackagesFolder => null;

    /// <summary>
    /// Starts the engine, or starts it again, with the test's folders. A window is hidden, and small enough to be drawn
    /// without a graphics card.
    /// </summary>
    protected void StartEngine(StartKind kind = StartKind.Headless)
    {
        EngineLoop.Stop(); // a test whose constructor has thrown is never disposed, and would fail all that follow
        var (width, height) = kind == StartKind.Window ? (64, 48) : (1280, 720);
        EngineLoop.Start(
            new EngineOptions
            {
                Kind = kind,
                Hidden = true,
                Width = width,
                Height = height,
                DataFolder = DataFolder,
                PackagesFolder = PackagesFolder,
            }
        );
    }

    public virtual void Dispose()
    {
        EngineLoop.Stop();
        if (System.IO.Directory.Exists(DataFolder))
            System.IO.Directory.Delete(DataFolder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
