/*
 * Holds the mud and wetness of the truck's underside and connects the truck to its wheel effects
 * and engine sound. The wheel effects read both values and add to them through the listener
 * interface, while the engine sound reads revs, throttle and load from the physics. Other calls
 * are passed on to the cab, the effects or the physics.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

// What other classes see and use of sounds, mud and the driver.
public sealed partial class VehicleTruck : WheelEffectsController.IListener, TruckEngine.ITruck
{
    private readonly TruckCab cab;
    /// <summary>
    /// While this is null, calls to mute or to cover wheels are dropped, not kept for later.
    /// </summary>
    private TruckEffects? effects;

    /// <summary>The mud on the underside, 0 to 1.</summary>
    public float UnderCarriageMud { get; set; }
    public float UnderCarriageWet { get; set; }

    float WheelEffectsController.IListener.MudCoverage => UnderCarriageMud;
    float WheelEffectsController.IListener.Wetness => UnderCarriageWet;
    float TruckEngine.ITruck.EngineRevs => RPM;
    float TruckEngine.ITruck.EngineThrottle => truckPhysicsController.EngineThrottle;
    float TruckEngine.ITruck.EngineLoad => truckPhysicsController.EngineLoad;
    EngineVoice TruckEngine.ITruck.EngineVoice => EngineVoices.Of(this);

    /// <summary>Sets the driver, who is only seen if the player's settings show drivers.</summary>
    public void AssignDriver(DriverInfo? driverInfo) => cab.AssignDriver(driverInfo);

    public void EnableDriver(bool state) => cab.EnableDriver(state);

    public void MuteAudio(bool mute) => effects?.MuteAudio(mute);

    public void GetAudioInformation(
        out float throttle,
        out float driveTrainPercentage,
        out float velocity,
        out bool onGround,
        out bool inWater
    )
    {
        // Below first gear the brake input is reported as the throttle: in gear 0 with Brake at
        // 0.7, the result is 0.7.
        throttle = CurrentGear < 1 ? Brake : Throttle;
        driveTrainPercentage = RPM / MaxRPM;
        velocity = rigidbody.Velocity.Length();
        onGround = truckPhysicsController.GetOnGround();
        inWater = effects?.IsInWater ?? false;
    }

    public void SetWheelCoverage(float mudCoverage, float wetness, int wheelIndex) =>
        effects?.SetWheelCoverage(mudCoverage, wetness, wheelIndex);

    /// <summary>
    /// Uses the treads of the tyres fitted at the time of the call.
    /// </summary>
    public void SetSkidmarks(Skidmarks? skidmarks) =>
        truckPhysicsController.SetSkidmarks(
            skidmarks,
            AssetStore.Load<Texture>(Fitted<TyreFrontData>().Info.TreadTexture),
            AssetStore.Load<Texture>(Fitted<TyreRearData>().Info.TreadTexture)
        );

    /// <summary>
    /// Stays within 0 and 1: 0.95 plus 0.1 gives 1. Only the stored value changes; SetBodyCoverage
    /// is what also updates the panels.
    /// </summary>
    void WheelEffectsController.IListener.IncrementMud(float delta) =>
        UnderCarriageMud = Numbers.Clamp01(UnderCarriageMud + delta);

    void WheelEffectsController.IListener.IncrementWetness(float delta) =>
        UnderCarriageWet = Numbers.Clamp01(UnderCarriageWet + delta);
}
