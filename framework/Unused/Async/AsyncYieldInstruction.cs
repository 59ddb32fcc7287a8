using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Something that can be awaited for as long as a condition holds. Cancelling simply ends the wait.</summary>
public abstract class AsyncYieldInstruction(CancellationToken token)
{
    protected AsyncYieldInstruction()
        : this(CancellationToken.None) { }

    public CancellationToken CancelToken { get; set; } = token;

    /// <summary>Checked at once, then once a frame.</summary>
    public abstract bool KeepWaiting { get; }

    public TaskAwaiter GetAwaiter() => WaitForEnd().GetAwaiter();

    private async Task WaitForEnd()
    {
        while (!CancelToken.IsCancellationRequested && KeepWaiting)
            await Task.Yield();
    }
}
