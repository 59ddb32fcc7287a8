using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// Options that change in the middle of a run. The mode hears of each first, since it applies and saves them.
public abstract partial class Event : IOptionsListener
{
    private readonly IOptionsListener optionsListener;
    private LoadingScreen? loadingScreen;
    private Task? truckRebuildTask;

    void IOptionsListener.OnUploadCloudSave() => optionsListener.OnUploadCloudSave();
    void IOptionsListener.OnCloudSaveToggled(bool value) => optionsListener.OnCloudSaveToggled(value);

    void GeneralSettings.IChanged.OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral)
    {
        optionsListener.OnGeneralOptionsChanged(oldGeneral, newGeneral);
        OnGeneralOptionsChanged(oldGeneral, newGeneral);
    }

    void QualitySettings.IChanged.OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        optionsListener.OnQualityOptionsChanged(oldQuality, newQuality, shouldSave);
        AsyncErrorHandling.WrapErrors(OnQualityOptionsChanged(oldQuality, newQuality));
    }

    void ControlsSettings.IChanged.OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls)
    {
        optionsListener.OnControlOptionsChanged(oldControls, newControls);
        OnControlOptionsChanged(oldControls, newControls);
    }

    void AudioSettings.IChanged.OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio)
    {
        optionsListener.OnAudioOptionsChanged(oldAudio, newAudio);
        OnAudioOptionsChanged(oldAudio, newAudio);
    }

    void DeveloperSettings.IChanged.OnDeveloperOptionsChanged(DeveloperSettings oldSettings, DeveloperSettings newSettings) =>
        optionsListener.OnDeveloperOptionsChanged(oldSettings, newSettings);

    protected virtual bool IsFinishedLoading() => truckRebuildTask is null or { IsCompleted: true };

    protected virtual void OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral) { }
    protected virtual void OnAudioOptionsChanged(AudioSettings oldAudio, AudioSettings newAudio) { }

    protected virtual async Task OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality)
    {
        playerTruck.OnQualityOptionsChanged(oldQuality, newQuality, false);
        skidmarks.OnQualityOptionsChanged(oldQuality, newQuality, false);
        cameras.OnQualityOptionsChanged(oldQuality, newQuality, false);
        if (oldQuality.TruckLOD != newQuality.TruckLOD)
        {
            var progress = Progress.CreateTracker("TruckRebuild");
            loadingScreen.SafeDestroy();
            loadingScreen = new LoadingScreen(progress, false, TipInfo.GetRandomTip(TipCriteria.General));
            loadingScreen.SetActive(true);
            truckRebuildTask = playerTruck.Rebuild(newQuality.TruckLOD, CancellationToken.None, Async.Priority.Background, progress);
            await truckRebuildTask;
            if (!playerTruck.Exists()) return;
            firstPersonCamera.UpdateTarget(playerTruck.ChassisEntity.FirstPersonView);
            bonnetCamera.UpdateTarget(playerTruck.ChassisEntity.BonnetView);
        }
        FindDriver(newQuality.DisplayDriver);
    }

    protected virtual void OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls)
    {
        if (oldControls.ControlType == newControls.ControlType) return;
        DestroyControls();
        SetupVehicleController(settings.ControlsSettings, playerTruck, out controller, out eventController, out inGameControls);
        EnableTruckInput(!pause.IsPaused); // the end of a pause gives it back if it was there before
        EnableEventInput(!pause.IsPaused);
        InGameControlsVisible(true);
    }

    private void FindDriver(bool isShown)
    {
        if (!isShown)
            foreach (var driver in SceneObject.FindAll<DriverEntity>()) driver.Destroy();
        playerDriver = isShown ? playerTruck.GetComponentInChildren<DriverEntity>() : null;
        driverHeadCam.parent = playerDriver?.HeadBone;
        if (playerDriver == null && settings.CameraMode == VehicleCameraMode.Driver) SelectCamera(VehicleCameraMode.FollowSimple, true);
    }

    private void WatchLoading()
    {
        if (loadingScreen is null || !IsFinishedLoading()) return;
        loadingScreen.Destroy();
        (loadingScreen, truckRebuildTask) = (null, null);
    }
}
