using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>
/// A file that the disk keeps writing until the test disposes of it. All other changes have to wait meanwhile.
/// </summary>
internal sealed class SlowFile : DeferredFile, IDisposable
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
