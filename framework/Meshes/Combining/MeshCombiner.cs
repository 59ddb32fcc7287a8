using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Merges many meshes into one renderer, with a triangle list for each shader. Materials of one shader that differ in
/// their textures get atlases. Sources that carry values of their own, such as a colour, keep them in lists of their
/// own.
/// </summary>
public static class MeshCombiner
{
    private const string NormalMapProperty = "_BumpMap";

    /// <summary>Combines the meshes and leaves their renderers disabled.</summary>
    /// <param name="texturePropertyNames">The textures that may need an atlas.</param>
    /// <param name="atlasSize">Width in pixels.</param>
    /// <param name="mipMapBias">Has no effect.</param>
    public static CombinedMeshContext Combine(
        Placement parent,
        IEnumerable<MeshRenderer?> meshRenderers,
        string[] texturePropertyNames,
        int atlasSize,
        float mipMapBias
    )
    {
        var resources = new List<EngineObject>();
        var materials = new List<Material?>();
        var ownMaterials = new Dictionary<MeshRenderer, Material>();
        var lists = new List<(Mesh, Matrix4x4)>();
        foreach (var pairs in GetMeshMaterialPairsPerShader(meshRenderers).Values)
        {
            Material shared = ShareOneMaterial(pairs, texturePropertyNames, atlasSize, resources);
            foreach (var (values, instances) in ByOwnValues(pairs.Select(pair => pair.Instance)))
            {
                Material material = shared;
                if (!values.IsEmpty)
                {
                    material = shared.Clone();
                    resources.Add(material);
                    material.Values.Overlay(values);
                    foreach (CombineInstance instance in instances)
                        ownMaterials[instance.Source] = material;
                }

                Mesh list = Mesh.Combine(
                    instances.ConvertAll(instance => (instance.Mesh, instance.Matrix * parent.ToLocal))
                );
                materials.Add(material);
                lists.Add((list, Matrix4x4.Identity));
            }

            foreach (var (_, instance) in pairs)
                EngineObject.DestroyNow(instance.Mesh);
        }

        Mesh combined = Mesh.Combine(lists, intoOneList: false);
        foreach (var (list, _) in lists)
            EngineObject.DestroyNow(list);

        var target = new SceneObject("Combined mesh target");
        target.Placement.SetParent(parent, keepWorldPlacement: false);
        var filter = target.AddComponent<MeshHolder>();
        filter.SharedMesh = combined;
        var renderer = target.AddComponent<MeshRenderer>();
        renderer.SharedMaterials = [.. materials];
        resources.AddRange([combined, filter, renderer]);
        return new CombinedMeshContext(renderer, resources) { OwnMaterials = ownMaterials };
    }

    /// <summary>Copies the first triangle list of each renderer, and disables it. The caller owns the copies.</summary>
    public static OrderedDictionary<
        Shader,
        List<(Material Material, CombineInstance Instance)>
    > GetMeshMaterialPairsPerShader(IEnumerable<MeshRenderer?> meshRenderers)
    {
        var groups = new OrderedDictionary<Shader, List<(Material, CombineInstance)>>();
        foreach (MeshRenderer? renderer in meshRenderers)
        {
            if (renderer == null || renderer.GetComponent<MeshHolder>()?.SharedMesh is not { } mesh)
                continue;
            Material material = renderer.SharedMaterial!;
            Mesh copy = mesh.Clone();
            copy.TriangleListCount = 1;

            // Once it shares a mesh with others it must have colours, but not white: a truck's shader would take that
            // for mud and scratches.
            if (copy.Colors.Length == 0)
                copy.Colors = [.. Enumerable.Repeat<Color32>(material.Shader.MissingVertexColor, copy.VertexCount)];

            if (!groups.TryGetValue(material.Shader, out var pairs))
                groups[material.Shader] = pairs = [];
            pairs.Add((material, new CombineInstance(copy, renderer.Placement.ToWorld, renderer)));
            renderer.Enabled = false;
        }

        return groups;
    }

