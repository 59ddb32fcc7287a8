using System.Collections;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Holds time still, and owns the menu and the options that are seen meanwhile. What concerns the run is its listener's.</summary>
public class Pause : ZorvBehaviour, PauseMenu.IListener
{
    private readonly IListener listener;
    private readonly PauseMenu pauseMenu;
    private ITimescaleSource? timescaleSource;

    public Pause(GeneralSettings general, QualitySettings quality, AudioSettings audio, ControlsSettings controls, DeveloperSettings developerSettings,
        IOptionsListener optionsListener, IListener listener) : base("Pause")
    {
        this.listener = listener;
        pauseMenu = new PauseMenu(this);
    }

    public bool IsPaused { get; private set; }

    public void TogglePaused() => SetPause(!IsPaused);

    /// <summary>Takes effect in the next frame: the press that asks for it must be over before the menu listens.</summary>
    public void SetPause(bool isPaused) => StartCoroutine(OnPaused(isPaused));

    public void OnActiveInputDeviceLost()
    {
        if (!IsPaused) SetPause(true);
    }

    public void ShowPauseMenu(bool shown) => pauseMenu.SetActive(shown);

    public override void Destroy()
    {
        timescaleSource?.Dispose();
        IsPaused = false;
        pauseMenu.Destroy();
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
    }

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
        ShowPauseMenu(isPaused);
        listener.OnPause(isPaused);
    }

    private async Task AskForFeedback()
    {
        pauseMenu.SetInteractable(false);
        try { await Bugsee.ShowFeedbackUI(); }
        finally
        {
            if (!pauseMenu.IsDestroyed) pauseMenu.SetInteractable(true);
        }
    }

    public interface IListener
    {
        /// <summary>The time scale has changed already.</summary>
        void OnPause(bool paused);
        void OnEndRun();
        void OnRetry();
        void OnMainMenu();
        void OnOpenGallery();
    }
}
