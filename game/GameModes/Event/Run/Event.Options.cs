/*
 * Applies changed quality and control options to a run that is already under way. A new control
 * type replaces the controls at once. A quality change goes to the truck, skidmarks and cameras
 * first; if the truck's level of detail or the shaders differ, a loading screen goes up and the
 * truck is rebuilt in the background. WatchLoading is the other half: called repeatedly, it waits
 * for the rebuild, then starts the shader work, and takes the screen down when both are done.
 */
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// Options that change in the middle of a run.
public abstract partial class Event : IOptionsListener
{
    private LoadingScreen? loadingScreen;
    private Task? truckRebuildTask,
        shaderTask;
    private IProgressEvent? shaderProgress; // set while shaders have to be made

    void QualitySettings.IChanged.OnQualityOptionsChanged(
        QualitySettings oldQuality,
        QualitySettings newQuality,
        bool shouldSave
    ) => AsyncErrorHandling.WrapErrors(OnQualityOptionsChanged(oldQuality, newQuality));

    void ControlsSettings.IChanged.OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls)
    {
        if (oldControls.ControlType == newControls.ControlType)
            return;
        // Setup overwrites the three fields that hold the controls, so the old ones have to go
        // before it.
        DestroyControls();
        SetupVehicleController(
            settings.ControlsSettings,
            playerTruck,
            out controller,
            out eventController,
            out inGameControls
        );
        EnableTruckInput(!pause.IsPaused); // the end of a pause gives it back if it was there before
        EnableEventInput(!pause.IsPaused);
        InGameControlsVisible(true);
    }

    /// <summary>
    /// A task that failed or was cancelled also counts as completed, so a broken rebuild can't hold
    /// the loading screen up for ever.
    /// </summary>
    protected virtual bool IsFinishedLoading() => truckRebuildTask is null or { IsCompleted: true };

    protected virtual async Task OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality)
    {
        playerTruck.OnQualityOptionsChanged(oldQuality, newQuality, false);
        skidmarks.OnQualityOptionsChanged(oldQuality, newQuality, false);
        cameras.OnQualityOptionsChanged(oldQuality, newQuality, false);
        IProgressEvent? truckProgress = null;
        bool hasOtherForm = oldQuality.TruckLOD != newQuality.TruckLOD,
            hasOtherShaders = EngineQuality.TakesOtherShaders(oldQuality, newQuality);
        if (hasOtherForm || hasOtherShaders)
        {
            var progress = Progress.CreateTracker("TruckRebuild");
            // A further change may come while the screen of the last one is still up, so that one
            // is replaced.
            loadingScreen.SafeDestroy();
            loadingScreen = new LoadingScreen(progress, false, TipInfo.GetRandomTip(TipCriteria.General));
            loadingScreen.SetActive(true);
            truckProgress = hasOtherForm ? progress.RegisterEvent("Truck", ProgressWeight.Medium) : null;
            shaderProgress = hasOtherShaders ? progress.RegisterEvent("Shaders", ProgressWeight.Medium) : null;
        }
        if (hasOtherForm)
        {
            // The task is stored before it is awaited, so that WatchLoading can see it running.
            // With new shaders alone it stays null, which counts as finished.
            truckRebuildTask = playerTruck.Rebuild(
                newQuality.TruckLOD,
                CancellationToken.None,
                Async.Priority.Background,
                truckProgress
            );
            await truckRebuildTask;
            // The truck may have been destroyed during the wait; otherwise, both cameras need the
            // mounting points of the rebuilt chassis.
            if (!playerTruck.Exists())
                return;
            firstPersonCamera.UpdateTarget(playerTruck.ChassisEntity.FirstPersonView);
            bonnetCamera.UpdateTarget(playerTruck.ChassisEntity.BonnetView);
        }
        FindDriver(newQuality.DisplayDriver);
    }

    // By now the truck has seated its driver, or removed them.
    private void FindDriver(bool isShown)
    {
        // Without a driver the head camera loses its parent, and a player who was using the
        // driver's view is moved to the simple follow camera.
        playerDriver = isShown ? playerTruck.GetComponentInChildren<DriverEntity>() : null;
        driverHeadCam.parent = playerDriver?.HeadBone;
        if (playerDriver == null && settings.CameraMode == VehicleCameraMode.Driver)
            SelectCamera(VehicleCameraMode.FollowSimple, true);
    }

    private void WatchLoading()
    {
        if (loadingScreen is null || !IsFinishedLoading())
            return;
        if (shaderProgress is not null)
        {
            // Only now do all trucks stand there in their new form.
            shaderTask = PreLoader.RehearseAsync(Entity.First<LevelSpawn>()!.FoVStart, shaderProgress, hasPhotos: true);
            AsyncErrorHandling.WrapErrors(shaderTask);
            // Clearing this makes the shader work start only once; later calls just wait for its
            // task.
            shaderProgress = null;
        }
        if (shaderTask is { IsCompleted: false })
            return;
        loadingScreen.Destroy();
        loadingScreen = null;
        truckRebuildTask = null;
        shaderTask = null;
    }
}
