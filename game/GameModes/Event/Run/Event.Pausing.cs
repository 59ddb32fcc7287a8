using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// The pause, and the ways out of a run that it offers.
public abstract partial class Event : Pause.IListener, YesNoConfirmDialog.IListener, DeviceManager.IListener
{
    protected readonly Pause pause;

    private readonly DeviceManager devices;
    private bool isPausing; // a pause or its end has been asked for, but not done yet
    private bool controllerStateOnPause,
        hasLostDevice;
    private bool isAbsenceKnown; // the player has gone to another window, and the run has been paused for it
    private YesNoConfirmDialog? endEventConfirmation,
        exitToMainMenuConfirmation,
        retryConfirmation;

    private delegate EventData ExitRecord(
        PhaseData? completionData,
        IEventScore[] results,
        int playerRank,
        float eventTime,
        WearResults truckWear,
        int respawnCount,
        VehicleCameraMode cameraMode
    );

    void EventController.IEventTarget.Pause()
    {
        EngineLog.Note("Attempting to pause");
        if (isPausing)
            return;
        isPausing = true;
        pause.TogglePaused();
    }

    void Pause.IListener.OnPause(bool paused)
    {
        if (paused)
            controllerStateOnPause = controller.IsEnabled;
        playerTruck.MuteAudio(paused);
        audio.IsMusicHeldBack = !paused;
        controller.ForceEnabled(!paused && controllerStateOnPause);
        if (paused)
            eventAudio.Pause();
        else
            eventAudio.Unpause();
        EnableEventInput(!paused);
        if (!paused)
            StartCoroutine(crowdController.ReenableDesktopCrowd());
        OnEventPause(paused);
        isPausing = false;
    }

    void Pause.IListener.OnEndRun() => Ask(ref endEventConfirmation, EndRunQuestion);

    void Pause.IListener.OnMainMenu() => Ask(ref exitToMainMenuConfirmation, LeaveQuestion);

    void Pause.IListener.OnRetry()
    {
        if (RetryQuestion is { } question)
            Ask(ref retryConfirmation, question);
        else
            TryAgain();
    }

    void YesNoConfirmDialog.IListener.No(YesNoConfirmDialog sender) => sender.Hide();

    void YesNoConfirmDialog.IListener.Yes(YesNoConfirmDialog sender)
    {
        sender.Hide();
        if (ReferenceEquals(sender, endEventConfirmation))
        {
            EventEnd();
            End();
        }
        else if (ReferenceEquals(sender, retryConfirmation))
            TryAgain();
        else
            Leave(
                static (data, results, rank, time, wear, respawns, camera) =>
                    new MainMenu(data, results, rank, time, wear, respawns, camera)
            );
    }

    void IOptionsListener.OnRestoreBackup() =>
        Global.RemoteStorage.ShowRestoreConfirmDialog(() =>
            Leave(
                static (data, results, rank, time, wear, respawns, camera) =>
                    new LoadBackup(data, results, rank, time, wear, respawns, camera)
            )
        );

    void DeviceManager.IListener.OnActiveDeviceLost(InputDevice device) => hasLostDevice = true;

    void DeviceManager.IListener.OnLostDeviceFound(InputDevice device) => hasLostDevice = false;

    void DeviceManager.IListener.OnActiveDeviceChanged(InputDevice device) => hasLostDevice = false;

    // The questions before the player ends the run early, or goes back to the garage. Each says what will be lost.
    protected virtual LanguageKey EndRunQuestion => "event_end_run_confirmation";
    protected virtual LanguageKey LeaveQuestion => "event_main_menu_confirmation";

    /// <summary>The question before a retry, or null where no more than this run is lost.</summary>
    protected virtual LanguageKey? RetryQuestion => null;

    protected virtual void OnEventPause(bool paused)
    {
        if (paused)
            eventModule?.PausePlay();
        else
            eventModule?.StartPlay();
    }

    protected override void Close()
    {
        base.Close();
        endEventConfirmation.SafeDestroy();
        exitToMainMenuConfirmation.SafeDestroy();
        retryConfirmation.SafeDestroy();
    }

    // When the player or the gamepad goes away while the camera is still flying in, the run is paused as soon as that
    // is possible.
    private void WatchForAbsence()
    {
        bool isAway = EngineLoop.Paused || !EngineLoop.Focused;
        if (!isAway || pause.IsPaused)
            isAbsenceKnown = isAway;
        bool mustPause = hasLostDevice || isAway && !isAbsenceKnown;
        if (!mustPause || !eventController.IsEnabled || isPausing)
            return;
        (hasLostDevice, isPausing) = (false, true);
        pause.OnActiveInputDeviceLost();
    }

    // Always a new dialog: one that is shown again would have the focus where the player left it.
    private void Ask(ref YesNoConfirmDialog? dialog, LanguageKey question)
    {
        dialog.SafeDestroy();
        dialog = new YesNoConfirmDialog(question, this);
        dialog.Show();
    }

    private void TryAgain() =>
        Leave(
            static (data, results, rank, time, wear, respawns, camera) =>
                new Retry(data, results, rank, time, wear, respawns, camera)
        );

    private void Leave(ExitRecord record)
    {
        var results = GetEndRunResults(out int rank);
        End(
            record(
                GetCompletionData(),
                results,
                rank,
                eventModule?.GetPlayDuration() ?? 0f,
                playerTruck.GetAccruedWear(),
                respawnCount,
                settings.CameraMode
            )
        );
    }
}
