using System.Collections;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Stops time, and owns the menu and the options that are shown meanwhile. What concerns the run is left to the
/// listener.
/// </summary>
public class Pause : ZorvBehaviour, PauseMenu.IListener, Options.IListener
{
    private readonly IListener listener;
    private readonly PauseMenu pauseMenu;
    private readonly OptionsGame options;
    private ITimescaleSource? timescaleSource;

    public Pause(IGlobalSettings settings, IOptionsListener optionsListener, IListener listener)
        : base("Pause")
    {
        this.listener = listener;
        pauseMenu = new PauseMenu(this);
        options = new OptionsGame(settings, this, optionsListener);
    }

    public bool IsPaused { get; private set; }

    public void TogglePaused() => SetPause(!IsPaused);

    /// <summary>
    /// Takes effect in the next frame: the press that asks for it must be over before the menu listens.
    /// </summary>
    public void SetPause(bool isPaused) => StartCoroutine(OnPaused(isPaused));

    /// <summary>Forgets a pause that was asked for in this frame or the last, and has not begun.</summary>
    public void Forgo() => StopAllCoroutines();

    public void OnActiveInputDeviceLost()
    {
        if (!IsPaused)
            SetPause(true);
    }

    public void ShowPauseMenu(bool shown) => pauseMenu.SetActive(shown);

    public override void Destroy()
    {
        timescaleSource?.Dispose();
        IsPaused = false;
        pauseMenu.Destroy();
        options.Destroy();
        base.Destroy();
    }

    Task PauseMenu.IListener.Resume()
    {
        SetPause(false);
        ShowPauseMenu(false);
        return Task.CompletedTask;
    }

    void PauseMenu.IListener.Retry() => listener.OnRetry();

    void PauseMenu.IListener.EndRun() => listener.OnEndRun();

    void PauseMenu.IListener.MainMenu() => listener.OnMainMenu();

    void PauseMenu.IListener.ProvideFeedback() => AsyncErrorHandling.WrapErrors(AskForFeedback());

    void PauseMenu.IListener.Options()
    {
        ShowPauseMenu(false);
        options.Show(true);
    }

    Task Options.IListener.Done()
    {
        options.Show(false);
        ShowPauseMenu(true);
        return Task.CompletedTask;
    }

    Task Options.IListener.Back() => Task.CompletedTask;

    void Options.IListener.Benchmark(QualitySettings newSettings, QualitySettings previousSettings) { }

    void PauseMenu.IListener.OpenGallery()
    {
        ShowPauseMenu(false);
        listener.OnOpenGallery();
    }

    private IEnumerator OnPaused(bool isPaused)
    {
        yield return null;
        IsPaused = isPaused;
        timescaleSource?.Dispose();
        timescaleSource = isPaused ? Timescale.Set(0f) : null;
        options.Show(false);
        ShowPauseMenu(isPaused);
        if (isPaused)
            pauseMenu.BeginAtResume();
        listener.OnPause(isPaused);
    }

    private async Task AskForFeedback()
    {
        pauseMenu.SetInteractable(false);
        try
        {
            await Bugsee.ShowFeedbackUI();
        }
        finally
        {
            if (!pauseMenu.IsDestroyed)
                pauseMenu.SetInteractable(true);
        }
    }

    public interface IListener
    {
        /// <summary>Called after the time scale has changed.</summary>
        void OnPause(bool paused);
        void OnEndRun();
        void OnRetry();
        void OnMainMenu();
        void OnOpenGallery();
    }
}
