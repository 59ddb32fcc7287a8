/*
 * Builds a truck from its template and keeps the state that the rest of the class works on. Create
 * makes the template out of sight, Initialize loads the collider and data, builds the parts and
 * then the controllers, and SetDown places the truck, lets it settle and shows it. Cancellation is
 * tested between the steps and ends the work early without an exception, leaving created false so
 * that the callbacks stay idle. The order within Initialize matters, since later steps read what
 * earlier ones have set.
 */
using System;
using System.Globalization;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A truck to drive: the parts of a <see cref="Vehicle"/> on the physics of the <see cref="MonsterTruckBase"/>. Wheels
/// are numbered front left, front right, rear left, rear right; axles front, rear.
/// </summary>
[CallOrder(10)]
public sealed partial class VehicleTruck : Vehicle
{
    /// <summary>The seconds that a truck needs to come to rest on its springs after it was set down.</summary>
    public const float SettlingTime = 0.75f;

    /// <summary>
    /// Where trucks are built, and where one stays that was made without a place or was cancelled.
    /// </summary>
    private static readonly Vector3 outOfSight = new(0f, -500f, 0f);

    /// <summary>
    /// Filled by the properties below at their first use, so that the components are looked up
    /// once.
    /// </summary>
    private PhysicsBody? _rigidbody;
    private Axles? _axles;
    private SteeringWheelEntity? _steeringWheelEntity;
    private SeatEntity? _seatEntity;
    private ChassisEntity? _chassisEntity;
    private MeshCollider bodyCollider = null!;
    private TruckWaterColliders waterColliders = null!;
    /// <summary>
    /// The first stays false until the whole of Initialize has run and gates the frame, step and
    /// contact callbacks. The second keeps ResetRigidbodyRestingPositions from writing unset
    /// positions into the axles.
    /// </summary>
    private bool created,
        restingPositionsAreKnown;
    /// <summary>
    /// Local to each axle's parent, so they hold wherever the truck stands.
    /// </summary>
    private Vector3 restingPositionFront,
        restingPositionRear;
    private Quaternion restingRotationFront,
        restingRotationRear;

    public PhysicsBody rigidbody => _rigidbody ??= GetComponent<PhysicsBody>()!;
    public Axles axles => _axles ??= GetComponent<Axles>()!;
    public TruckDamageData Damage { get; private set; } = new();

    /// <summary>
    /// May be null, since a truck can lack the part; a null is not remembered, and the next read
    /// searches again.
    /// </summary>
    public SteeringWheelEntity? SteeringWheelEntity =>
        Cached<SteeringWheelData, SteeringWheelEntity>(ref _steeringWheelEntity);
    public SeatEntity? SeatEntity => Cached<SeatData, SeatEntity>(ref _seatEntity);
    public ChassisEntity ChassisEntity => Cached<ChassisData, ChassisEntity>(ref _chassisEntity)!;

    /// <summary>
    /// Whether the truck is only for display: it has no effects, is silent, and its wheels only carry it.
    /// </summary>
    private bool IsDisplayTruck => options.HasFlag(VehicleOptions.Display);

    /// <summary>
    /// Code that places an axle asks HasAxleAttached first, as the axle may have been torn off.
    /// </summary>
    private Axle FrontAxle => axles.frontAxle!;
    private Axle RearAxle => axles.rearAxle!;
    private Wheel[] Wheels => axles.allWheels;

    /// <summary>
    /// The cab gets the truck before Initialize has run, so its constructor must not count on data
    /// or parts.
    /// </summary>
    public VehicleTruck() => cab = new TruckCab(this);

    /// <summary>Builds a truck far below the ground, for a caller that places it later.</summary>
    public static Task<VehicleTruck> Create(
        Truck truck,
        QualitySettings quality,
        IAudio audio,
        VehicleOptions options,
        CancellationToken cancellation,
        Async.Priority priority,
        IProgressEvent? progressEvent = null
    ) => Create(truck, quality, audio, options, outOfSight, Vector3.UnitZ, cancellation, priority, progressEvent);

