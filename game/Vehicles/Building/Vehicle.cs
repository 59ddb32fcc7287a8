using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A truck in the scene, put together from the models of its parts. It owns them and all that it creates for them, and
/// is for the main thread only.
/// </summary>
public abstract partial class Vehicle : Entity, IDecalSettings, IPartNameResolver
{
    protected static readonly int SHADER_PROP_BASE_COLOR = Shader.IdOf("_BaseColor"),
        SHADER_PROP_RUST_STRENGTH = Shader.IdOf("_RustStrength");
    protected static readonly int SHADER_PROP_PRESSURE = Shader.IdOf("_Pressure"),
        SHADER_PROP_MIN = Shader.IdOf("_Min"),
        SHADER_PROP_MAX = Shader.IdOf("_Max");
    protected internal static readonly int SHADER_PROP_DECAL = Shader.IdOf("_Decal");

    protected readonly int shadowLayer = GameLayers.ShadowLayer;

    /// <summary>A buffer for changing the values of one renderer after another: read, change, write back.</summary>
    protected readonly RendererValues propertyBlock = new();

    /// <summary>
    /// The name of the child that carries <see cref="collider"/>, or the path of that child's template.
    /// </summary>
    protected string? colliderName;
    protected internal EntityCollection entities = new();
    protected Truck? cacheTruckData; // the owner's truck, not a TruckData record

    /// <summary>The parts on show, which in the garage needn't be the truck's own.</summary>
    protected PartCollection<PartData> partDatas = new();
    protected IPartNameResolver resolver = null!;
    protected VehicleOptions options;

    /// <summary>Levels of detail of the parts and of the effects; 0 is the finest.</summary>
    protected int lod,
        effectsLod;

    private Dictionary<Type, PartData?> compatibleParts = [];
    private Bounds bounds;
    private SceneObject? tempAsyncItemHolder;
    private Collider? _collider;

    public string TruckName { get; protected set; } = "";
    public TruckType TruckType { get; protected set; }

    /// <summary>The collider of the truck's body.</summary>
    public Collider collider
    {
        get
        {
            if (colliderName is null)
                throw new InvalidOperationException(
                    "No collider name specified, unable to retreive an unknown base collider"
                );
            if (_collider == null)
                _collider = transform
                    .FindChild(colliderName[(colliderName.LastIndexOf('/') + 1)..])!
                    .GetComponent<Collider>()!;
            return _collider;
        }
    }

    public CameraPoints CameraPoints => Chassis!.CamPoints;

    internal int LevelOfDetail => lod;

    internal ChassisEntity? Chassis => entities.First<ChassisEntity>(typeof(ChassisData));

    /// <summary>
    /// The inactive parent of new parts, which stay unseen and out of the physics until they are placed.
    /// </summary>
    internal SceneObject AsyncItemHolder => tempAsyncItemHolder.Exists() ? tempAsyncItemHolder : SetupAsyncItemHolder();

    /// <summary>
    /// Whether the vehicle has been destroyed, which may happen while a build waits for the next frame.
    /// </summary>
    internal bool IsGone => destroyed || this == null;

    protected Vehicle()
    {
        builder = new PartBuilder(this);
        decals = new VehicleDecals(this, builder);
    }

    public PartData? GetEquippedPart(Type partType) => partDatas[partType];

    public T? GetEquippedPart<T>()
        where T : PartData => partDatas[typeof(T)] as T;

    /// <param name="includeInherited">Whether to include the entities of all derived types, in a new list.</param>
    public IEnumerable<PartEntity> GetPartEntities(Type type, bool includeInherited) =>
        includeInherited
            ? entities.Where(entry => entry.Key.Is(type)).SelectMany(entry => entry.Value).ToList()
            : entities[type];

    /// <summary>The bounds of the chassis in the world, as they were when the vehicle was built.</summary>
    public Bounds GetChassisBounds() => bounds;

