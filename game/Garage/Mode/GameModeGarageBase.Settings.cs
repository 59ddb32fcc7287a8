using System.Linq;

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
        foreach (VehicleTruck truck in vehicles.OfType<VehicleTruck>()) truck.OnQualityOptionsChanged(oldQuality, newQuality, shouldSave);
    }
}
