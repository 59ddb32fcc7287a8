/*
 * Steps the loading screen through the supported languages in a coroutine that starts when the
 * phase opens. Each turn sets the language first, builds a new screen with a random tip, and
 * destroys it before the next turn.
 */
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>The loading screen with a tip in every language, for five seconds each.</summary>
public sealed class LoadingScreenTests : GameGlobalsGameModePhase
{
    public override void Open()
    {
        base.Open();
        StartCoroutine(ShowLoadingScreen());
    }

    public override void OnEnd(IPhase sender, IData data) { }

    public override void OnData(IPhase sender, IData data) { }

    private static IEnumerator ShowLoadingScreen()
    {
        // The language is shared by the whole game, so it is put back after the last turn.
        SystemLanguage before = Language.Current;
        foreach (SystemLanguage language in GeneralSettings.SupportedLanguages)
        {
            Language.Current = language;
            EngineLog.Error($"Loading Screen Language {language}");
            var screen = new LoadingScreen(
                Progress.CreateTracker("Test"),
                dontDestroyOnLoad: true,
                TipInfo.GetRandomTip(TipCriteria.General | TipCriteria.Garage)
            );
            // Comes after the constructor, so that the new screen's texts exist, and before the
            // screen is shown.
            Localizer.RefreshLocalizations();
            screen.SetActive(true);
            yield return Wait.Seconds(5f);
            screen.Destroy();
        }
        Language.Current = before;
    }
}