    public Bounds GetTyreBounds() => tyreFrontL.BoundsSelf();

    /// <summary>Turns the deformation of tyres on or off for all vehicles at once.</summary>
    public void EnableTyreDeformation(bool enabled) => Shader.GlobalKeywords.Set("SHOW_TYRE_DEFORMATION", enabled);

    /// <summary>Shows another part for one type, without touching the truck's records.</summary>
    /// <returns>False if that part is shown already, or if a newer request has replaced this one.</returns>
    public Task<bool> SetPartData(
        Type partType,
        PartData? data,
        bool shouldRebuild,
        CancellationToken token,
        Async.Priority priority
    ) =>
        DoRebuild(
            async () =>
            {
                if (ReferenceEquals(partDatas[partType], data))
                    return false;
                partDatas[partType] = data;
                if (shouldRebuild)
                    await RebuildPartsInternal(token, priority, partType);
                return true;
            },
            priority
        );

    string IPartNameResolver.ResolveName(PartData? part, int lod) =>
        new VehiclePartNameResolver(TruckType, GetEquippedPart).ResolveName(part, lod);

    /// <summary>Takes over the parts, type and name of a truck. They only show after a build.</summary>
    protected virtual void SetData(Truck data)
    {
        cacheTruckData = data;
        partDatas = new PartCollection<PartData>();
        compatibleParts = GarageConstants.AllEquipableParts.ToDictionary(
            type => type,
            type => DataInfo.ByType<PartData>(type).FirstOrDefault(part => part.Info.CompatibleWith(data))
        );
        foreach (PartData part in data.EquippedParts())
            partDatas[part.GetType()] = part;

        TruckType = data.TruckType;
        TruckName = data.TruckName;
        decals.SetData(data);
        resolver = this;
    }

    protected virtual bool HasAxleAttached(bool front) => true;

    protected override void OnCreated() => _ = AsyncItemHolder;

    protected override void OnDestroyEntity()
    {
        base.OnDestroyEntity();
        Bug.Breadcrumb("Vehicle destroyed", "TruckID", TruckIDText, "Truck type", TruckTypeText);
        combinedEngine?.CleanupCombinedParts();
        decals.ReleaseRenderTextures();
        entities.Destroy();
        entities = new EntityCollection();
        partDatas = new PartCollection<PartData>();
        Destroy(tempAsyncItemHolder);
        Destroy(gameObject);
    }

    /// <summary>Creates the entity of a part, with the model that it has on this vehicle.</summary>
    internal T MakeEntity<T>(PartData? part, SceneObject parent, bool enabled)
        where T : PartEntity, new() => PartEntity.Create<T>(resolver, part, lod, parent, enabled);

    internal void LeaveBreadcrumb(string message, Entity? template, PartData? part, Type partType) =>
        Bug.Breadcrumb(
            message,
            "TruckID",
            TruckIDText,
            "Truck Seed",
            cacheTruckData?.Seed?.ToString() ?? "null",
            "Original",
            template == null ? "null" : template.Name,
            "PartData",
            part?.Info.Name ?? "null",
            "tempAsyncItemHolder exists",
            tempAsyncItemHolder.Exists().ToString(),
            "Position",
            partType.Name.Contains("Front", StringComparison.Ordinal) ? "Front" : "Rear"
        );

    private string TruckIDText => cacheTruckData?.TruckID.ToString(CultureInfo.InvariantCulture) ?? "null";
    private string TruckTypeText => cacheTruckData?.TruckType.ToString() ?? "null";

    private bool ShouldStop(CancellationToken token) => token.IsCancellationRequested || IsGone;

    private SceneObject SetupAsyncItemHolder() =>
        tempAsyncItemHolder = AddChild("(Temp) Async Item Holder", active: false);

    internal SceneObject AddChild(string name, bool active = true)
    {
        var child = new SceneObject(name, active: active);
        child.Placement.SetParent(transform, keepWorldPlacement: false);
        return child;
    }
}
