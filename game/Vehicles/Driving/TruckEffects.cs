using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The effects and sounds of a truck at work: of its engine, of its wheels on the ground, and of water. A truck that is
/// only on display has just the sounds and the water.
/// </summary>
internal sealed class TruckEffects
{
    private readonly VehicleTruck truck;
    private readonly TruckPhysicsController physicsController;
    private readonly TruckWaterColliders waterColliders;
    private readonly IAudio audio;
    private readonly int lod;
    private readonly TruckAudio engineAudio;
    private readonly TruckWaterParticles truckWaterParticles;
    private readonly TruckGroundSounds groundSounds;
    private EffectsController? effectsController;
    private WheelEffectsController? wheelEffectsController;

    /// <param name="lod">0 is the finest; beyond 1 the wheels raise no dust.</param>
    public TruckEffects(
        VehicleTruck truck,
        TruckPhysicsController physicsController,
        TruckWaterColliders waterColliders,
        IAudio audio,
        int lod
    )
    {
        this.truck = truck;
        this.physicsController = physicsController;
        this.waterColliders = waterColliders;
        this.audio = audio;
        this.lod = lod;
        engineAudio = new StandardTruckAudio(truck, audio);
        truckWaterParticles = new TruckWaterParticles(waterColliders, audio);
        groundSounds = new TruckGroundSounds(audio, truck.rigidbody, truck.axles.allWheels);
    }

    public bool IsInWater => truckWaterParticles.GetAnyInWater();

    /// <summary>Makes the engine smoke, and the wheels throw mud and dust.</summary>
    public void CreateEffectsControllers(IProgressEvent? progressEvent)
    {
        CreateEngineEffectsController();
        truck
            .GetComponentInChildren<TruckEngine>(includeInactive: true)
            ?.Backfired += () => effectsController?.PlayFlames();
        CreateWheelEffectsController(progressEvent);
        Wheel[] wheels = truck.axles.allWheels;
        foreach (Wheel wheel in wheels)
            wheel.SceneObject.AddComponent<TyreShade>();
        if (lod > 1)
            return;
        var earth = ThrownEarth.AddTo(truck.SceneObject, share: lod == 0 ? 1f : 0.5f);
        for (int i = 0; i < wheels.Length; i++)
            WheelDebris.AddTo(wheels[i], waterColliders.Colliders[i], earth);
    }

    /// <summary>Must be called again for a new engine.</summary>
    public void CreateEngineEffectsController()
    {
        effectsController?.Destroy();
        var block = truck.Fitted<BlockData>();
        Type cover =
            truck.Fitted<ChassisData>().ChassisOrientation == ChassisType.Front ? typeof(HoodData)
            : truck.TruckType == TruckType.Van01 ? typeof(CabinData)
            : typeof(CanopyData);
        bool isBlocked = truck.Fitted<ExhaustData>().Info.Blockable && truck.GetEquippedPart(cover) is not null;
        effectsController = new EffectsController(
            physicsController.MinRPM,
            physicsController.MaxRPM,
            physicsController.MinTorque,
            physicsController.MaxTorque,
            block.GetWearOrDefault(),
            audio,
            isBlocked,
            truck.GetFirstEntity<ExhaustData, ExhaustEntity>()!,
            block.Info,
            lod,
            [
                truck.GetFirstEntity<SuperchargerData, SuperchargerEntity>(),
                truck.GetFirstEntity<BlowerData, BlowerEntity>(),
            ]
        );
    }

    /// <summary>Must be called again for new wheels, which take over the mud of the old ones.</summary>
    public void CreateWheelEffectsController(IProgressEvent? progressEvent)
    {
        wheelEffectsController?.Destroy();
        // The rear ones are named after the sides of the rear axle, which is turned round.
        Placement[] parents =
        [
            truck.wheelEffectsParentFrontL,
            truck.wheelEffectsParentFrontR,
            truck.wheelEffectsParentBackR,
            truck.wheelEffectsParentBackL,
        ];
        var effects = new MudWheelEffects[parents.Length];
        for (int i = 0; i < effects.Length; i++)
        {
            effects[i] = MudWheelEffects.Create(
                truck.WheelEntityAt(i).Placement,
                parents[i],
                lod,
                i,
                isKinematic: false
            );
            progressEvent?.Progress = (i + 1f) / effects.Length;
        }
        wheelEffectsController = new WheelEffectsController(effects, isKinematic: false, truck, wheelEffectsController);
    }

    /// <summary>Called when the body or an axle begins to touch something.</summary>
    public void OnHit(Contact contact) => groundSounds.OnHit(contact);

    public void MuteAudio(bool mute)
    {
        groundSounds.Pause(mute);
        if (mute)
        {
            truckWaterParticles.Pause();
            engineAudio.Pause();
        }
        else
        {
            truckWaterParticles.Unpause();
            engineAudio.Unpause();
        }
    }

    /// <summary>Must be called once a frame.</summary>
    public void Update()
    {
        wheelEffectsController?.Update(truck.Placement.Position);
        truckWaterParticles.Splash(truck.rigidbody.Velocity);
        effectsController?.Set(truck.RPM, physicsController.Torque, truck.Throttle);
        groundSounds.Update(truckWaterParticles.IsTouchingWater);
    }

    public void OnGearChanged(int gear) => effectsController?.OnGearChanged(gear);

    /// <summary>Must be called in each physics step.</summary>
    public void Spray(int wheel, float slipVelocity)
    {
        truckWaterParticles.Spray(wheel, slipVelocity, truck.rigidbody.Velocity);
        if (waterColliders.Colliders[wheel].InWater)
            wheelEffectsController?.StopDust(wheel);
    }

    /// <summary>Called now and then with what a wheel stands on.</summary>
    public void ProcessWheel(
        bool hit,
        in SurfaceHit ground,
        int wheel,
        float steering,
        float angularVelocity,
        float slipVelocity,
        float slipVelocityThreshold,
        bool inMud
    )
    {
        TruckWheelPushCollider water = waterColliders.Colliders[wheel];
        wheelEffectsController?.ProcessWheel(
            0,
            hit,
            ground,
            wheel,
            steering,
            angularVelocity,
            slipVelocity,
            slipVelocityThreshold,
            inMud,
            water.InWater,
            water.Depth
        );
    }

    public void SetWheelCoverage(float mudCoverage, float wetness, int wheel) =>
        wheelEffectsController?.SetMudCoverage(mudCoverage, wetness, wheel);

    public void ClearDust() => wheelEffectsController?.ClearDust();

    public void RemoveWheel(int wheel)
    {
        wheelEffectsController?.RemoveWheel(wheel);
        truckWaterParticles.SetWheelActive(wheel, false);
    }

    /// <summary>Turns the water effects of lost wheels back on, once the wheels are back.</summary>
    public void ReturnWheels()
    {
        for (int wheel = 0; wheel < truck.axles.allWheels.Length; wheel++)
            truckWaterParticles.SetWheelActive(wheel, true);
    }

    public void UpdateVisualWheel(int wheel) =>
        wheelEffectsController?.UpdateVisualWheel(wheel, truck.WheelEntityAt(wheel).Placement);

    public void Destroy()
    {
        wheelEffectsController?.Destroy();
        truckWaterParticles.Destroy();
        engineAudio.Destroy();
    }
}
