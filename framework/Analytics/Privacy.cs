using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Asks the player whether play may be logged. The answer is kept, so the question is asked once per machine.
/// </summary>
public static class Privacy
{
    /// <summary>The key of the answer in the preferences: 1 for yes, 0 for no.</summary>
    public const string AnswerKey = "PRIVACY_CONSENT";

    private static TaskCompletionSource<bool> answer = new();
    private static bool isStarted;

    static Privacy() => ShutDown.Add(() => (answer, isStarted) = (new(), false));

    /// <summary>Completes once the player has answered, with whether they agreed.</summary>
    public static Task<bool> WaitForPrivacyConsent => answer.Task;

    /// <summary>Whether the player has agreed; false while the question is open.</summary>
    public static bool HasAgreed => Preferences.GetInt(AnswerKey) == 1;

    public static void StartConsentCheck()
    {
        if (isStarted)
            throw new InvalidOperationException(
                "Consent check has already been started. This should only be called from one place and only once per session."
            );
        isStarted = true;
        if (Preferences.Has(AnswerKey))
            answer.SetResult(HasAgreed);
        else
            AsyncErrorHandling.WrapErrors(Ask(answer));
    }

    private static async Task Ask(TaskCompletionSource<bool> waiting)
    {
        bool agrees = false;
        try
        {
            agrees = await AlertDialogUtility.Show(
                Language.GetTranslation("privacy_title"),
                Language.GetTranslation("privacy_question"),
                Language.GetTranslation("privacy_accept"),
                Language.GetTranslation("privacy_decline")
            );
            Preferences.Set(AnswerKey, agrees ? 1 : 0);
        }
        finally
        {
            // The start goes on even if the question can't be shown.
            waiting.SetResult(agrees);
        }
    }
}
