using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>The answer to an <see cref="InputDialog"/>; await it. Only the first one counts.</summary>
public sealed class InputDialogResult : InputDialog.IListener
{
    private readonly TaskCompletionSource<bool> tcs = new();

    public string Text { get; private set; } = "";

    /// <summary>False when the dialog was cancelled, and while it is still open.</summary>
    public bool Success { get; private set; }

    public TaskAwaiter<bool> GetAwaiter() => tcs.Task.GetAwaiter();

    public void Continue(string text)
    {
        Text = text;
        Success |= !tcs.Task.IsCompleted;
        tcs.TrySetResult(true);
    }

    public void Back() => tcs.TrySetResult(false);
}
