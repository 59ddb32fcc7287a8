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
/// A truck in the scene, put together from the models of its parts. It owns them, with all that it makes for them, and lives on
/// the main thread.
/// </summary>
public abstract partial class Vehicle : Entity, IDecalSettings, IPartNameResolver
{
    protected static readonly int SHADER_PROP_BASE_COLOR = Shader.IdOf("_BaseColor"), SHADER_PROP_RUST_STRENGTH = Shader.IdOf("_RustStrength");
    protected static readonly int SHADER_PROP_PRESSURE = Shader.IdOf("_Pressure"), SHADER_PROP_MIN = Shader.IdOf("_Min"), SHADER_PROP_MAX = Shader.IdOf("_Max");
    protected internal static readonly int SHADER_PROP_DECAL = Shader.IdOf("_Decal");

    protected readonly int shadowLayer = GameLayers.ShadowLayer;

    /// <summary>For changing the values of one renderer after another: read, change, write back.</summary>
    protected readonly RendererValues propertyBlock = new();

    /// <summary>Of the child that carries <see cref="collider"/>; it may be given as the path of its template.</summary>
    protected string? colliderName;
    protected internal EntityCollection entities = new();
    protected Truck? cacheTruckData; // what its owner has of it, not the record of the same name

    /// <summary>What is shown, which in the garage need not be what the truck has.</summary>
    protected PartCollection<PartData> partDatas = new();
    protected IPartNameResolver resolver = null!;
    protected VehicleOptions options;

    /// <summary>Levels of detail of the parts and of the effects; 0 is the finest.</summary>
    protected int lod, effectsLod;

    private Dictionary<Type, PartData?> compatibleParts = [];
    private Bounds bounds;
    private SceneObject? tempAsyncItemHolder;
    private Collider? _collider;

    public string TruckName { get; protected set; } = "";
    public TruckType TruckType { get; protected set; }

    /// <summary>What the body hits things with.</summary>
    public Collider collider
    {
        get
        {
            if (colliderName is null) throw new InvalidOperationException("No collider name specified, unable to retreive an unknown base collider");
            if (_collider == null) _collider = transform.FindChild(colliderName[(colliderName.LastIndexOf('/') + 1)..])!.GetComponent<Collider>()!;
            return _collider;
        }
    }

    public CameraPoints CameraPoints => Chassis!.CamPoints;

    internal int LevelOfDetail => lod;

    internal ChassisEntity? Chassis => entities.First<ChassisEntity>(typeof(ChassisData));

    /// <summary>New parts wait below it, unseen and out of the physics, until they are placed.</summary>
    internal SceneObject AsyncItemHolder => tempAsyncItemHolder.Exists() ? tempAsyncItemHolder : SetupAsyncItemHolder();

    /// <summary>The vehicle may be destroyed while a build waits for the next frame.</summary>
    internal bool IsGone => destroyed || this == null;

    protected Vehicle()
    {
        builder = new PartBuilder(this);
        decals = new VehicleDecals(this, builder);
    }

    public PartData? GetEquippedPart(Type partType) => partDatas[partType];

    public T? GetEquippedPart<T>() where T : PartData => partDatas[typeof(T)] as T;

    /// <param name="includeInherited">Also those of all types that derive from it, in a new list.</param>
    public IEnumerable<PartEntity> GetPartEntities(Type type, bool includeInherited) =>
        includeInherited ? entities.Where(entry => entry.Key.Is(type)).SelectMany(entry => entry.Value).ToList() : entities[type];

    /// <summary>In the world, as it stood when it was built.</summary>
    public Bounds GetChassisBounds() => bounds;

    public Bounds GetTyreBounds() => tyreFrontL.BoundsSelf();

    /// <summary>For all vehicles at once.</summary>
    public void EnableTyreDeformation(bool enabled) => Shader.GlobalKeywords.Set("SHOW_TYRE_DEFORMATION", enabled);

    /// <summary>Shows another part in one place, without touching the truck's records.</summary>
    /// <returns>False if it is there already, or if a newer request came before this one had its turn.</returns>
    public Task<bool> SetPartData(Type partType, PartData? data, bool shouldRebuild, CancellationToken token, Async.Priority priority) =>
        DoRebuild(async () =>
        {
            if (ReferenceEquals(partDatas[partType], data)) return false;
            partDatas[partType] = data;
            if (shouldRebuild) await RebuildPartsInternal(token, priority, partType);
            return true;
        }, priority);

    string IPartNameResolver.ResolveName(PartData? part, int lod) => new VehiclePartNameResolver(TruckType, GetEquippedPart).ResolveName(part, lod);

    /// <summary>Takes over what a truck is made of. A build must follow for it to show.</summary>
    protected virtual void SetData(Truck data)
    {
        cacheTruckData = data;
        partDatas = new PartCollection<PartData>();
        compatibleParts = GarageConstants.AllEquipableParts.ToDictionary(type => type,
            type => DataInfo.ByType<PartData>(type).FirstOrDefault(part => part.Info.CompatibleWith(data)));
        foreach (PartData part in data.EquippedParts()) partDatas[part.GetType()] = part;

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

    /// <summary>The model of a part, by the name that it has on this vehicle.</summary>
    internal T MakeEntity<T>(PartData? part, SceneObject parent, bool enabled) where T : PartEntity, new() =>
        PartEntity.Create<T>(resolver, part, lod, parent, enabled);

    internal void LeaveBreadcrumb(string message, Entity? template, PartData? part, Type partType) => Bug.Breadcrumb(message,
        "TruckID", TruckIDText,
        "Truck Seed", cacheTruckData?.Seed?.ToString() ?? "null",
        "Original", template == null ? "null" : template.Name,
        "PartData", part?.Info.Name ?? "null",
        "tempAsyncItemHolder exists", tempAsyncItemHolder.Exists().ToString(),
        "Position", partType.Name.Contains("Front", StringComparison.Ordinal) ? "Front" : "Rear");

    private string TruckIDText => cacheTruckData?.TruckID.ToString(CultureInfo.InvariantCulture) ?? "null";
    private string TruckTypeText => cacheTruckData?.TruckType.ToString() ?? "null";

    private bool ShouldStop(CancellationToken token) => token.IsCancellationRequested || IsGone;

    private SceneObject SetupAsyncItemHolder() => tempAsyncItemHolder = AddChild("(Temp) Async Item Holder", active: false);

    internal SceneObject AddChild(string name, bool active = true)
    {
        var child = new SceneObject(name, active: active);
        child.Placement.SetParent(transform, keepWorldPlacement: false);
        return child;
    }
}
