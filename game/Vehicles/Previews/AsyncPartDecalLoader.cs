/*
 * Loads parts through the base loader, then puts one decal texture on their renderers. The texture
 * is either given to the constructor or baked from the decal settings and kept in the cache under
 * the info of the first part. Decals come only after the base load has finished, because baking
 * takes in the meshes of the whole root.
 */
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows panels with the decals that they would wear on a truck.</summary>
public class AsyncPartDecalLoader : AsyncPartLoader
{
    private readonly IDecalSettings? settings;
    private readonly DecalTextureCache? cache;
    private readonly Texture? decalTexture;

    public AsyncPartDecalLoader(PartResource resource, IDecalSettings? settings, DecalTextureCache cache)
        : this([resource], settings, cache) { }

    /// <param name="cache">Keeps the baked texture, under the first of the parts.</param>
    public AsyncPartDecalLoader(PartResource[] resources, IDecalSettings? settings, DecalTextureCache cache)
        : base(resources) => (this.settings, this.cache) = (settings, cache);

    public AsyncPartDecalLoader(PartResource[] resources, Texture? texture)
        : base(resources) => decalTexture = texture;

    public override async Task<SceneObject?> LoadGameObject(
        CancellationToken cancellationToken,
        Async.Priority priority
    )
    {
        SceneObject? root = await base.LoadGameObject(cancellationToken, priority);
        if (root != null)
            GenerateAndApplyDecals(root);
        return root;
    }

    private void GenerateAndApplyDecals(SceneObject root)
    {
        // A given texture wins; baking is tried only when Exists finds none.
        Texture? texture = decalTexture.Exists() ? decalTexture : Baked(root);
        if (texture == null)
            return;
        var block = new RendererValues();
        foreach (MeshRenderer renderer in root.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            if (renderer.SceneObject.Layer != GameLayers.ShadowLayer && renderer.TakesDecals)
                DecalUtility.Apply(texture, renderer, block);
    }

    private RenderTexture? Baked(SceneObject root)
    {
        // Baking needs settings, a cache and a first resource whose Part isn't null. An empty-body
        // entry has a null Part, so a list that starts with one gets no baked decals, even if real
        // parts follow.
        if (settings is null || cache is null || resources is not [{ Part.Info: var info }, ..])
            return null;
        // The anchor hangs under the root, so its offset counts from there and it goes when the
        // root is destroyed.
        var anchor = new SceneObject("DecalAnchor").Placement;
        anchor.SetParent(root.Placement, keepWorldPlacement: false);
        anchor.LocalPosition = settings.AnchorOffset;

        // The key is the info of the first part alone: a hit is returned without looking at the
        // decals or the other parts.
        if (
            cache.TryGet(info, out RenderTexture? texture)
            || settings.DecalCollection is not { Decals.Count: > 0 } decals
        )
            return texture;
        texture = DecalUtility.CreateTexture(settings.TextureResolution, "BuildAndApplyDecals_PartDecalLoader");
        cache.Add(info, texture);
        DecalUtility.BuildTexture(
            anchor,
            decals,
            settings.TruckDecalNormals,
            root.GetComponentsInChildren<MeshHolder>(includeInactive: true),
            texture
        );
        return texture;
    }
}
