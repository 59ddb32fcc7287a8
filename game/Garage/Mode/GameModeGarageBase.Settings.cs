using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// What the player changes in the options acts on the garage at once.
public abstract partial class GameModeGarageBase : IOptionsListener
{
    // The units may have changed.
    public virtual void OnGeneralOptionsChanged(GeneralSettings oldGeneral, GeneralSettings newGeneral) =>
        truckStats.SetTruckStats(profile.Trucks.Selected, ItemStats.maxPower, ItemStats.maxTraction);

    public virtual void OnControlOptionsChanged(ControlsSettings oldControls, ControlsSettings newControls)
    {
        controller.Destroy();
        controller = MakeController(); // switched on again as the options close
    }

    public virtual void OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality, bool shouldSave)
    {
        garageCameras.OnQualityOptionsChanged(oldQuality, newQuality, shouldSave);
        foreach (VehicleTruck truck in vehicles.OfType<VehicleTruck>())
            truck.OnQualityOptionsChanged(oldQuality, newQuality, shouldSave);
        if (EngineQuality.TakesOtherShaders(oldQuality, newQuality))
            AsyncErrorHandling.WrapErrors(RenewShaders());
    }

    private async Task RenewShaders()
    {
        var progress = Progress.CreateTracker("Shaders");
        loadingScreen.SafeDestroy();
        loadingScreen = GetLoadingScreen(progress, isSplashScreen: false);
        try
        {
            await MakeShaders(progress);
        }
        finally
        {
            loadingScreen.SafeDestroy();
        }
    }

    // Makes the shaders of the garage and the yard, which lie in the same light but for the sun.
    private async Task MakeShaders(IProgressEvent progress)
    {
        // The highlighted belt has a shader of its own.
        garage.CareerBelts.ShowLockedBelts(true);
        garage.CareerBelts.Highlight(Info.ByType<CareerInfo>().First());
        using (var decals = new DecalShaders())
        {
            await PreLoader.RehearseAsync(
                garage.CameraPositions[profile.Trucks.SelectedIndex],
                progress,
                hasPhotos: false
            );
            decals.Bake();
        }
        if (garage == null)
            return;
        garage.CareerBelts.Highlight(null);
        garage.CareerBelts.ShowLockedBelts(false);
        UiModels.Rehearse();
    }
}
