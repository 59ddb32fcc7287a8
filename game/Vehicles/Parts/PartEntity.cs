using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>One part of a truck in the scene.</summary>
public class PartEntity : Entity
{
    private static readonly int rustStrength = Shader.IdOf("_RustStrength"),
        color = Shader.IdOf("_Color"),
        glossiness = Shader.IdOf("_Glossiness"),
        pearlColor = Shader.IdOf("_PearlColor");
    private static readonly int[] channelColors = Array.ConvertAll(
        ["_Color1", "_Color2", "_Color3", "_Color4"],
        Shader.IdOf
    );

    [Stored]
    private MeshRenderer[]? _meshRenderers;

    [Stored]
    private bool _visible;

    /// <summary>
    /// The renderers of the part, including those that have been moved elsewhere, like the pins of a shock on their
    /// axle.
    /// </summary>
    public IReadOnlyList<MeshRenderer> MeshRenderers => _meshRenderers ?? [];

    public bool Visible
    {
        get => _visible;
        set
        {
            _visible = value;
            _meshRenderers ??= GetComponentsInChildren<MeshRenderer>(includeInactive: true);
            foreach (var renderer in _meshRenderers)
                if (renderer != null)
                    renderer.Enabled = value;
        }
    }

    /// <param name="enabled">Whether it begins active and visible.</param>
    /// <exception cref="ArgumentException">No template has the name that the resolver gives.</exception>
    /// <exception cref="InvalidOperationException">The template is no <typeparamref name="T"/>.</exception>
    public static T Create<T>(IPartNameResolver resolver, PartData? part, int lod, SceneObject? parent, bool enabled)
        where T : PartEntity, new()
    {
        string path = PathOf(resolver, part, lod);
        // Not by Assets.LoadAsset, which refuses the short name of the empty engine part.
        Assets.LoadBundle(GameAssetBundles.AllParts);
        return Instantiate<T>(AssetStore.Load<Template>(GameAssetBundles.AllParts, path), path, part, parent, enabled);
    }

    /// <summary>Creates a part without blocking. Returns null when cancelled.</summary>
    public static async Task<T?> CreateAsync<T>(
        IPartNameResolver resolver,
        PartData? part,
        int lod,
        SceneObject? parent,
        bool enabled,
        CancellationToken cancellation
    )
        where T : PartEntity, new()
    {
        string path = PathOf(resolver, part, lod);
        var request = Assets.LoadAssetAsync<Template>(GameAssetBundles.AllParts, path);
        await request;
        return cancellation.IsCancellationRequested ? null : Instantiate<T>(request.asset, path, part, parent, enabled);
    }

    public void AddRenderers(IEnumerable<MeshRenderer> renderers) => _meshRenderers = [.. MeshRenderers, .. renderers];

    public void RemoveRenderers(IEnumerable<MeshRenderer> renderers) =>
        _meshRenderers = [.. MeshRenderers.Except(renderers)];

    /// <summary>Shows the paint and colours of a part, and rust to match its wear.</summary>
    /// <param name="propertyBlock">A buffer to work in. One is enough for a whole truck.</param>
    public virtual void SetupRendererData(PartData? data, float wear, RendererValues? propertyBlock = null)
    {
        PaintData? paint = data.IsPaintable() ? data!.Paint ?? GlossPaintData.PlainWhite : null;
        var channels = data.IsChanelColorable() ? (IChanelColorable)data! : null;
        propertyBlock ??= new RendererValues();
        foreach (var renderer in MeshRenderers)
        {
            if (renderer.SceneObject.Layer == GameLayers.ShadowLayer)
                continue;
            renderer.GetValues(propertyBlock);
            propertyBlock.SetFloat(rustStrength, wear);
            if (paint is not null)
            {
                propertyBlock.SetColor(color, paint.Colour);
                propertyBlock.SetColor(pearlColor, paint.PearlColour);
                propertyBlock.SetFloat(glossiness, paint.Info.Gloss);
            }
            if (channels is not null)
                for (int i = 0; i < channelColors.Length; i++)
                    propertyBlock.SetColor(channelColors[i], channels.GetColor(i));
            renderer.SetValues(propertyBlock);
        }
    }

    private static string PathOf(IPartNameResolver resolver, PartData? part, int lod)
    {
        try
        {
            return resolver.ResolveName(part, lod);
        }
        catch (NullReferenceException exception) // the truck lacks a part that the name depends on
        {
            if (part is not null)
                EngineLog.Error(
                    $"resolving name for part with id: {part.Info.Id} and prefab base source: {part.Info.Source} encountered error"
                );
            EngineLog.Exception(exception);
            return PartNames.ErrorEntity;
        }
    }

    private static T Instantiate<T>(Template? template, string path, PartData? part, SceneObject? parent, bool enabled)
        where T : PartEntity, new()
    {
        if (template == null)
            throw new ArgumentException(
                $"PartEntity.Create tried to load prefab at path {path} but came up empty. "
                    + $"Attempted to load part '{part?.GetType().Name ?? "Null"}' id {part?.Info.Id ?? -1}"
            );
        SceneObject made = template.Make(parent == null ? null : parent.Placement);
        T? entity = path == PartNames.ErrorEntity ? made.AddComponent<T>() : made.GetComponent<T>();
        if (entity == null)
        {
            DestroyNow(made);
            throw new InvalidOperationException(
                $"Part Prefab {template.Name} is missing the {typeof(T).Name} Entity Component."
            );
        }
        entity.Visible = enabled;
        made.SetActive(enabled);
        return entity;
    }
}
