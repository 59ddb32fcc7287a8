using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Turns one completion callback into something to await. Made anew for each.</summary>
public sealed class CallbackAwaitable
{
    private readonly TaskCompletionSource<bool> taskcompletion = new();

    public TaskAwaiter<bool> GetAwaiter() => taskcompletion.Task.GetAwaiter();
    public void Done() => taskcompletion.SetResult(true);
}
