using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

// What the player changes in the options acts on the garage at once.
public abstract partial class GameModeGarageBase : IOptionsListener
{
    // The units may be others.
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
        VehicleTruck[] trucks = [.. vehicles.OfType<VehicleTruck>()];
        foreach (VehicleTruck truck in trucks) truck.OnQualityOptionsChanged(oldQuality, newQuality, shouldSave);
        if (oldQuality.TruckLOD != newQuality.TruckLOD) AsyncErrorHandling.WrapErrors(RebuildTrucks(trucks, newQuality.TruckLOD));
    }

    private async Task RebuildTrucks(VehicleTruck[] trucks, int lod)
    {
        var progress = Progress.CreateTracker(nameof(OnQualityOptionsChanged));
        IProgressEvent all = progress.RegisterEvent("Rebuild Truck", ProgressWeight.Large);
        IProgressEvent[] steps = [.. trucks.Select(_ => all.RegisterEvent("", ProgressWeight.Medium))];
        LoadingScreenBase screen = GetLoadingScreen(progress, isSplashScreen: false);
        try
        {
            for (int i = 0; i < trucks.Length && State != GameModeState.Closed; i++)
                await trucks[i].Rebuild(lod, CancellationToken.None, Async.Priority.High, steps[i]);
        }
        finally { screen.Destroy(); }
    }
}
