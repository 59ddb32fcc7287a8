/*
 * Puts the driver's figure into the cab, turns the steering wheel, and creates the engine's
 * effects. AssignDriver and EnableDriver each store their half of the decision, and a figure is
 * made only when both a driver and the permission to show him are there. UpdateCab then passes the
 * current controls on to the steering wheel and the figure.
 */
using System;
using EngineLayer;

namespace FOZ;

// The figure in the cab, and the engine at work under the hood.
public sealed partial class VehicleTruck
{
    private SteeringWheelManager wheelManager = new SteeringWheelManagerDigital();
    private VehicleIKController? ikController;
    private EffectsController? effectsController;
    private DriverInfo? driverInfo;
    private bool driverEnabled;

    /// <summary>He is seen if the player's settings show drivers.</summary>
    public void AssignDriver(DriverInfo? driverInfo)
    {
        this.driverInfo = driverInfo;
        // EnableDriver keeps a figure that already exists, so the old one must go first or the new
        // driver would not appear.
        RemoveDriver();
        EnableDriver(driverEnabled);
    }

    public void EnableDriver(bool state)
    {
        // Kept even while no driver is assigned, so that AssignDriver can show him later.
        driverEnabled = state;
        if (!state) RemoveDriver();
        if (!state || ikController is not null || driverInfo is null) return;
        // Must come before the figure is made, which is given this same manager that UpdateCab
        // keeps updating.
        wheelManager = new SteeringWheelManagerDigital();
        CreateVehicleIKController(driverInfo.PrefabPath);
    }

    private void CreateVehicleIKController(string path)
    {
        SceneObject? figure = Assets.Load<Template>(path)?.Make();
        // Catches both a missing prefab and one without a DriverEntity. The field stays null, so a
        // later EnableDriver(true) tries again.
        if (figure?.GetComponent<DriverEntity>() is not { } driver)
        {
            Destroy(figure);
            throw new InvalidOperationException($"No prefab with DriverEntity was found at path '{path}'.");
        }

        foreach (MeshRenderer renderer in figure.GetComponentsInChildren<MeshRenderer>()) _ = renderer.Materials; // its own from now on
        ikController = new VehicleIKController(SteeringWheelEntity!, SeatEntity!, entities.First<CockpitEntity>(typeof(CockpitData))!, driver, wheelManager);
    }

    private void RemoveDriver()
    {
        ikController?.Destroy();
        ikController = null;
    }

    private void UpdateCab()
    {
        wheelManager.Update(Steering, rigidbody.Velocity.Length());
        // The wheel turns even with no driver in the cab.
        SteeringWheelEntity?.SetWheelRotation(wheelManager.SteeringAngle);
        ikController?.Update(Throttle, Brake);
    }

    private void CreateEngineEffectsController()
    {
        effectsController?.Destroy();
        BlockData block = Fitted<BlockData>();
        // Picks the part that may cover the exhaust. A front chassis with a blockable exhaust but
        // no hood fitted, for example, counts as not blocked.
        Type cover = Fitted<ChassisData>().ChassisOrientation == ChassisType.Front ? typeof(HoodData)
            : TruckType == TruckType.Van01 ? typeof(CabinData) : typeof(CanopyData);
        bool isBlocked = Fitted<ExhaustData>().Info.Blockable && partDatas[cover] is not null;

        TruckPhysicsController engine = truckPhysicsController;
        effectsController = new EffectsController(engine.MinRPM, engine.MaxRPM, engine.MinTorque, engine.MaxTorque, block.GetWearOrDefault(), audio,
            isBlocked, entities.First<ExhaustEntity>(typeof(ExhaustData))!, block.Info, effectsLod,
            [entities.First<SuperchargerEntity>(typeof(SuperchargerData)), entities.First<BlowerEntity>(typeof(BlowerData))]);
    }
}
