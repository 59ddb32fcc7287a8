/*
 * Builds a preview root from a list of part resources. LoadGameObject hands CreatePart to
 * PreviewRoot.Fill, which awaits it for one resource after the other. CreatePart makes the model,
 * adopts it under the root and passes it to SetUpPart, which clears mud, applies colours and wear
 * and stops a radiator's fans. Derived loaders can change the load or the set-up by overriding the
 * two virtual methods.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Shows parts off the truck: in their colours and with their wear, but clean and at rest.</summary>
public class AsyncPartLoader(params PartResource[] resources) : IGameObjectLoader
{
    private static readonly int mudCoverage = Shader.IdOf("_MudCoverage");

    protected readonly PartResource[] resources = resources;

    /// <summary>The root object of the last load.</summary>
    public SceneObject? Part { get; private set; }

    public virtual Task<SceneObject?> LoadGameObject(CancellationToken cancellationToken, Async.Priority priority)
    {
        SceneObject root = Part = new SceneObject("Part", active: false);
        return PreviewRoot.Fill(
            root,
            resources,
            resource => CreatePart(root, resource, cancellationToken),
            cancellationToken
        );
    }

    protected virtual void SetUpPart(SceneObject part, PartResource resource)
    {
        ResetMeshColors(part);
        // The bare object made for an empty body has no PartEntity, so its set-up ends here.
        if (part.GetComponent<PartEntity>() is not { } entity)
            return;

        var block = new RendererValues();
        // The zero goes onto the renderers before SetupRendererData runs, because that method
        // reads each renderer's values back into this same block and writes them out with rust and
        // paint added.
        block.SetFloat(mudCoverage, 0f);
        foreach (MeshRenderer renderer in entity.MeshRenderers)
            if (renderer.SceneObject.Layer != GameLayers.ShadowLayer)
                renderer.SetValues(block);
        entity.SetupRendererData(resource.Part, resource.Part.GetWearOrDefault(), block);
        if (entity is RadiatorEntity radiator)
            radiator.EnableAnimation(false);
    }

    protected static void ResetTransform(Placement transform, SceneObject root) => PreviewRoot.Adopt(root, transform);

    /// <summary>Removes the mud, which is the red of the vertex colours. A mesh without any stays shared.</summary>
    protected static void ResetMeshColors(SceneObject root)
    {
        foreach (MeshHolder filter in root.GetComponentsInChildren<MeshHolder>(includeInactive: true))
            if (filter.SharedMesh is { } shared && Array.Exists(shared.Colors, color => color.r != 0))
                filter.Mesh!.Colors = Array.ConvertAll(shared.Colors, color => color with { r = 0 });
    }

    private async Task CreatePart(SceneObject root, PartResource resource, CancellationToken token)
    {
        // An empty body has neither part nor resolver, so it must not reach CreateAsync, which
        // needs the resolver for the path.
        SceneObject? made =
            resource is PartResourceEmptyBody
                ? new SceneObject(resource.GetResourcePath())
                : (
                    await PartEntity.CreateAsync<PartEntity>(
                        resource.NameResolver!,
                        resource.Part,
                        resource.Lod,
                        root,
                        enabled: true,
                        token
                    )
                )?.gameObject;
        // CreateAsync gives null once the token is cancelled; Fill then sees the same token and
        // destroys the root.
        if (made == null)
            return;
        ResetTransform(made.Placement, root);
        SetUpPart(made, resource);
    }
}
