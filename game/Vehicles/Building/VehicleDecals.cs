using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Bakes all decals of a vehicle into one texture, which its panels share. The bake is made on fresh copies of them,
/// which have no dents.
/// </summary>
internal sealed class VehicleDecals(Vehicle vehicle, PartBuilder builder)
{
    private RenderTexture? layerMaskTexture;
    private Placement? decalAnchor;

    /// <summary>The baked decals; null until the vehicle has had one.</summary>
    public RenderTexture? DecalRenderTexture { get; private set; }

    public DecalCollectionData? DecalCollection { get; private set; }
    public string TruckDecalNormals { get; private set; } = "";
    public int TextureResolution { get; private set; }

    /// <summary>
    /// The decal anchor's position on the vehicle. Changing it doesn't move an anchor that already exists.
    /// </summary>
    public Vector3 AnchorOffset { get; set; }

    /// <summary>Whether panels have been made since the last bake, and so have no decals yet.</summary>
    public bool HasNewPanels { get; set; }

    public Placement DecalAnchor
    {
        get
        {
            if (decalAnchor != null)
                return decalAnchor;
            decalAnchor = vehicle.AddChild("DecalAnchor").Placement;
            decalAnchor.LocalPosition = AnchorOffset;
            return decalAnchor;
        }
    }

    public void SetData(Truck data) => (DecalCollection, TruckDecalNormals) = (data.DecalData, data.Info.NormalMap);

    /// <summary>
    /// Sets the resolution of the texture, and discards what was baked. With 0, the vehicle shows no decals.
    /// </summary>
    public void SetResolution(int pixels)
    {
        TextureResolution = pixels;
        EngineObject.Destroy(DecalRenderTexture);
        DecalRenderTexture = null;
    }

    public async Task BuildAndApply(
        DecalCollectionData? collection,
        bool saveDecalsToTruck,
        CancellationToken token,
        Async.Priority priority
    )
    {
        if (collection is not null && saveDecalsToTruck)
            DecalCollection = collection;
        collection ??= DecalCollection;
        if (DecalRenderTexture == null)
        {
            if (collection is not { Decals.Count: > 0 } || TextureResolution <= 0 || vehicle.IsGone)
                return;
            DecalRenderTexture = DecalUtility.CreateTexture(TextureResolution, "BuildAndApplyDecals_Vehicle");
        }

        RenderTexture texture = DecalRenderTexture;
        await BuildDecals(collection, texture, token, priority);
        if (token.IsCancellationRequested || vehicle.IsGone || texture == null)
            return; // a change of quality may have replaced the texture
        vehicle.ApplyDecals(texture);
        HasNewPanels = false;
    }

    public async Task<RenderTexture> GetLayerMask(
        DecalCollectionData? collection,
        CancellationToken token,
        Async.Priority priority
    )
    {
        if (layerMaskTexture == null)
            layerMaskTexture = new RenderTexture(
                TextureResolution,
                TextureResolution,
                Platform.Current.AlphaRenderTextureFormat
            )
            {
                Name = "GetLayerMask",
            };
        RenderTexture mask = layerMaskTexture;
        await BuildDecals(collection, mask, token, priority);
        return mask;
    }

    public void ReleaseRenderTextures()
    {
        EngineObject.Destroy(DecalRenderTexture);
        EngineObject.Destroy(layerMaskTexture);
        DecalRenderTexture = layerMaskTexture = null;
    }

    private async Task BuildDecals(
        DecalCollectionData? collection,
        RenderTexture renderTexture,
        CancellationToken token,
        Async.Priority priority
    )
    {
        SceneObject panels = vehicle.AddChild("ReferencePanels", active: false); // they never wake: a bake draws what it is given
        try
        {
            if (
                await GetReferenceMeshFilters(panels, token, priority) is { } filters
                && !token.IsCancellationRequested
                && !vehicle.IsGone
                && renderTexture != null
            )
                DecalUtility.BuildTexture(DecalAnchor, collection, TruckDecalNormals, filters, renderTexture);
        }
        finally
        {
            EngineObject.Destroy(panels);
        }
    }

    /// <returns>Null when it was cancelled.</returns>
    private async Task<MeshHolder[]?> GetReferenceMeshFilters(
        SceneObject parent,
        CancellationToken token,
        Async.Priority priority
    )
    {
        foreach (PartData part in vehicle.GetPaintableParts())
        {
            var panel = await builder.LoadPart<PartEntity>(part, parent, enabled: true, priority);
            if (token.IsCancellationRequested || vehicle.IsGone)
                return null;
            panel.gameObject.Layer = LayerTable.Decals;
            foreach (Placement child in panel.transform.Children)
                if (child.SceneObject.Layer != LayerTable.Shadow)
                    child.SceneObject.Layer = LayerTable.Decals;
        }

        return
        [
            .. parent
                .GetComponentsInChildren<MeshHolder>(includeInactive: true)
                .Where(filter => filter.SceneObject.Layer == LayerTable.Decals),
        ];
    }
}
