using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Paint and decals, and the parts that wear them.
public abstract partial class Vehicle
{
    private protected readonly VehicleDecals decals;

    /// <summary>The baked decals; null until the vehicle has had one.</summary>
    public RenderTexture? DecalRenderTexture => decals.DecalRenderTexture;

    public string DecalNormalMap => decals.TruckDecalNormals;

    /// <summary>The point that the positions of decals are stored relative to.</summary>
    public Placement DecalAnchor => decals.DecalAnchor;

    Vector3 IDecalSettings.AnchorOffset => decals.AnchorOffset;
    DecalCollectionData? IDecalSettings.DecalCollection => decals.DecalCollection;
    int IDecalSettings.TextureResolution => decals.TextureResolution;
    string IDecalSettings.TruckDecalNormals => decals.TruckDecalNormals;

    /// <param name="decalCollectionData">The decals to bake, or null for the vehicle's own.</param>
    /// <param name="saveDecalsToTruck">
    /// Whether they become the vehicle's own, so that later bakes show them too.
    /// </param>
    public Task BuildAndApplyDecals(
        DecalCollectionData? decalCollectionData,
        bool saveDecalsToTruck,
        CancellationToken token,
        Async.Priority priority
    ) => decals.BuildAndApply(decalCollectionData, saveDecalsToTruck, token, priority);

    /// <summary>
    /// Bakes some decals into a texture that is not shown, which hides a live decal under them. The vehicle owns the
    /// texture and reuses it.
    /// </summary>
    public Task<RenderTexture> GetLayerMask(
        DecalCollectionData? decalCollectionData,
        CancellationToken token,
        Async.Priority priority
    ) => decals.GetLayerMask(decalCollectionData, token, priority);

    public List<PartEntity> GetPaintableEntities() =>
        [.. GetPaintableParts().SelectMany(part => entities[part.GetType()])];

    public virtual MeshHolder[] GetTruckBodyMeshFilters() =>
        [
            .. GetPaintableEntities()
                .SelectMany(entity => entity.GetComponentsInChildren<MeshHolder>(includeInactive: true))
                .Where(filter => filter.SceneObject.Layer != shadowLayer),
        ];

    public virtual List<MeshRenderer> GetPaintRenderers(IEnumerable<PartEntity> entities) =>
        [.. entities.SelectMany(entity => entity.MeshRenderers)];

    public virtual void ApplyDecals(Texture tex)
    {
        foreach (
            MeshRenderer renderer in DrawnRenderers(
                GarageConstants.EquipableBodyParts.SelectMany(type => entities[type].Take(1))
            )
        )
            DecalUtility.Apply(tex, renderer, propertyBlock);
    }

    internal PartData[] GetPaintableParts() => [.. partDatas.OfType<PartData>().Where(part => part.IsPaintable())];

    private Task RefreshDecalsIfRequired(Async.Priority priority) =>
        decals.HasNewPanels
            ? BuildAndApplyDecals(null, saveDecalsToTruck: false, CancellationToken.None, priority)
            : Task.CompletedTask;
}
