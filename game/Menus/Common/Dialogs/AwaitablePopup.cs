using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>A popup to show, await and destroy. The wait ends when its button is pressed or it is destroyed.</summary>
public class AwaitablePopup : PopupDialog
{
    private readonly TaskCompletionSource<object> popupCompletion = new();

    public AwaitablePopup(LanguageKey messageKey, string buttonTextKey)
        : base(messageKey, buttonTextKey) => UI.continueButton.Clicked += Complete;

    public TaskAwaiter<object> GetAwaiter() => popupCompletion.Task.GetAwaiter();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Complete();
    }

    private void Complete() => popupCompletion.TrySetResult(new object());
}
