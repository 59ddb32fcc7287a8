using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Makes one completion callback awaitable. Each callback needs a new object.</summary>
public sealed class CallbackAwaitable
{
    private readonly TaskCompletionSource<bool> taskcompletion = new();

    public TaskAwaiter<bool> GetAwaiter() => taskcompletion.Task.GetAwaiter();

    public void Done() => taskcompletion.SetResult(true);
}
