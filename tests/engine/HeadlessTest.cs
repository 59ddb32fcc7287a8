using System;
using EngineLayer;
using IOPath = System.IO.Path;

namespace FOZ.UnitTests.Engine;

/// <summary>Base of tests that need a running engine: a fresh one for each, without a window.</summary>
public abstract class HeadlessTest : IDisposable
{
    private readonly string folder = IOPath.Combine(IOPath.GetTempPath(), "foz-test-" + Guid.NewGuid().ToString("N"));

    protected HeadlessTest() => EngineLoop.Start(new EngineOptions { Kind = StartKind.Headless, DataFolder = folder, PackagesFolder = PackagesFolder });

    protected string DataFolder => folder;

    /// <summary>Tests that bring content of their own put it elsewhere.</summary>
    protected virtual string? PackagesFolder => null;

    public virtual void Dispose()
    {
        EngineLoop.Stop();
        if (System.IO.Directory.Exists(folder)) System.IO.Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
