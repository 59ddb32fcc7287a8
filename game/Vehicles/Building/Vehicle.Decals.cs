using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// All decals are baked into one texture that the panels share. The bake is made on fresh copies of them, which have no dents.
public abstract partial class Vehicle
{
    /// <summary>Side of the decal textures, in pixels.</summary>
    protected int decalResolution;
    protected Vector3 decalAnchorOffset;
    protected DecalCollectionData? decals;
    private RenderTexture? layerMaskTexture;
    private Placement? decalAnchor;
    private bool bodyChangedSinceDecalBuild;

    /// <summary>None until the vehicle has had a decal.</summary>
    public RenderTexture? DecalRenderTexture { get; protected set; }

    public string DecalNormalMap { get; protected set; } = "";

    /// <summary>The places of decals are stored as seen from here.</summary>
    public Placement DecalAnchor
    {
        get
        {
            if (decalAnchor != null) return decalAnchor;
            decalAnchor = AddChild("DecalAnchor").Placement;
            decalAnchor.LocalPosition = decalAnchorOffset;
            return decalAnchor;
        }
    }

    Vector3 IDecalSettings.AnchorOffset => decalAnchorOffset;
    DecalCollectionData? IDecalSettings.DecalCollection => decals;
    int IDecalSettings.TextureResolution => decalResolution;
    string IDecalSettings.TruckDecalNormals => DecalNormalMap;

    /// <param name="decalCollectionData">Null for the vehicle's own.</param>
    /// <param name="saveDecalsToTruck">Whether they become its own, so that later bakes show them too.</param>
    public async Task BuildAndApplyDecals(DecalCollectionData? decalCollectionData, bool saveDecalsToTruck, CancellationToken token, Async.Priority priority)
    {
        if (decalCollectionData is not null && saveDecalsToTruck) decals = decalCollectionData;
        decalCollectionData ??= decals;
        if (DecalRenderTexture == null)
        {
            // A vehicle that was given no resolution shows no decals.
            if (decalCollectionData is not { Decals.Count: > 0 } || decalResolution <= 0 || IsGone) return;
            DecalRenderTexture = DecalUtility.CreateTexture(decalResolution, "BuildAndApplyDecals_Vehicle");
        }

        RenderTexture texture = DecalRenderTexture;
        await BuildDecals(decalCollectionData, texture, token, priority);
        if (ShouldStop(token) || texture == null) return; // a change of quality may have replaced the texture
        ApplyDecals(texture);
        bodyChangedSinceDecalBuild = false;
    }

    /// <summary>Bakes some decals into a texture that is not shown, for hiding a live decal under them. It is the vehicle's, and is used again.</summary>
    public async Task<RenderTexture> GetLayerMask(DecalCollectionData? decalCollectionData, CancellationToken token, Async.Priority priority)
    {
        if (layerMaskTexture == null)
            layerMaskTexture = new RenderTexture(decalResolution, decalResolution, Platform.Current.AlphaRenderTextureFormat) { Name = "GetLayerMask" };
        RenderTexture mask = layerMaskTexture;
        await BuildDecals(decalCollectionData, mask, token, priority);
        return mask;
    }

    public List<PartEntity> GetPaintableEntities() => [.. PaintableParts().SelectMany(part => entities[part.GetType()])];

    public virtual MeshHolder[] GetTruckBodyMeshFilters() =>
    [
        .. GetPaintableEntities().SelectMany(entity => entity.GetComponentsInChildren<MeshHolder>(includeInactive: true))
            .Where(filter => filter.SceneObject.Layer != shadowLayer),
    ];

    public virtual List<MeshRenderer> GetPaintRenderers(IEnumerable<PartEntity> entities) => [.. entities.SelectMany(entity => entity.MeshRenderers)];

    public virtual void ApplyDecals(Texture tex)
    {
        foreach (MeshRenderer renderer in DrawnRenderers(GarageConstants.EquipableBodyParts.SelectMany(type => entities[type].Take(1))))
            DecalUtility.Apply(tex, renderer, propertyBlock);
    }

    private PartData[] PaintableParts() => [.. partDatas.OfType<PartData>().Where(part => part.IsPaintable())];

    private Task RefreshDecalsIfRequired(Async.Priority priority) =>
        bodyChangedSinceDecalBuild ? BuildAndApplyDecals(null, saveDecalsToTruck: false, CancellationToken.None, priority) : Task.CompletedTask;

    private async Task BuildDecals(DecalCollectionData? collection, RenderTexture renderTexture, CancellationToken token, Async.Priority priority)
    {
        SceneObject panels = AddChild("ReferencePanels", active: false); // they never wake: a bake draws what it is given
        try
        {
            if (await GetReferenceMeshFilters(panels, token, priority) is { } filters && !ShouldStop(token) && renderTexture != null)
                DecalUtility.BuildTexture(DecalAnchor, collection, DecalNormalMap, filters, renderTexture);
        }
        finally
        {
            Destroy(panels);
        }
    }

    /// <returns>Null when it was cancelled.</returns>
    private async Task<MeshHolder[]?> GetReferenceMeshFilters(SceneObject parent, CancellationToken token, Async.Priority priority)
    {
        foreach (PartData part in PaintableParts())
        {
            var panel = await LoadPart<PartEntity>(priority, resolver, part, lod, parent, enabled: true);
            if (ShouldStop(token)) return null;
            panel.gameObject.Layer = LayerTable.Decals;
            foreach (Placement child in panel.transform.Children)
                if (child.SceneObject.Layer != shadowLayer) child.SceneObject.Layer = LayerTable.Decals;
        }

        return [.. parent.GetComponentsInChildren<MeshHolder>(includeInactive: true).Where(filter => filter.SceneObject.Layer == LayerTable.Decals)];
    }

    private void ReleaseRenderTextures()
    {
        Destroy(DecalRenderTexture);
        Destroy(layerMaskTexture);
        DecalRenderTexture = layerMaskTexture = null;
    }
}
