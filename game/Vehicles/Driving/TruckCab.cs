/*
 * Seats a driver at the steering wheel and moves both each frame. AssignDriver and Refit end in
 * EnableDriver, which builds a controller only if a driver is enabled, known and not yet seated.
 * That controller shares wheelManager with Update, which turns the steering wheel even when nobody
 * is seated.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The steering wheel of a truck, and the driver who turns it.</summary>
internal sealed class TruckCab(VehicleTruck truck)
{
    private SteeringWheelManager wheelManager = new SteeringWheelManagerDigital();
    private VehicleIKController? ikController;
    private DriverInfo? driverInfo;
    private bool driverEnabled;

    public void AssignDriver(DriverInfo? driver)
    {
        driverInfo = driver;
        Refit();
    }

    public void EnableDriver(bool state)
    {
        // Remembered even if no driver is known yet, so that a later AssignDriver can seat one.
        driverEnabled = state;
        if (!state)
            RemoveDriver();
        if (!state || ikController is not null || driverInfo is null)
            return;
        wheelManager = new SteeringWheelManagerDigital();
        string path = driverInfo.PrefabPath,
            plainer = Lod.GetPrefabName(truck.LevelOfDetail, path);
        // Prefers the prefab for the truck's level of detail, and falls back on the driver's own
        // path if the store lacks it.
        CreateVehicleIKController(TemplateStore.Has(plainer) ? plainer : path);
    }

    /// <summary>Seats the driver again, after the seat or the steering wheel may have been replaced.</summary>
    public void Refit()
    {
        // Without this, EnableDriver would find the old controller and return, leaving it tied to
        // the replaced seat.
        RemoveDriver();
        EnableDriver(driverEnabled);
    }

    /// <summary>Must be called once a frame.</summary>
    public void Update()
    {
        wheelManager.Update(truck.Steering, truck.rigidbody.Velocity.Length());
        truck.SteeringWheelEntity?.SetWheelRotation(wheelManager.SteeringAngle);
        ikController?.Update(truck.Throttle, truck.Brake);
    }

    private void CreateVehicleIKController(string path)
    {
        SceneObject? figure = Assets.Load<Template>(path)?.Make();
        if (figure?.GetComponent<DriverEntity>() is not { } driver)
        {
            // The figure may already have been made, and would otherwise stay in the scene after
            // the throw.
            EngineObject.Destroy(figure);
            throw new InvalidOperationException($"No prefab with DriverEntity was found at path '{path}'.");
        }

        foreach (MeshRenderer renderer in figure.GetComponentsInChildren<MeshRenderer>())
            _ = renderer.Materials; // gives it its own
        ikController = new VehicleIKController(
            truck.SteeringWheelEntity!,
            truck.SeatEntity!,
            truck.GetFirstEntity<CockpitData, CockpitEntity>()!,
            driver,
            wheelManager
        );
    }

    private void RemoveDriver()
    {
        ikController?.Destroy();
        ikController = null;
    }
}
