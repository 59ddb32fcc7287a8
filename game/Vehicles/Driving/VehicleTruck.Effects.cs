using EngineLayer;
using JUXFramework;

namespace FOZ;

// What is seen and heard round the truck.
public sealed partial class VehicleTruck : WheelEffectsController.IListener, TruckEngine.ITruck
{
    private TruckAudio? engineAudio;
    private TruckGroundSounds? groundSounds;
    private WheelEffectsController? wheelEffectsController;
    private TruckWaterParticles? truckWaterParticles;
    private TruckWaterColliders waterColliders = null!;

    /// <summary>Of the underside, 0 to 1.</summary>
    public float UnderCarriageMud { get; set; }
    public float UnderCarriageWet { get; set; }

    float WheelEffectsController.IListener.MudCoverage => UnderCarriageMud;
    float WheelEffectsController.IListener.Wetness => UnderCarriageWet;
    float TruckEngine.ITruck.EngineThrottle => truckPhysicsController.EngineThrottle;
    float TruckEngine.ITruck.EngineLoad => truckPhysicsController.EngineLoad;

    public void MuteAudio(bool mute)
    {
        groundSounds?.Pause(mute);
        if (mute)
        {
            truckWaterParticles?.Pause();
            engineAudio?.Pause();
        }
        else
        {
            truckWaterParticles?.Unpause();
            engineAudio?.Unpause();
        }
    }

    public void GetAudioInformation(out float throttle, out float driveTrainPercentage, out float velocity, out bool onGround, out bool inWater)
    {
        throttle = CurrentGear < 1 ? Brake : Throttle;
        driveTrainPercentage = RPM / MaxRPM;
        velocity = rigidbody.Velocity.Length();
        onGround = truckPhysicsController.GetOnGround();
        inWater = truckWaterParticles?.GetAnyInWater() ?? false;
    }

    public void SetWheelCoverage(float mudCoverage, float wetness, int wheelIndex) =>
        wheelEffectsController?.SetMudCoverage(mudCoverage, wetness, wheelIndex);

    public void SetSkidmarks(Skidmarks? skidmarks) => truckPhysicsController.SetSkidmarks(skidmarks,
        AssetStore.Load<Texture>(Fitted<TyreFrontData>().Info.TreadTexture), AssetStore.Load<Texture>(Fitted<TyreRearData>().Info.TreadTexture));

    void WheelEffectsController.IListener.IncrementMud(float delta) => UnderCarriageMud = Numbers.Clamp01(UnderCarriageMud + delta);
    void WheelEffectsController.IListener.IncrementWetness(float delta) => UnderCarriageWet = Numbers.Clamp01(UnderCarriageWet + delta);

    private void CreateEffectsControllers(IProgressEvent? progressEvent)
    {
        CreateEngineEffectsController();
        GetComponentInChildren<TruckEngine>(includeInactive: true)?.Backfired += () => effectsController?.PlayFlames();
        CreateWheelEffectsController(progressEvent);
        if (effectsLod > 1) return;
        for (int i = 0; i < Wheels.Length; i++) WheelDust.AddTo(Wheels[i]).WaterFeeler = waterColliders.Colliders[i];
    }

    private void CreateWheelEffectsController(IProgressEvent? progressEvent)
    {
        wheelEffectsController?.Destroy();
        // Those of the rear axle are named after its own sides, and it is turned round.
        Placement[] parents = [wheelEffectsParentFrontL, wheelEffectsParentFrontR, wheelEffectsParentBackR, wheelEffectsParentBackL];
        var effects = new MudWheelEffects[parents.Length];
        for (int i = 0; i < effects.Length; i++)
        {
            effects[i] = MudWheelEffects.Create(WheelEntityAt(i).Placement, parents[i], effectsLod, i, isKinematic: false);
            progressEvent?.Progress = (i + 1f) / effects.Length;
        }
        wheelEffectsController = new WheelEffectsController(effects, isKinematic: false, this, wheelEffectsController);
    }

    private TruckWaterParticles CreateTruckWaterParticles(IAudio audio)
    {
        waterColliders = GetComponent<TruckWaterColliders>()!;
        waterColliders.SetBounds(bodyCollider.Mesh!.Bounds);
        for (int i = 0; i < Wheels.Length; i++)
        {
            TyreEntity tyre = TyreEntityAt(i);
            waterColliders.Colliders[i].Setup(tyre.Radius, tyre.Width, tyre.Placement.Position);
        }
        return new TruckWaterParticles(waterColliders, audio);
    }

    private void DestroyEffects()
    {
        wheelEffectsController?.Destroy();
        wheelEffectsController = null;
        truckWaterParticles?.Destroy();
        truckWaterParticles = null;
        engineAudio?.Destroy();
        engineAudio = null;
        groundSounds = null;
    }
}