    /// <summary>Draws each texture into its cell of a new atlas, which is added to the resources.</summary>
    /// <param name="aspect">Width divided by height.</param>
    public static RenderTexture PackTextures(
        IReadOnlyList<Texture?> textures,
        IReadOnlyList<Rect> rects,
        int aspect,
        int atlasSize,
        bool isNormal,
        List<EngineObject> resources
    )
    {
        var atlas = new RenderTexture(
            atlasSize,
            atlasSize / aspect,
            Platform.Current.AlphaRenderTextureFormat,
            mipmaps: true
        );
        resources.Add(atlas);
        var material = new Material(isNormal ? "Hidden/Blit Normal Additive" : "Hidden/Blit Additive");
        using (Drawing.Into(atlas))
        {
            Drawing.Clear(Color.Clear, depth: false);
            for (int i = 0; i < textures.Count; i++)
                if (textures[i] is { } texture)
                    Drawing.Picture(texture, rects[i], material);
        }

        atlas.RefreshMipmaps();
        EngineObject.Destroy(material);
        return atlas;
    }

    /// <summary>
    /// Finds or makes the material for all meshes of one shader, and moves their texture coordinates into its atlases.
    /// </summary>
    private static Material ShareOneMaterial(
        List<(Material Material, CombineInstance Instance)> pairs,
        string[] properties,
        int atlasSize,
        List<EngineObject> resources
    )
    {
        List<Material> distinct = [.. pairs.Select(pair => pair.Material).Distinct()];
        List<Texture?> TexturesOf(string property) =>
            distinct.ConvertAll(material => material.Values.GetTexture(property));
        if (!properties.Any(property => TexturesOf(property).OfType<Texture>().Distinct().Count() > 1))
            return pairs[distinct.Count - 1].Material;

        int columns = PowerOfTwoFor(MathF.Sqrt(distinct.Count)),
            rows = PowerOfTwoFor((float)distinct.Count / columns);
        Rect[] cells =
        [
            .. distinct.Select(
                (_, i) => new Rect((float)(i % columns) / columns, (float)(i / columns) / rows, 1f / columns, 1f / rows)
            ),
        ];

        Material combined = distinct[0].Clone();
        combined.Name = "Combined Parts Material";
        resources.Add(combined);
        foreach (string property in properties)
        {
            RenderTexture atlas = PackTextures(
                TexturesOf(property),
                cells,
                columns / rows,
                atlasSize,
                property == NormalMapProperty,
                resources
            );
            combined.Values.SetTexture(property, atlas);
        }

        foreach (var (material, instance) in pairs)
        {
            Rect cell = cells[distinct.IndexOf(material)];
            instance.Mesh.Uvs = Array.ConvertAll(instance.Mesh.Uvs, uv => new Vector2(
                cell.X + Wrap(uv.X) * cell.Width,
                cell.Y + Wrap(uv.Y) * cell.Height
            ));
        }

        return combined;

        static int PowerOfTwoFor(float least) => (int)BitOperations.RoundUpToPowerOf2((uint)MathF.Ceiling(least));

        // 1 stays 1, or a face that shows its whole texture would shrink to a point.
        static float Wrap(float coordinate) =>
            coordinate is >= 0f and <= 1f ? coordinate : coordinate - MathF.Floor(coordinate);
    }

    private static List<(RendererValues Values, List<CombineInstance> Instances)> ByOwnValues(
        IEnumerable<CombineInstance> instances
    )
    {
        var groups = new List<(RendererValues Values, List<CombineInstance> Instances)>();
        foreach (CombineInstance instance in instances)
        {
            var values = new RendererValues();
            instance.Source.GetValues(values);
            int same = groups.FindIndex(group => group.Values.SameAs(values));
            if (same >= 0)
                groups[same].Instances.Add(instance);
            else
                groups.Add((values, [instance]));
        }

        return groups;
    }
}
