using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.UnitTests.Engine;

/// <summary>A file on which the disk is at work until a test ends that. Whatever else changes meanwhile has to wait for it.</summary>
internal sealed class SlowFile : KeptFile, IDisposable
{
    private readonly ManualResetEventSlim isDone = new();

    public SlowFile()
    {
        MarkChanged();
        _ = TryWrite();
    }

    public void Dispose() => isDone.Set();

    protected override Action? PrepareWrite() => isDone.Wait;

    protected override bool HasSucceeded(Task write) => true;
}