    /// <summary>
    /// Builds a truck and lets it settle on the ground at a place. When that is cancelled, the caller gets it as far as
    /// it has come.
    /// </summary>
    public static async Task<VehicleTruck> Create(
        Truck truck,
        QualitySettings quality,
        IAudio audio,
        VehicleOptions options,
        Vector3 position,
        Vector3 forward,
        CancellationToken cancellation,
        Async.Priority priority,
        IProgressEvent? progressEvent = null
    )
    {
        // Stands outside the try, so the caller gets this exception itself and not the wrapped
        // one.
        if (truck is null)
            throw new ArgumentException("Vehicle.Create requires info to not be null");
        // Declared outside the try so that the catch can destroy a half-built truck.
        SceneObject? root = null;
        try
        {
            root = TemplateStore.Make(MonsterTruckBase.TemplateName);
            root.Name = MonsterTruckBase.TemplateName;
            root.Placement.Position = outOfSight;
            var dynamics = root.GetComponent<CarDynamics>()!;
            // Initialize awaits, and frames pass meanwhile; the dynamics must not run on a truck
            // without its parts.
            dynamics.Enabled = false;
            var vehicle = root.GetComponent<VehicleTruck>()!;
            vehicle.colliderName = truck.ColliderSource;
            await vehicle.Initialize(truck, root, quality, audio, options, cancellation, priority, progressEvent);
            if (dynamics.Exists())
                dynamics.Enabled = true; // whoever cancelled may have unloaded the scene too
            // After a cancellation the truck stays far below the ground and is not shown, but is
            // still returned, so the caller has to dispose of it.
            if (!cancellation.IsCancellationRequested)
                vehicle.SetDown(position, forward, cancellation);
            return vehicle;
        }
        catch (Exception exception)
        {
            // Nobody else holds the object when building fails, so it is destroyed here. An
            // exception from a cancelled await arrives here too and is wrapped like the others.
            Destroy(root);
            throw new InvalidOperationException(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"Failed to create VehicleTruck for Truck with ID {truck.TruckID} | Info ID: {truck.Info.Id} | TruckType: {truck.TruckType}."
                ),
                exception
            );
        }
    }

    /// <summary>Steps the physics of this truck alone, at once, and notes where its axles have come to rest.</summary>
    public void WaitForRigidbodyRestingPositions(float time, CancellationToken cancellation = default)
    {
        // Runs before the method returns, so the caller waits for the whole stretch of simulated
        // time. A cancelled token does not skip it, only the noting of the positions.
        PhysicsSimulator.SimulatePhysics(time, SceneObject);
        if (!cancellation.IsCancellationRequested)
            SetRigidbodyRestingPositions();
    }

    public void SetRigidbodyRestingPositions()
    {
        // Set even if an axle is missing; that axle's fields then keep their earlier values.
        restingPositionsAreKnown = true;
        // An axle that has been torn off lies where it fell.
        if (HasAxleAttached(front: true))
            (restingPositionFront, restingRotationFront) = (
                FrontAxle.Placement.LocalPosition,
                FrontAxle.Placement.LocalRotation
            );
        if (HasAxleAttached(front: false))
            (restingPositionRear, restingRotationRear) = (
                RearAxle.Placement.LocalPosition,
                RearAxle.Placement.LocalRotation
            );
    }

    public void ResetRigidbodyRestingPositions()
    {
        // Before the first note the stored rotations are all zeros, which is no valid rotation.
        if (!restingPositionsAreKnown)
            return;
        // An axle that has come off is left where it lies and is not pulled back to the truck.
        if (HasAxleAttached(front: true))
            (FrontAxle.Placement.LocalPosition, FrontAxle.Placement.LocalRotation) = (
                restingPositionFront,
                restingRotationFront
            );
        if (HasAxleAttached(front: false))
            (RearAxle.Placement.LocalPosition, RearAxle.Placement.LocalRotation) = (
                restingPositionRear,
                restingRotationRear
            );
    }

    public void FreezeAll() => rigidbody.Frozen = FrozenAxes.All;

    public void EnableWheelScripts(bool enabled)
    {
        foreach (var wheel in Wheels)
        {
            wheel.Enabled = enabled;
            // Only ever switches displayPhysics on, whichever way enabled goes, so a wheel that
            // already has it keeps it.
            wheel.displayPhysics |= IsDisplayTruck;
        }
    }

    protected override void SetData(Truck data)
    {
        base.SetData(data);
        // Damage is never null after this. A truck without damage data gets a fresh object, which
        // is not written back into data.
        Damage = data.Damage ?? new TruckDamageData();
        decals.AnchorOffset = data.Info.DecalAnchorOffset;
    }

    protected override async Task Build(CancellationToken token, Async.Priority priority, IProgressEvent? progressEvent)
    {
        await base.Build(token, priority, progressEvent);
        // The truck may have been cancelled or destroyed during the await, and then there is no
        // chassis to fit.
        if (!token.IsCancellationRequested && !destroyed)
            FitChassis();
    }

    // A frame goes under any body, so the body's collider knows where the bonnet camera belongs.
    private void FitChassis()
    {
        // Comes before the camera is placed. FitChassis needs bodyCollider, so LoadBodyCollider
        // must have run before Build.
        ReadjustSuspension(fullRebuild: true);
        // Point turns the camera's place from the collider's own space into a world position.
        ChassisEntity.BonnetView.Position = bodyCollider.Placement.Point(
            bodyCollider.GetComponent<BodyColliderEntity>()!.BonnetView
        );
    }

    protected override void GetAxleParents(out Placement axleParentFront, out Placement axleParentRear) =>
        (axleParentFront, axleParentRear) = (FrontAxle.mount!, RearAxle.mount!);

    // The rear axle is turned round: its right point is on the left of the truck.
    protected override void SetUpWheelParents()
    {
        // The wheels take their places before the base method sets up the parents.
        Wheels[0].Placement.Position = axleFront.LeftWheelPoint.Position;
        Wheels[1].Placement.Position = axleFront.RightWheelPoint.Position;
        Wheels[2].Placement.Position = axleRear.RightWheelPoint.Position;
        Wheels[3].Placement.Position = axleRear.LeftWheelPoint.Position;
        base.SetUpWheelParents();
    }

    protected override void OnDestroyEntity()
    {
        DestroyDamage();
        effects?.Destroy();
        effects = null;
        base.OnDestroyEntity();
    }

    private async Task Initialize(
        Truck truck,
        SceneObject root,
        QualitySettings quality,
        IAudio audio,
        VehicleOptions options,
        CancellationToken cancellation,
        Async.Priority priority,
        IProgressEvent? tracker
    )
    {
        // Each such test returns quietly; Create then sees the cancelled token and does not set
        // the truck down.
        if (cancellation.IsCancellationRequested)
            return;
        // The steps are registered before any work starts, so the tracker knows their weights from
        // the beginning.
        var loadingCollider = tracker?.RegisterEvent("Load Collider", ProgressWeight.Tiny);
        var building = tracker?.RegisterEvent("Build Vehicle", ProgressWeight.Large);
        tracker?.RegisterEvent("Create Damage Controllers", ProgressWeight.Medium);
        var creatingEffects = tracker?.RegisterEvent("Create Effects Controllers", ProgressWeight.Small);

        // Must precede TakeQuality, which asks IsDisplayTruck and so reads the options.
        this.options = options;
        repairs = new TruckRepairs(this, audio);
        TakeQuality(quality);
        LoadBodyCollider(truck.ColliderSource, root);
        loadingCollider?.Progress = 1f;
        SetData(truck);
        if (cancellation.IsCancellationRequested)
            return;
        await Build(cancellation, priority, building);
        if (cancellation.IsCancellationRequested)
            return;

        entities.FreezeModifications();
        // The wear controller and the effects below both take values or a reference from this
        // controller.
        CreatePhysicsController();
        wearController = new WearController(truckPhysicsController.TopGear, truckPhysicsController.MaxRPM);
        contacts = new TruckContacts(Wheels);
        stamp = new StampWatch(this);
        // Reads the tyres that Build has made, and must run before the effects, which are given
        // the water colliders.
        SetUpWaterColliders();
        effects = new TruckEffects(this, truckPhysicsController, waterColliders, audio, effectsLod);
        MuteAudio(options.EngineAudioMuted());
        BuildWheels();
        // The wheels stay off while the decals are awaited, because frames can run in between;
        // they go on again at the very end.
        EnableWheelScripts(false);
        // Takes no cancellation, so the decals are finished once begun.
        await BuildAndApplyDecals(null, false, CancellationToken.None, priority);
        // Leaves only if the truck is gone and the work was cancelled. A cancelled truck that
        // still exists gets its damage controllers first and stops at the later test.
        if (!this.Exists() && cancellation.IsCancellationRequested)
            return;
        if (options.AxleDamageEnabled())
            CreateAxleDamageController();
        // Particles need a truck that is driven and effects of High or Low quality, which are
        // levels 0 and 1.
        if (options.PanelDamageEnabled())
            panels = new TruckPanels(
                this,
                audio,
                bodyCollider,
                IsDisplayTruck,
                hasParticles: !IsDisplayTruck && effectsLod <= 1
            );
        if (!IsDisplayTruck)
            effects.CreateEffectsControllers(creatingEffects);
        if (cancellation.IsCancellationRequested)
            return;

        // Damage goes on once panels and axle damage exist, and the suspension and rods are
        // adjusted after it to fit the result.
        ApplyDamage();
        ReadjustSuspension(fullRebuild: false);
        ForceUpdateAxleRods();
        EnableWheelScripts(true);
        // Must stay last: from here on the callbacks use everything made above.
        created = true;
    }

    private void TakeQuality(QualitySettings quality)
    {
        lod = IsDisplayTruck ? 0 : quality.TruckLOD; // a parked truck is looked at from close by, and nothing moves
        // A higher number means fewer effects: High gives 0, Low 1, and any other setting 2.
        effectsLod = quality.EffectsQuality switch
        {
            EffectsQuality.High => 0,
            EffectsQuality.Low => 1,
            _ => 2,
        };
        decals.SetResolution(quality.DecalResolution);
        combineResolution = quality.TruckResolution;
        EnableDriver(quality.DisplayDriver);
    }

    private void LoadBodyCollider(string source, SceneObject root)
    {
        // The hull hangs under the truck's root and also supplies the centre of mass, so this must
        // run before any physics is stepped.
        SceneObject hull = TemplateStore.Make(source, root.Placement);
        hull.Name = source;
        hull.Placement.LocalPosition = Vector3.Zero;
        bodyCollider = hull.GetComponent<MeshCollider>()!;
        rigidbody.CentreOfMass = hull.GetComponent<BodyColliderEntity>()!.CenterOfMassOffset;
    }

    /// <summary>Sets up the colliders with which the truck feels water and pushes it aside.</summary>
    private void SetUpWaterColliders()
    {
        waterColliders = GetComponent<TruckWaterColliders>()!;
        waterColliders.SetBounds(bodyCollider.Mesh!.Bounds);
        for (int i = 0; i < Wheels.Length; i++)
        {
            TyreEntity tyre = TyreEntityAt(i);
            // The collider of a wheel has the wheel's index, which OnWheelRaycast relies on when
            // it reads the depth.
            waterColliders.Colliders[i].Setup(tyre.Radius, tyre.Width, tyre.Placement.Position);
        }
    }

    private void BuildWheels()
    {
        // Must follow the order of WheelPos and of Wheels, since the index is cast to the one and
        // used for the other.
        Placement[] parents = [wheelParentFrontL, wheelParentFrontR, wheelParentBackL, wheelParentBackR];
        for (int i = 0; i < Wheels.Length; i++)
        {
            Wheels[i].wheelPos = (WheelPos)i;
            Wheels[i].modelTransform = parents[i];
        }
        ReadjustWheels();
    }

    private void SetDown(Vector3 position, Vector3 forward, CancellationToken cancellation)
    {
        // Place, settle, then adjust: rods and suspension are fitted to the pose in which the
        // truck has come to rest. It is shown last, so the drop onto its springs is not seen.
        RespawnFlat(position, forward);
        WaitForRigidbodyRestingPositions(SettlingTime, cancellation);
        ChassisEntity.ForceUpdateRods();
        ForceUpdateSuspension();
        SetVisibility(true);
    }

    /// <summary>
    /// Any number besides 0, 1 and 2 gives the rear right wheel; there is no error for one out of
    /// range.
    /// </summary>
    internal WheelEntity WheelEntityAt(int wheel) =>
        wheel switch
        {
            0 => wheelFrontL,
            1 => wheelFrontR,
            2 => wheelBackL,
            _ => wheelBackR,
        };

    private TyreEntity TyreEntityAt(int wheel) =>
        wheel switch
        {
            0 => tyreFrontL,
            1 => tyreFrontR,
            2 => tyreBackL,
            _ => tyreBackR,
        };

    private TEntity? Cached<TData, TEntity>(ref TEntity? cache)
        where TEntity : PartEntity
    {
        // Writes through the ref into the caller's own field. The result is null if there is no
        // such part or it is of another entity type.
        if (cache == null)
            cache = entities.First(typeof(TData)) as TEntity;
        return cache;
    }
}
