using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Asks the player something over whatever is on the screen. The task ends when a button is pressed.</summary>
public static class AlertDialogUtility
{
    /// <summary>Shows a title, a message and buttons with what they do. The game's screens provide it.</summary>
    public static Action<string, string, (string Text, Action Pressed)[]>? Presenter { get; set; }

    static AlertDialogUtility() => ShutDown.Add(() => Presenter = null);

    /// <returns>True for the positive button, false for the negative one.</returns>
    public static Task<bool> Show(string title, string message, string positiveText, string negativeText)
    {
        CheckText(positiveText, nameof(positiveText));
        CheckText(negativeText, nameof(negativeText));
        var answer = new TaskCompletionSource<bool>();
        Present(
            title,
            message,
            (positiveText, () => answer.TrySetResult(true)),
            (negativeText, () => answer.TrySetResult(false))
        );
        return answer.Task;
    }

    public static Task Show(string title, string message, string okText)
    {
        CheckText(okText, nameof(okText));
        var answer = new TaskCompletionSource();
        Present(title, message, (okText, () => answer.TrySetResult()));
        return answer.Task;
    }

    private static void Present(string title, string message, params (string, Action)[] buttons)
    {
        if (Presenter is null)
            throw new InvalidOperationException("Dialogs have no presenter yet.");
        EngineLog.Note("Created native dialog builder with message: " + message);
        Presenter(title, message, buttons);
    }

    private static void CheckText(string text, string name)
    {
        if (string.IsNullOrWhiteSpace(text))
            throw new ArgumentException("Expected a non-null and non-whitespace string.", name);
    }
}
