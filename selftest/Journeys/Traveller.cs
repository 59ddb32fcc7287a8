using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>
/// Plays one or more journeys in one run of the game. Notes every error that is logged until it is disposed.
/// </summary>
public sealed class Traveller : IDisposable
{
    // Without a window the game's clock runs far ahead of the workers that a step may be waiting for.
    private static readonly TimeSpan leastRealWait = TimeSpan.FromSeconds(10),
        longestLoad = TimeSpan.FromSeconds(90);

    private readonly ConcurrentQueue<string> errors = new();
    private readonly List<string> allowed = [];
    private float? readyTime;

    public Traveller() => EngineLog.MessageLogged += Note;

    /// <summary>Whether a mode is open, or a question is shown while one loads.</summary>
    public static bool IsGameReady => IsModeOpen || Selectable.Active.Any(static control => control.IsReachable);

    /// <summary>How long one step may take, in seconds of the game's clock.</summary>
    public float Patience { get; set; } = 60f;

    internal Hands Hands { get; } = new();

    private static bool IsModeOpen => GameModeMachine.IsOpen && !GameModeMachine.IsLoading && !SceneList.IsLoading;

    public void Allow(string words) => allowed.Add(words);

    /// <exception cref="JourneyException">An error has been logged since the last call.</exception>
    public void CheckLog()
    {
        while (errors.TryDequeue(out string? error))
            if (!allowed.Exists(words => error.Contains(words, StringComparison.OrdinalIgnoreCase)))
                throw new JourneyException("An error was logged: " + error);
    }

    /// <exception cref="JourneyException">It takes too long, or an error is logged meanwhile.</exception>
    public Task WaitUntil(Func<bool> condition) =>
        Repeat(() => Task.FromResult(condition()), () => "This did not happen in time.");

    public void Dispose() => EngineLog.MessageLogged -= Note;

    /// <param name="keepsTutorial">Leaves it to the script to answer whether the tutorial is skipped.</param>
    internal async Task Start(bool keepsTutorial)
    {
        await WaitUntil(() => IsModeOpen || Consent() is not null);
        if (Consent() is { } answer)
            await Reach(answer, presses: true);
        await WaitUntil(() => IsModeOpen);
        if (Phase.GetActivePhase() is FOZ.Phases.LanguageSelect)
            await Reach(nameof(SystemLanguage.English), presses: true);
        await WaitUntil(() => Phase.GetActivePhase() is not FOZ.Phases.LanguageSelect);
        if (keepsTutorial || Phase.GetActivePhase() is not FOZ.Phases.Tutorial.SkipTutorial)
            return;
        await Reach(nameof(ConfirmDialogUI.noButton), presses: true);
        await WaitUntil(() =>
            IsModeOpen && Phase.GetActivePhase() is FOZ.Phases.TruckPurchaseYard or FOZ.Phases.GarageEntry
        );

        static string? Consent()
        {
            if (Preferences.Has(Privacy.AnswerKey))
                return null;
            string text = Language.GetTranslation("privacy_accept");
            return ShownScreens.FindControl(text) != null ? text : null;
        }
    }

    internal async Task WaitUntilTime(float seconds)
    {
        if (readyTime is null)
            await WaitUntil(() => IsGameReady);
        readyTime ??= Clock.UnscaledTime;
        while (Clock.UnscaledTime < readyTime + seconds)
            await MainThread.NextFrame();
    }

    internal Task Reach(string name, bool presses) =>
        Repeat(
            async () =>
                !(presses && Phase.GetActivePhase() is IUnveiling { IsUnveiling: true }) // a press would only reveal the rest of the page
                && ShownScreens.FindControl(name) is { } control
                && await Hands.Approach(control, presses),
            () =>
                ShownScreens.FindControl(name) == null
                    ? "No usable control has this name."
                    : $"{Hands.InUse} input can't reach it."
        );

    private async Task Repeat(Func<Task<bool>> attempt, Func<string> failure)
    {
        var watch = new PatientWatch();
        float began = Clock.UnscaledTime;
        while (!await attempt())
        {
            CheckLog();
            if (GameModeMachine.IsLoading && !IsGameReady && watch.Elapsed < longestLoad)
                began = Clock.UnscaledTime;
            if (Clock.UnscaledTime - began > Patience && watch.Elapsed > leastRealWait)
                throw new JourneyException(failure());
            await MainThread.NextFrame();
        }
    }

    private void Note(LogKind kind, string message, string stackTrace)
    {
        if (kind >= LogKind.Assert)
            errors.Enqueue($"{message}\n{stackTrace}".TrimEnd());
    }
}
